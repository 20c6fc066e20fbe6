import { type Box, Component, type Graphics, type Node, stopTweensOf } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { FocusType, type GuidePromptComp } from './guidePromptComp.ts';
import type { GuidePromptDialog } from './guidePromptDialog.ts';
import { type Hole, trace } from './hole.ts';

const FRAME_GAP = 8;
/** The bubble follows the cover: painted in one frame with it and with what it explains, that frame would stumble. */
const BUBBLE = { delay: 0.06, seconds: 0.12 };

function textOf({ pid, roleId, force, focusType }: GuidePromptComp): string {
  const forceName = force && focusType === FocusType.rect ? findWord(`forcename_${force}`) : undefined;
  const name = roleId ? BattleMgr.getRoleById(roleId)?.heroName : forceName;
  const forPhones = GameCore.isNative ? findWord(`guidePrompt_${pid}_phone`) : undefined;
  // A text that speaks of the player's own things has a twin for those of another role.
  const ofAnother = roleId && !BattleMgr.isSelf(roleId) ? findWord(`guidePrompt_${pid}_other`) : undefined;
  return StringUtils.Format(ofAnother ?? forPhones ?? findWord(`guidePrompt_${pid}`) ?? '', name ?? '');
}

/** Dims the scene and its windows but for a marked node, and explains that. A touch anywhere goes on. */
export class GuidePromptView extends Component {
  /** All that is seen. */
  content!: Node;
  /** Cuts the opening into the cover. */
  graphic!: Graphics;
  focus!: Node;
  frame!: Node;
  dialog!: GuidePromptDialog;

  private marker: GuidePromptComp | undefined;
  /** The places and sizes that the hint was laid out for. */
  private laidOutFor = '';

  /** Seen from the next frame on, when the marked node has its place. */
  show(marker: GuidePromptComp) {
    this.marker = marker;
    this.laidOutFor = '';
    this.content.active = false;
    this.node.active = true;
    stopTweensOf(this.dialog.node);
    ViewUtil.fadeIn(this.dialog.node, BUBBLE.delay, BUBBLE.seconds);
  }

  hide() {
    this.marker = undefined;
    this.node.active = false;
  }

  onClick() {
    const { marker } = this;
    if (!marker || !this.content.active) return;
    AudioMgr.inst.playClick();
    this.hide();
    const { guideData } = UserDataMgr.instance;
    if (marker.isFinished) guideData.savePrompt(marker.pid);
    else guideData.gotoNextPrompt();
  }

  /** Windows grow in and icons move up, so the hint follows its node. */
  override update() {
    const { marker } = this;
    if (!marker?.isValid || !marker.node.activeInTree) return this.hide();
    if (marker.isCovered) {
      this.hide();
      return marker.showPrompt();
    }
    const world = marker.node.worldBox();
    const box = { ...world, ...this.node.toLocal(world) };
    const state = [box.x, box.y, box.width, box.height, this.node.width, this.node.height].join();
    if (state !== this.laidOutFor) this.layOut(marker, box);
    this.laidOutFor = state;
  }

  private layOut(marker: GuidePromptComp, box: Box) {
    const { focus, frame, graphic } = this;
    const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    const isRound = marker.focusType === FocusType.circle;
    const hole: Hole = isRound ? { ...middle, radius: Math.floor(box.width / 2) } : box;
    this.content.active = true;
    focus.active = isRound;
    frame.active = !isRound;
    focus.setPosition(middle.x, middle.y);
    frame.setPosition(middle.x, middle.y);
    frame.setSize(box.width + 2 * FRAME_GAP, box.height + 2 * FRAME_GAP);
    graphic.clear();
    trace(hole, graphic);
    graphic.fill();
    this.dialog.setData(isRound ? { ...box, ...middle } : box, textOf(marker), marker, this.node);
  }
}
