import { type Node, tween } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId as Step } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { TaskQueueHand } from '#src/shell/taskQueue.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { cardEntriesOf } from '#src/ui/items/rewardEntries.ts';
import { inSlices } from '#src/ui/lists/slices.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playUntil } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { type DrawKind, drawKindOf } from './drawKinds.ts';
import type { DrawSlot } from './drawSlot.ts';
import { showPendingVip } from './pendingVip.ts';
import { ticketsFor } from './tickets.ts';
import { TurnQueue } from './turnQueue.ts';

/** The share of the dealing that is left when the gate is at rest again. */
const DEAL_LEFT = 0.2;
/** Seconds from then on until the cards can be turned. */
const SETTLING = 0.4;
/** How much of the gate is seen behind the cards. */
const BEHIND = 90;

/** Reveals a draw: through the gate come cards that lie face down, and the player turns them over. */
export class DrawCardWin extends BaseWindow {
  btnClose!: CommonBtn;
  againBtn!: CommonBtn;
  /** Turns all cards. */
  commonBtn!: CommonBtn;
  /** Skips the opening. */
  btnJump!: CommonBtn;
  enterSpine!: RuntimeSpine;
  /** Accompanies the cards on their way. */
  guochangSpine!: RuntimeSpine;
  bgImg!: RuntimeImg;
  mask!: Node;
  /** Holds the gate, the cards and the buttons. */
  panel!: Node;
  /** The places of the cards; a single one uses the first. */
  cardEffNodeParent!: DrawSlot[];

  private kind!: DrawKind;
  private isOneDraw = false;
  private isAutoPlay = false;
  private readonly taskAnimation = new TaskQueueHand();
  private readonly turns = new TurnQueue();
  /** Makes some of the cards, and answers whether all are there. */
  private makeCards!: () => boolean;
  private isMaking = false;
  private hasCards = false;
  private hasReported = false;

  override show(result: cmsg.CNotifyGetItems) {
    const { get_items, replace_items, change_reason } = result;
    this.kind = drawKindOf(change_reason);
    this.isOneDraw = get_items.length + replace_items.length <= 1;
    this.initView();
    const entries = cardEntriesOf(get_items, replace_items).slice(0, this.cardEffNodeParent.length);
    const slots = this.cardEffNodeParent.slice(0, Math.max(1, entries.length));
    this.cardEffNodeParent = slots;
    this.makeCards = inSlices(entries, (entry, i) => slots[i].fill(entry));
    this.playAnimation();
  }
  override update() {
    if (!this.isMaking || !this.makeCards()) return;
    this.isMaking = false;
    this.hasCards = true;
  }
  override onDestroy() {
    this.turns.clear();
    // However it was closed, the player gets the controls behind it back.
    if (!this.hasReported) this.report(false);
    super.onDestroy();
  }

  // ---- what the buttons call ----

  jump() {
    this.btnJump.node.active = false;
    this.taskAnimation.clearTask();
    this.unschedule(this.awaitTouches);
    this.enterSpine.stop();
    this.isMaking = !this.hasCards;
    this.playResultAnimation(() => this.scheduleOnce(this.awaitTouches, SETTLING));
  }

  autoPlayDrawEffCard() {
    if (this.isAutoPlay) return;
    this.isAutoPlay = true;
    this.commonBtn.node.active = false;
    AudioMgr.inst.playUIEffect('ui_click');
    const waiting = this.cardEffNodeParent.filter((slot) => slot.isWaiting);
    for (const slot of waiting) {
      slot.endTouch();
      this.turns.push(slot, false);
    }
    if (waiting.length) this.turns.end(() => this.updateBtnStaus());
  }

  drawAgain() {
    this.againBtn.interactable = false;
    this.report(true, this.isOneDraw);
    this.onClose();
  }
  onBack() {
    this.report(false);
    this.onClose();
  }

  private report(...wish: [isAgain: false] | [isAgain: true, isOneDraw: boolean]) {
    this.hasReported = true;
    GameCore.emit(GameCore.DRAW_AGAINST, ...wish);
  }

  // ---- the opening ----

  private initView() {
    const { category, buttons } = this.kind;
    const { guideData } = UserDataMgr.instance;
    for (const button of [this.btnClose, this.againBtn, this.commonBtn]) button.node.active = false;
    this.btnJump.node.active = guideData.isFinishAll;
    this.mask.active = false;
    if (this.isOneDraw) this.againBtn.labelstring = words_ch.DrawCardWin4;
    // The places of a kind lie round a middle of their own.
    this.panel.x = -buttons.middle;
    this.btnJump.node.x = this.commonBtn.node.x = buttons.middle;
    this.againBtn.node.x = buttons.again;
    this.btnClose.node.x = buttons.back;
    for (const step of [Step.recruitcard3, Step.recruithero3]) guideData.checkAndAddGuide(this.commonBtn.node, step);
    for (const step of [Step.recruitcard4, Step.recruithero4]) guideData.checkAndAddGuide(this.btnClose.node, step);

    this.bgImg.load(`popup/bg_recruit_${category}`);
    const tickets = ticketsFor(category, gameconf.RecruitType.RTTen);
    this.banner_itemIds = tickets && [tickets.Id];
    this.enterSpine.node.x = this.guochangSpine.node.x = buttons.middle;
    for (const slot of this.cardEffNodeParent) slot.init(this.kind);
  }

  private playAnimation() {
    const { gate, crossing } = this.kind;
    playLoop(this.enterSpine, gate, 'daiji');
    this.taskAnimation.pushTask((done) =>
      playUntil(this.enterSpine, gate, { clip: 'guochang', shareLeft: crossing, stays: true }, done),
    );
    this.taskAnimation.pushTask((done) => this.playResultAnimation(done));
    this.taskAnimation.pushTask((done) => {
      this.isMaking = !this.hasCards;
      this.scheduleOnce(this.awaitTouches, SETTLING);
      done();
    });
    this.taskAnimation.executeNextTask();
  }

  /** The cards come; `done` is called when they nearly lie in their places. */
  private playResultAnimation(done: () => void) {
    const slots = this.cardEffNodeParent;
    this.mask.active = true;
    tween(this.mask).to(0.3, { opacity: 255 }).start();
    tween(this.enterSpine.node).to(0.6, { opacity: BEHIND }).start();
    this.guochangSpine.node.active = true;
    if (this.isOneDraw) {
      slots[0].appear();
      return done();
    }
    for (const [i, slot] of slots.entries()) slot.deal(i);
    const dealt = () => {
      playLoop(this.enterSpine, this.kind.gate, 'daiji');
      done();
    };
    const dealing = { clip: 'jieguo', shareLeft: DEAL_LEFT, stays: true };
    playUntil(this.guochangSpine, 'UI/shenlingzhaomu/jgdh/jgdh', dealing, dealt);
  }

  /** From here on the player turns the cards. */
  private awaitTouches() {
    if (!this.hasCards) return this.scheduleOnce(this.awaitTouches);
    this.btnJump.node.active = false;
    this.commonBtn.node.active = true;
    for (const slot of this.cardEffNodeParent) {
      slot.awaitTouch();
      slot.node.on('raised', (isRaised: boolean) => this.guochangSpine.enableSkeleton(!isRaised), this);
      slot.node.on('picked', this.onPicked, this);
    }
  }

  // ---- the cards ----

  private onPicked(slot: DrawSlot) {
    this.turns.push(slot, true);
    if (!this.cardEffNodeParent.some((slot) => slot.isWaiting)) this.turns.end(() => this.updateBtnStaus());
  }

  /** Everything has been seen. */
  private updateBtnStaus() {
    this.btnClose.node.active = true;
    // The player may have left the window that would draw again.
    this.againBtn.node.active = !!WinMgr.getWin(WinMgr.RECRUIT);
    this.commonBtn.node.active = false;
    showPendingVip(this);
  }
}
