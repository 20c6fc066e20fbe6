/*
 * Shows a player without a guild the recommended guilds or the invitations he has received, and
 * lets him join, search for or found one. A chosen tab leads to `showList`, and the rows are
 * filled from the stored guild data, not from the server's answers themselves. Rows report touches
 * and replies by events, and filling a list anew selects its first row. Searches and details get
 * the same kind of answer, so `queries` must hold exactly one entry for each query on its way.
 */
import type { EditBox, Label, Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { GuildInfoComp } from '#src/ui/guild/guildInfoComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuildItemComp } from './guildItemComp.ts';

const RECOMMEND = 1;
const INVITE = 2;
const TABS = [
  { label: words_ch.guild_tab_1, value: RECOMMEND },
  { label: words_ch.guild_tab_2, value: INVITE },
];

/** Seconds after the opening. Drawn for the first time and all in one frame, they would make it stall. */
const ENTRANCE = { list: 0.05, foot: 0.12, fade: 0.15 };

/** For players without a guild: guilds that the server recommends, guilds that invite them, and the way to an own one. */
export class GuildWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** An invitation knows only the week before. */
  activityTitle!: Label;
  /** Of the last column. */
  listTitleLabel!: Label;
  ctrl!: ListViewCtrl;
  guildInfoComp!: GuildInfoComp;
  btnGuildCreate!: CommonBtn;
  btnGuildAutoJoin!: CommonBtn;
  refreshNode!: Node;
  editbg!: Node;
  editBox!: EditBox;
  /** All below the list. */
  foot!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * Zero is no tab's value, so the first `onTabChanged` isn't taken for a repetition and the first
   * list gets built.
   */
  private _selectedTabValue = 0;
  private _guildComps: GuildItemComp[] = [];
  /** A search waits for its result. */
  private _isSearch = false;
  /** What each query that waits for its answer is for: the answers come in this order, and don't tell. */
  private readonly queries: ('search' | 'details')[] = [];
  private readonly recommendation = new OneRequest(ProtoBufId.CMSG_CRESPGUILDRECOMMEND);
  private readonly quickJoin = new OneRequest(ProtoBufId.CMSG_CRESPQUICKJOINGUILD);

  override show() {
    AudioMgr.inst.playUIOpen();
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPGUILDRECOMMEND, this.onRecommendData, this);
    connection.on(ProtoBufId.CMSG_CRESPGUILDQUERYINFO, this.onQueryAnswer, this);
    connection.on(ProtoBufId.CMSG_CNOTIFYGUILDJOIN, this.onJoinGuild, this);
    connection.on(ProtoBufId.CMSG_CRESPGUILDJOINAPPLY, this.onJoinApply, this);
    connection.on(ProtoBufId.CMSG_CRESPGUILDCREATE, this.onFounded, this);
    connection.on(ProtoBufId.CMSG_CNOTIFYGUILDDATA, this.onReconnect, this);
    connection.on(ProtoBufId.CMSG_CNOTIFYCHATMESSAGE, this.onInvite, this);
    GameCore.on(GameCore.SECOND_TICK, this.updateRefreshView, this);
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    // What was refused never comes.
    this.tabGroup.node.on('onTabRepeated', () => this._guildComps.length || this.showList(), this);
  }
  // Not in `show`: the list needs the window's size.
  override start() {
    ViewUtil.fadeIn(this.foot, ENTRANCE.foot, ENTRANCE.fade);
    // Selecting the first tab is what starts the lists: `onTabChanged` sets the titles and asks
    // for guilds if need be.
    this.scheduleOnce(() => this.tabGroup.init(TABS, 0, false), ENTRANCE.list);
  }
  override onDestroy() {
    super.onDestroy();
    this._guildComps = [];
  }

  // ---- buttons ----

  clickCreate() {
    const { CreateReqLevel = 0 } = GuildDataMgr.globalData ?? {};
    if (this.isOfLevel) WinMgr.showWin(WinMgr.GuildCreaeWin, WinMgr.None);
    else GameCore.addActionInfo(StringUtils.Format(words_ch.createGuild_level_unsatisfy, CreateReqLevel));
  }
  /** The server chooses, and tells by "CNotifyGuildJoin". */
  clickJoin() {
    this.quickJoin.send(() => WebSocketMgr.instance.CReqQuickJoinGuild());
  }
  clickRefresh() {
    this.recommendation.send(() => WebSocketMgr.instance.ReqGuildRecommend());
  }
  clickSearch() {
    // A second search waits until the first is answered. The queue is asked, not `_isSearch`,
    // because emptying the box resets that flag while the answer is still to come.
    if (!this.editBox.text || this.queries.includes('search')) return;
    this._isSearch = true;
    this.queries.push('search');
    WebSocketMgr.instance.ReqQueryGuildInfo(0, this.editBox.text.trim());
  }
  onTextChange() {
    // Emptying the box calls off a waiting search and brings the former list back. The entry stays
    // in `queries`, since its answer still has to be matched.
    if (this.editBox.text || !this._isSearch) return;
    this._isSearch = false;
    this.updateListView();
  }

  // ---- lists ----

  private onTabChanged(value: number) {
    if (value === this._selectedTabValue) return;
    this._selectedTabValue = value;
    this.listTitleLabel.text = findWord(`guild_list_title_${value}`) ?? '';
    this.activityTitle.text = value === INVITE ? words_ch.guild_last_week_score : words_ch.l_questWeekScore;
    this.showList();
  }
  private showList() {
    // Invitations are at hand already. Recommendations are requested only when the stored ones are
    // out of date, and the list then stays empty until `onRecommendData` fills it.
    if (this._selectedTabValue === INVITE) this.updateInviteView();
    else if (!UserDataMgr.guildData.recommentIsDirty) this.updateListView();
    else {
      this.clearList();
      this.clickRefresh();
    }
    this.updateRefreshView();
    this.canJoinGuild();
  }

  private onRecommendData({ error_code }: cmsg.CRespGuildRecommend) {
    if (error_code) return;
    // The player may have changed to the invitations meanwhile, and their rows mustn't be
    // replaced.
    if (this._selectedTabValue === RECOMMEND) this.updateListView();
    this.updateRefreshView();
  }
  private updateRefreshView() {
    const { recommentData, recommentIsDirty } = UserDataMgr.guildData;
    // With `lastReqTime` at 0 the button stays hidden, however dirty the data. This also runs on
    // the second tick, since data grows old without any message.
    const isOld = recommentData.lastReqTime > 0 && recommentIsDirty;
    this.refreshNode.active = this._selectedTabValue === RECOMMEND && isOld;
  }

  private updateListView() {
    this.clearList();
    const guilds = this._selectedTabValue === RECOMMEND ? UserDataMgr.guildData.recommentData.data : [];
    this.fillList(guilds, (row, info) => (row.guildInfo = info));
  }
  private updateInviteView() {
    this.clearList();
    this.fillList(UserDataMgr.guildData.inviteDataList, (row, invitation) => (row.inviteGuildinfo = invitation));
  }
  /** Guilds invite in the chat. The list grows at its end, so what the player touches stays in its place. */
  private onInvite() {
    // Rows follow the order of the stored list, so their number is the index of the first new
    // invitation: with 3 rows and 5 invitations, those at 3 and 4 are added. Other chat messages
    // leave nothing to add.
    const further = UserDataMgr.guildData.inviteDataList.slice(this._guildComps.length);
    if (this._selectedTabValue !== INVITE || !further.length) return;
    // An empty list is filled in the usual way, which also removes the mark of emptiness and
    // selects the first row.
    if (!this._guildComps.length) this.updateInviteView();
    else this.ctrl.fillInSlices(further, (invitation) => this.addRow((row) => (row.inviteGuildinfo = invitation)));
  }
  private updateSearchView(guildId: number) {
    this.clearList();
    // Without a stored record for this id the list is shown as empty.
    const found = UserDataMgr.guildData.getGuildInfo(guildId);
    this.fillList(found ? [found] : [], (row, info) => (row.guildInfo = info));
  }

  private clearList() {
    this.guildInfoComp.clear();
    this.ctrl.removeAllItems();
    this._guildComps = [];
    this.editbg.active = this._selectedTabValue === RECOMMEND;
    // The list is only unfilled as yet. `setDefaultGuildInfo` sets the mark once the outcome is
    // known, so it doesn't appear while a request is on its way.
    this.markEmpty(false);
  }
  /** At least the first row comes at once, and is selected. */
  private fillList<T>(guilds: readonly T[], fill: (row: GuildItemComp, guild: T) => void) {
    this.ctrl.fillInSlices(guilds, (guild) => this.addRow((row) => fill(row, guild)));
    this.setDefaultGuildInfo();
  }
  private addRow(fill: (row: GuildItemComp) => void) {
    const row = ViewUtil.createPrefabNode('prefabs/win/guild/guildItem')?.component(GuildItemComp);
    if (!row) return;
    // The row gets its guild before it can be touched or selected.
    fill(row);
    row.node.on('select', this.onTouchItem, this);
    row.node.on('agree', this.onAgree, this);
    row.node.on('reject', this.updateInviteView, this);
    this._guildComps.push(row);
    this.ctrl.addItem(row.node);
  }

  // ---- the selected guild ----

  private setDefaultGuildInfo() {
    this.ctrl.scrollToTop();
    const [first] = this._guildComps;
    this.markEmpty(!first);
    if (first) this.onTouchItem(first);
    this.canJoinGuild();
  }
  private markEmpty(isEmpty: boolean) {
    const text = this._selectedTabValue === INVITE ? words_ch.guildListInviteEmpty : words_ch.guildListEmpty;
    ViewUtil.markEmpty(this.ctrl.node, isEmpty, text);
  }

  private onTouchItem(row: GuildItemComp) {
    // A truthy result counts as a query sent; only then is an answer due that needs its entry.
    if (this.guildInfoComp.select(row)) this.queries.push('details');
  }

  private onQueryAnswer({ error_code, guild_info }: cmsg.CRespGuildQueryInfo) {
    // The entry is taken off before any check, so failed or unwanted answers use theirs up too.
    // With "details" and "search" waiting, the first answer is dropped here and the second is
    // shown as the result.
    const isResult = this.queries.shift() === 'search' && this._isSearch;
    if (!isResult || error_code || !guild_info || this._selectedTabValue !== RECOMMEND) return;
    this._isSearch = false;
    this.updateSearchView(guild_info.guild_id);
  }

  // ---- joining ----

  private get isOfLevel(): boolean {
    // Missing data counts as 0 on both sides. With a required level of 10, level 10 passes and an
    // unknown level doesn't.
    return (GameCore.myUserData?.level ?? 0) >= (GuildDataMgr.globalData?.CreateReqLevel ?? 0);
  }
  private canJoinGuild() {
    // The same limit holds for founding, quick joining and applying.
    const { isOfLevel } = this;
    this.btnGuildCreate.interactable = isOfLevel;
    this.btnGuildAutoJoin.interactable = isOfLevel;
    this.guildInfoComp.setCanJoin(isOfLevel);
  }

  private onAgree({ guildId }: GuildItemComp) {
    // This uses the request of the details panel; the answer comes to `onJoinApply`, which
    // rebuilds the invitations.
    this.guildInfoComp.application.send(guildId);
  }
  private onJoinApply({ error_code }: cmsg.CRespGuildJoinApply) {
    if (!error_code && this._selectedTabValue === INVITE) this.updateInviteView();
  }
  private onJoinGuild({ info }: cmsg.CNotifyGuildJoin) {
    if (!info) return;
    WebSocketMgr.instance.ReqGuildMemberList();
    if (UserDataMgr.guildData.mayCloseAll) WinMgr.clear();
    else this.handleClose();
  }
  /** The window that founds a guild leads on by itself, unless the player has closed it before the answer. */
  private onFounded({ error_code }: cmsg.CRespGuildCreate) {
    if (!error_code && !WinMgr.getWin(WinMgr.GuildCreaeWin)) this.onClose();
  }
  /** The store has forgotten all guilds, and the player may have been admitted while he was away. */
  private onReconnect({ info }: cmsg.CNotifyGuildData) {
    // An entry left over from before the break would match every later answer with the wrong
    // query.
    this.queries.length = 0;
    if (info) WinMgr.clear();
    else this.showList();
  }
}
