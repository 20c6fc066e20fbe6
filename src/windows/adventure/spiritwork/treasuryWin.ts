/*
 * Shows the guard of the treasury, the rewards so far and the previews still ahead, and sends the
 * requests to change the guard or to claim. All of it is drawn from the player's spirit data: a
 * treasury update redraws everything, a second tick only the time. A tap on the guard's head opens
 * the choice panel, whose events lead back here to reset the marks and send the new guard. The
 * requests don't touch the data themselves, so the view changes with the update that follows.
 */
import type { Label, Node } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { GuardChoice } from './guardChoice.ts';
import { TreasuryPreviewItemComp } from './treasuryPreviewItemComp.ts';
import { previewsAhead } from './treasuryPreviews.ts';

const PREVIEW = 'adventure/prefabs/herospirit/treasurypreviewItem';

/** The treasury: who guards it, what it has brought so far, and what it will. */
export class TreasuryWin extends BaseWindow {
  guardHead!: HeroSpiritHeadItem;
  /** What a tap on the guard does: another takes his place, or nobody. */
  switchMark!: Node;
  /**
   * Also holds state: clickHead reads from it whether the next tap withdraws the guard.
   */
  cancelMark!: Node;
  noGuardPrompt!: Node;
  timeNode!: Node;
  timeLabel!: Label;
  fullMark!: Node;
  rewardList!: ListViewCtrl;
  statuText!: Label;
  rewardBtn!: CommonBtn;
  previewContainer!: Node;
  noPreview!: Node;
  choice!: GuardChoice;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private readonly claim = new OneRequest(ProtoBufId.CMSG_CRESPHEROSPIRITTREASURYREWARD);
  private readonly change = new OneRequest(ProtoBufId.CMSG_CRESPHEROSPIRITTREASURYGUARD);

  override show() {
    AudioMgr.inst.playUIOpen();
    GameCore.on(GameCore.NOTIFY_UPDATETREASURY, this.updateTreasury, this);
    // Runs on the choice panel, not on this window, so that its heads show who has become busy or
    // idle.
    GameCore.on(GameCore.NOTIFY_UPDATESPIRIT, this.choice.refresh, this.choice);
    GameCore.on(GameCore.SECOND_TICK, this.updateTime, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPHEROSPIRITTREASURYREWARD, this.onClaimed, this);
    this.guardHead.showAddIcon();
    this.choice.node.on('confirmed', this.onConfirmed, this);
    this.choice.node.on('closed', this.updateMarks, this);
    this.updateTreasury();
  }

  clickHead() {
    // With a guard posted, the first tap opens the choice and shows the cancel mark, and the
    // second sends 0, which means nobody. Without a guard the mark stays hidden, so a tap only
    // opens the choice.
    if (this.guard && this.cancelMark.active) return this.sendGuard(0);
    this.choice.open();
    this.switchMark.active = false;
    this.cancelMark.active = !!this.guard;
  }
  clickReward() {
    // Turned off before the answer comes. It is turned on again by an error, or by an update that
    // brings rewards.
    this.rewardBtn.interactable = false;
    this.claim.send(() => WebSocketMgr.instance.ReqSpiritTreasuryReward());
  }
  /** After a success the emptied treasury comes by itself. */
  private onClaimed({ error_code }: cmsg.CRespHeroSpiritTreasuryReward) {
    // Without this a refused claim would leave the button off until the next treasury update.
    if (error_code) this.rewardBtn.interactable = true;
  }
  showIntro() {
    WinMgr.showWin(WinMgr.TreasuryIntroWin);
  }

  private get treasury(): gamedef.HeroSpiritTreasury | undefined {
    return UserDataMgr.spiritData.treasuryData;
  }
  private get guard(): number {
    return this.treasury?.spirit_id ?? 0;
  }
  private get elapsed(): number {
    // Seconds since the rewards were last claimed, by the server's clock.
    return GameCore.serverTimeStamp - (this.treasury?.last_get_reward_time ?? 0);
  }

  private onConfirmed(spiritId: number) {
    // The marks go back at once, while the head keeps showing the old guard until the treasury
    // update arrives.
    this.updateMarks();
    if (spiritId) this.sendGuard(spiritId);
  }
  private sendGuard(spiritId: number) {
    this.change.send(() => WebSocketMgr.instance.ReqSpiritTreasuryGuard(spiritId));
  }

  private updateTreasury() {
    const { guard, treasury } = this;
    // Without a guard the rewards count as none, whatever the data holds.
    const rewards = (guard && treasury?.rewards) || [];
    this.guardHead.spiritId = guard;
    this.updateMarks();
    this.noGuardPrompt.active = !guard;
    this.timeNode.active = !!guard;
    this.fullMark.active = !!guard && !!treasury?.is_reach_reward_accum_time;

    this.rewardBtn.node.active = !!guard;
    this.rewardBtn.interactable = !!rewards.length;
    this.statuText.text = guard ? words_ch.treasury_guard_noreward : words_ch.treasury_guard_nospirit;
    // Stands in for the rewards: it is seen only when the list is empty, and tells whether a guard
    // is lacking or has just brought nothing yet.
    this.statuText.node.active = !rewards.length;
    this.showRewards(rewards);
    this.showPreviews();
    // Writes the time at once instead of leaving the old one until the next tick.
    this.updateTime();
  }
  private updateMarks() {
    // Back to the resting state, in which a tap on the head opens the choice.
    this.switchMark.active = !!this.guard;
    this.cancelMark.active = false;
  }

  private showRewards(rewards: readonly gamedef.HeroSpiritTreasury['rewards'][number][]) {
    this.rewardList.removeAllItems();
    for (const { node } of createPackItems(rewards)) this.rewardList.addItem(node);
  }
  private showPreviews() {
    this.previewContainer.destroyChildren();
    // The sheet keeps the ids as one text: "17,18,19" becomes 17, 18 and 19. A guard without
    // previews gives undefined, which shows the notice instead.
    const ids = UserDataMgr.spiritData.getSpiritPreviewData(this.guard)?.ClientPreviewData.split(',').map(Number);
    this.noPreview.active = !ids;
    // The elapsed time is taken only here, so a preview that has been passed drops out at the next
    // treasury update, not with a tick.
    for (const id of previewsAhead(ids ?? [], this.elapsed)) {
      const row = ViewUtil.addView(this.previewContainer, PREVIEW, TreasuryPreviewItemComp);
      if (row) row.previewId = id;
    }
  }
  private updateTime() {
    if (!this.guard || !this.treasury) return;
    const { is_reach_reward_accum_time: isFull, max_reward_accum_time: most } = this.treasury;
    // Once full, the time stands still at the cap. Before that, a last claim at 1000 with the
    // server's clock at 998 would give -2 and is shown as zero.
    this.timeLabel.text = DateUtils.timeRemainDesc2(isFull ? most : Math.max(0, this.elapsed));
  }
}
