/*
 * Keeps a single page view and refills it for whichever VIP level is to be shown. The first init
 * wires the pager, the game events and the reward answer to updateVipNode, which fills the page
 * and points the two warning dots at the neighbouring levels. Pager indexes start at 0 and levels
 * at 1, so the code shifts by one between them.
 */
import { Component, type Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { PageComp } from '#src/ui/controls/pageComp.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';
import type { RechargeTab } from './rechargeTab.ts';
import type { VipPageNodeComp } from './vipPageNodeComp.ts';

/** The tab of the recharge window with a page for each VIP level. */
export class VipCtrl extends Component implements RechargeTab {
  pager!: PageComp;
  page!: VipPageNodeComp;
  prev!: Node;
  next!: Node;
  prevDot!: WarningComponent;
  nextDot!: WarningComponent;

  private isSetUp = false;

  init() {
    // Set-up comes first, so that the page limit and the 'pageChanged' listener are in place
    // before the pager moves.
    if (!this.isSetUp) this.setUp();
    this.pager.setPageIndex(UserDataMgr.vipData.level - 1);
    this.node.active = true;
  }
  hide() {
    this.node.active = false;
  }

  onPreClick() {
    this.pager.prev();
  }
  onNextClick() {
    this.pager.next();
  }

  private setUp() {
    // Set at once, because a second run would register the listeners again.
    this.isSetUp = true;
    AudioMgr.inst.playUIEffect('ui_open');
    GameCore.on(GameCore.NOTIFY_UPDATEVIPEXP, this.showOwnLevel, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onRewardedQuest, this);
    GameCore.onDataRestored(this.showOwnLevel, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPGETVIPREWARD, this.onReward, this);
    this.pager.node.on('pageChanged', (index: number) => this.updateVipNode(index + 1), this);
    this.pager.max = UserConfMgr.vipMaxLv;
    this.prev.active = this.next.active = this.pager.max > 1;
    this.page.setSize();
    this.updateVipNode(this.pager.currentIndex + 1);
  }

  /** Shows a level, wherever the player has paged to. */
  private updateVipNode(level: number) {
    const top = UserConfMgr.vipMaxLv;
    this.page.init(level);
    // The neighbours wrap round: with a top level of 10, level 1 gets dots for 10 and 2, and level
    // 10 for 9 and 1.
    this.prevDot.setData(UserDataWarningType.vipReward, level > 1 ? level - 1 : top);
    this.nextDot.setData(UserDataWarningType.vipReward, level < top ? level + 1 : 1);
  }

  private showOwnLevel() {
    this.updateVipNode(UserDataMgr.vipData.level);
  }
  private onRewardedQuest(questId: number) {
    this.updateVipNode(UserDataMgr.vipData.getVipLevelByQuestId(questId));
  }
  private onReward({ level }: cmsg.CRespGetVipReward) {
    // An answer without a level, or with 0, leaves the page as it is.
    if (level) this.updateVipNode(level);
  }
}
