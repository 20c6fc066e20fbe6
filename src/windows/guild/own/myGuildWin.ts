/*
 * Runs the full-screen window of the player's own guild. Opening it fades in the card, logs and
 * sign-in one after the other, then asks the server for members, candidates and shop stock. The
 * answers land in the shared UserDataMgr.guildData, whose events lead back to updateBaseInfo;
 * there a changed role decides anew which buttons are shown and which candidates are asked for.
 * Changing the tab swaps one controller's view for another and adjusts the banner and the disband
 * warning. After a reconnect onRestored repeats both the painting and the requests.
 */
import type { Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { TabHolder } from '#src/ui/tabHolder.ts';
import type { TabView } from '#src/ui/tabView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { GuildMemberViewCtrl } from '../members/guildMemberViewCtrl.ts';
import { onGuildRestored } from '../onGuildRestored.ts';
import type { GuildTaskViewCtrl } from '../quests/guildTaskViewCtrl.ts';
import type { GuildShopViewCtrl } from '../shop/guildShopViewCtrl.ts';
import type { DisbandWarning } from './disbandWarning.ts';
import type { GuildLogPanel } from './guildLogPanel.ts';
import type { GuildMyInfoComp } from './guildMyInfoComp.ts';
import type { GuildSignIn } from './guildSignIn.ts';

const {
  GuildRoleRightsSendMail,
  GuildRoleRightsModifyEmblem,
  GuildRoleRightsModifyName,
  GuildRoleRightsSetNotice,
  GuildRoleRightsApproval,
  GuildRoleRightsSendRecruit,
} = gameconf.GuildRoleRightsType;
const { GuildRoleNone } = gameconf.GuildRoleType;
const { ITZhanGong, ITZhanGongShopRefresh } = gameconf.ItemType;
const { STZhanGong } = gameconf.ShopType;

/**
 * These values are the keys by which onTabChanged finds a controller; MAIN has none there, and
 * that is how the main node gets shown.
 */
const MAIN = 1;
const QUEST = 2;
const MEMBER = 3;
const SHOP = 4;

/** Seconds after the opening, so that making and first painting the parts is spread over several frames. */
const ENTRANCE = { card: 0.04, logs: 0.06, signIn: 0.14 };
/** Seconds from when a part is made until it is painted. */
const PAINT_DELAY = 0.04;
const FADE = 0.15;

/**
 * Gives one id or an empty array, so the caller can spread it into the banner's list even if the
 * type has no item.
 */
const firstItem = (type: gameconf.ItemType) => ItemDataMgr.getItemIdsByType(type)?.slice(0, 1) ?? [];

/** The player's own guild: its card, sign-in and logs, and the tabs of its quests, members and shop. */
export class MyGuildWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** What the first tab shows; the others have controllers. */
  mainNode!: Node;
  guildInfo!: GuildMyInfoComp;
  logPanel!: GuildLogPanel;
  signIn!: GuildSignIn;
  taskCtrl!: GuildTaskViewCtrl;
  memberCtrl!: GuildMemberViewCtrl;
  shopCtrl!: GuildShopViewCtrl;
  disbandWarning!: DisbandWarning;
  // For those who have the right.
  settingNode!: Node;
  mailNode!: Node;
  btnNameNode!: Node;
  btnNoticeNode!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override hideBanner = true;

  private readonly stock = new OneRequest(ProtoBufId.CMSG_CRESPPERSONALSHOP);
  /**
   * Stays undefined while the first tab is shown, as that one has no view to hide.
   */
  private _selectedTabview: TabHolder<TabView<[]>> | undefined;
  /** By which the buttons are shown. */
  private role = GuildRoleNone;

  override show() {
    AudioMgr.inst.playUIOpen();
  }

  override start() {
    GameCore.on(GameCore.UPDATE_TABLE_LEAVE, () => this.onClose(), this);
    for (const news of [GameCore.NOTIFY_GUILD_BASEINFO, GameCore.NOTIFY_GUILD_MEMBER_INFO])
      GameCore.on(news, this.updateBaseInfo, this);
    onGuildRestored(this.onRestored, this);
    // The listeners stand before init, so a selection told during it would not be missed.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.node.on('onTabRepeated', this.askIfRefused, this);
    const tabs = [
      { label: words_ch.myGuild_tab_1, value: MAIN },
      { label: words_ch.myGuild_tab_2, value: QUEST },
      { label: words_ch.myGuild_tab_3, value: MEMBER },
      { label: words_ch.myGuild_tab_4, value: SHOP },
    ];
    this.tabGroup.init(tabs, 0, false);
    // Also stores the role as it is now. If the member list is still to come, that role grants
    // nothing, and the list's arrival counts as a change in updateBaseInfo.
    this.updateRightView();
    ViewUtil.fadeIn(this.guildInfo.node, ENTRANCE.card, FADE);
    this.enter(this.logPanel.node, ENTRANCE.logs);
    this.enter(this.signIn.node, ENTRANCE.signIn);
    this.scheduleOnce(this.preparReqGuildMemberView, ENTRANCE.signIn);
  }
  /**
   * Activates a part after the given seconds, and lets it fade in only PAINT_DELAY later. The
   * logs, for example, are made at 0.06, start to appear at 0.10 and are fully there at 0.25. A
   * part has to be inactive beforehand, or its making isn't put off.
   */
  private enter(part: Node, seconds: number) {
    this.scheduleOnce(() => {
      part.active = true;
      ViewUtil.fadeIn(part, PAINT_DELAY, FADE);
    }, seconds);
  }

  // ---- the other windows of the guild ----

  onClickSetting() {
    WinMgr.showWin(WinMgr.GuildSetting, WinMgr.None);
  }
  onClickMail() {
    WinMgr.showWin(WinMgr.GuildMail, WinMgr.None);
  }
  onClickRankList() {
    WinMgr.showWin(WinMgr.GuildRank, WinMgr.Hide);
  }
  clickGuildlevel() {
    WinMgr.showWin(WinMgr.GuildLevel, WinMgr.None);
  }
  clickModifyName() {
    WinMgr.showWin(WinMgr.GuildModifyName, WinMgr.None);
  }
  clickModifyNotice() {
    // The same window as for the name; the false passed along tells the two uses apart.
    WinMgr.showWin(WinMgr.GuildModifyName, WinMgr.None, false);
  }

  // ---- tabs ----

  private onTabChanged(tab: number) {
    // For SHOP this finds shopCtrl: the main node goes, the warning is covered, and the banner
    // shows the refresh item before the merit item. For MAIN it finds nothing, so the main node
    // returns and the banner is hidden.
    const ctrl = { [QUEST]: this.taskCtrl, [MEMBER]: this.memberCtrl, [SHOP]: this.shopCtrl }[tab];
    const spendsMerit = tab === QUEST || tab === SHOP;
    // The old view is hidden before the new one is set up, so that two tabs never stand over each
    // other.
    this._selectedTabview?.hide();
    this._selectedTabview = ctrl;
    this.mainNode.active = !ctrl;
    ctrl?.init();
    this.askIfRefused(tab);
    if (!ctrl) this.guildInfo.setData();
    // It has its place where the currencies are.
    this.disbandWarning.isCovered = spendsMerit;
    // Both banner fields are set before updateBannerVisible, so that it works with the values of
    // the new tab.
    this.hideBanner = !spendsMerit;
    this.banner_itemIds = [...(tab === SHOP ? firstItem(ITZhanGongShopRefresh) : []), ...firstItem(ITZhanGong)];
    this.updateBannerVisible();
  }

  // ---- what the player may do ----

  private updateRightView() {
    const { guildData } = UserDataMgr;
    // Must be stored together with the buttons: updateBaseInfo compares against it, and a stale
    // value would make later news ask for the candidates again.
    this.role = guildData.getRoleType();
    this.mailNode.active = guildData.hasRight(GuildRoleRightsSendMail);
    this.settingNode.active = guildData.hasRight(GuildRoleRightsModifyEmblem);
    this.btnNameNode.active = guildData.hasRight(GuildRoleRightsModifyName);
    this.btnNoticeNode.active = guildData.hasRight(GuildRoleRightsSetNotice);
  }

  /** What the tabs show, but for the quests: their views wait for the store's events. */
  private preparReqGuildMemberView() {
    WebSocketMgr.instance.ReqGuildMemberList();
    this.askForCandidates();
    this.askForStock();
  }
  /** Its first answer may have been a refusal. */
  private askIfRefused(tab: number) {
    if (tab === SHOP) this.askForStock();
  }
  private askForStock() {
    const ask = () => WebSocketMgr.instance.ReqPersonalShop(STZhanGong);
    // Once there is stock, opening the shop tab or touching it again sends nothing more.
    if (UserDataMgr.guildData.isEmptyShopData) this.stock.send(ask);
  }
  private askForCandidates() {
    const { guildData } = UserDataMgr;
    // Another role may see more.
    guildData.candidateRequest.free();
    // The two rights are looked at separately, so this sends two requests, one or none.
    guildData.candidateRequest.sendAll(() => {
      if (guildData.hasRight(GuildRoleRightsApproval)) WebSocketMgr.instance.ReqGuildJoinApplyList();
      if (guildData.hasRight(GuildRoleRightsSendRecruit)) WebSocketMgr.instance.ReqGuildRecommendRecruitList();
    });
  }

  // ---- news ----

  private updateBaseInfo() {
    // The card is painted again on each piece of news, even if the role is the same and the rest
    // is skipped.
    this.guildInfo.setData();
    // It comes with the member list, and the guild may be handed over.
    if (this.role === UserDataMgr.guildData.getRoleType()) return;
    this.updateRightView();
    this.askForCandidates();
  }
  /**
   * Asks again without comparing roles: the lists may have changed while the line was down, even
   * if the role did not.
   */
  private onRestored() {
    this.guildInfo.setData();
    this.logPanel.setActiveTabGuildView();
    this.disbandWarning.updateJieshanDownTime();
    this.updateRightView();
    this.preparReqGuildMemberView();
  }
}
