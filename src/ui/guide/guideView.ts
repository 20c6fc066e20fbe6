import { Component, type Graphics, type InputBlocker, type InputEvent, type Node, type Point } from '#engine';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { GuideConf as GuideStep } from '#src/data/config/sheets/guide.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideClickType, GuideDialogType, GuideType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { notchWidth } from '#src/shell/view/notch.ts';
import { DOUBLE_TAP_SECONDS } from '../controls/commonBtn.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { GuideDialogView } from './guideDialogView.ts';
import type { GuidePointer } from './guidePointer.ts';
import { type Hole, hits, holeOf, trace } from './hole.ts';
import { LiftedNode } from './liftedNode.ts';

const DIALOG_Y = 260;
/** Among the overlay's children: right behind the cover, so that it is drawn on it. */
const LIFTED_INDEX = 1;

/** Shows a step of the tutorial over the scene and its windows, and lets only its target be touched. */
export class GuideView extends Component {
  /** The dark cover; the first child. */
  maskNode!: Node;
  /** Cuts the hole into the cover. */
  graphic!: Graphics;
  /** The line round the hole. */
  rim!: Graphics;
  pointer!: GuidePointer;
  dialog!: GuideDialogView;
  /** Off while a window lies over the target, such as a gift: all input is that window's, and the step waits. */
  blocker!: InputBlocker;

  /** None while a step waits, be it for its delay or for a window that lies over its target. */
  private step: GuideStep | undefined;
  private target: Node | undefined;
  private hole: Hole | undefined;
  private lifted: LiftedNode | undefined;
  /** Whether the touch under way has kept to the hole. Only such a touch clicks what lies below. */
  private isInHole = false;
  /** Whether a touch may end a step that has a time. */
  private canSkip = false;

  override onLoad() {
    this.node.on('touchStart', this.onTouchStart, this);
    this.node.on('touchMove', this.filterTouch, this);
    this.node.on('touchEnd', this.onTouchEnd, this);
  }
  override onDisable() {
    this.clear();
  }
  /** Windows slide in, and screens change their size: a hole that stayed behind would lock the player out. */
  override update() {
    const { step, target, lifted } = this;
    if (step && target && WinMgr.covers(lifted?.seat ?? target)) {
      this.clear();
      this.display(step, target);
    }
    this.follow();
  }

  /** The step is seen after its delay, in the next frame at the earliest. One that ends by time needs no target. */
  show(key: number, target?: Node) {
    this.clear();
    AudioMgr.inst.stopEffect();
    const step = GuideConf.getGuideDataByIndexedId(key);
    this.scheduleOnce(() => this.display(step, target), (step?.delay ?? 0) / 1000);
  }

  /** Ends the step that is shown. */
  gotoNext() {
    this.clear();
    GameCore.hideGuide();
    UserDataMgr.instance.guideData.saveAndgotoNext();
  }

  clear() {
    const { lifted } = this;
    this.unscheduleAll();
    this.step = this.target = this.hole = this.lifted = undefined;
    this.isInHole = this.canSkip = false;
    this.blocker.enabled = true;
    this.maskNode.active = false;
    this.pointer.clear();
    this.dialog.clear();
    this.dialog.node.active = false;
    this.drawHole();
    lifted?.node.off('touchEnd', this.gotoNext, this);
    lifted?.putBack();
  }

  // ---- showing ----

  private display(step: GuideStep | undefined, target: Node | undefined) {
    if (step?.guideType === GuideType.time) this.time(step);
    else if (step && target?.activeInTree) {
      this.blocker.enabled = !WinMgr.covers(target);
      if (!this.blocker.enabled) return this.scheduleOnce(() => this.display(step, target));
      this.pointAt(step, target);
    }
    // Nothing could end the step. A target that comes back asks for the overlay again.
    else return GameCore.hideGuide();
    this.step = step;
    this.pointer.showPrompt(step);
    if (step.dialogType) this.speak(step, step.dialogType);
    this.follow();
  }

  private time({ lifeTime = 0 }: GuideStep) {
    this.scheduleOnce(this.gotoNext, lifeTime / 1000);
    this.scheduleOnce(() => {
      this.canSkip = true;
    }, DOUBLE_TAP_SECONDS);
  }

  private pointAt(step: GuideStep, target: Node) {
    const { width, height, scaleX, scaleY } = target;
    this.target = target;
    this.maskNode.active = !step.isTransparent || step.clickAreaType === GuideClickType.circle;
    if (step.clickAreaType === GuideClickType.node) {
      this.lifted = new LiftedNode(target, this.node, LIFTED_INDEX);
      // Heard after the target's own button, which has clicked by then.
      target.on('touchEnd', this.gotoNext, this);
      this.pointer.point(step, target);
    } else if (step.clickAreaType === GuideClickType.circle) {
      const radius = step.clickArea?.radius ?? 0;
      this.pointer.point(step, { width: radius, height: radius });
    } else this.pointer.point(step, { width: width * scaleX, height: height * scaleY }, scaleX);
  }

  private speak(step: GuideStep, side: GuideDialogType) {
    const voice = `guide_${GuideConf.getGuideIndexedId(step)}`;
    const isEnemy = side === GuideDialogType.enemy;
    const hero = isEnemy ? undefined : HeroDataMgr.getHeroCard(UserDataMgr.instance.guideData.headHeroId ?? 0);
    if (isEnemy) AudioMgr.inst.playDub(voice, undefined, true);
    else if (hero) AudioMgr.inst.playDub(`${voice}_${hero.Gender}`, undefined, true);
    this.dialog.node.active = true;
    this.dialog.show(step.dialog ?? '', side, hero?.Id ?? step.dialogAvatarId);
  }

  /** Puts the dialog on its edge of the screen, and all else where the target is now. */
  private follow() {
    const { step, target, lifted } = this;
    if (!step) return;
    const seat = lifted?.seat ?? target;
    const at = seat?.activeInTree ? this.node.toLocal(seat.toWorld({ x: 0, y: 0 })) : undefined;
    this.placeDialog(step, at);
    if (!target || !at) return;
    if (this.hole && at.x === this.pointer.node.x && at.y === this.pointer.node.y) return;
    this.pointer.moveTo(at, this.node);
    if (lifted) return target.setPosition(at.x, at.y);
    this.hole = holeOf(step, target, at);
    this.drawHole();
  }

  private placeDialog({ dialogType, dialogPos }: GuideStep, at: Point | undefined) {
    const side = dialogType === GuideDialogType.enemy ? 1 : -1;
    const { extent } = this.pointer;
    const target = at && { ...extent, x: at.x, top: at.y + extent.top, bottom: at.y + extent.bottom };
    // Its speaker would look out from under the notch.
    this.dialog.place(side * (this.node.width / 2 - notchWidth()), dialogPos?.y ?? DIALOG_Y, target, this.node);
  }

  private drawHole() {
    const { hole, graphic, rim } = this;
    graphic.clear();
    rim.clear();
    if (!hole) return;
    trace(hole, graphic);
    graphic.fill();
    trace(hole, rim);
    rim.stroke();
  }

  // ---- touches ----

  private onTouchStart(event: InputEvent) {
    this.isInHole = true;
    this.filterTouch(event);
  }

  private filterTouch(event: InputEvent) {
    this.isInHole &&= !!this.hole && hits(this.hole, this.node.toLocal(event.location));
    if (this.isInHole || !this.blocker.enabled) event.passThrough();
    else event.stop();
  }

  private onTouchEnd(event: InputEvent) {
    this.filterTouch(event);
    if (this.canSkip) AudioMgr.inst.playClick();
    if (this.canSkip || this.isInHole) this.gotoNext();
  }
}
