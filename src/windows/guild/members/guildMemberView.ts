/*
 * Shows one of up to three lists of players: the guild's members, applicants and recruits. The
 * tabs depend on the player's role, so a new role remakes them; other news either rebuild the rows
 * of the shown list or only give the present rows their latest records. All lists are read afresh
 * from the stored guild data. News that arrive while the view is inactive set a flag, and the view
 * catches up when it is enabled again. The members share one menu, which is hidden when a list is
 * shown anew or scrolled.
 */
import { clamp, type Node, STEP_SECONDS, stage } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuildMemberViewType, GuildSortType, SortType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabData, TabGroup } from '#src/ui/controls/tabGroup.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { TableMenuViewMobie } from '#src/ui/menus/tableMenuViewMobie.ts';
import { TabView } from '#src/ui/tabView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuildMemberItemComp } from './guildMemberItemComp.ts';
import { type Applicant, GuildPlayerItemComp, type Recruit } from './guildPlayerItemComp.ts';
import { RecruitBroadcast } from './recruitBroadcast.ts';

const { GuildRoleRightsApproval, GuildRoleRightsSendRecruit } = gameconf.GuildRoleRightsType;
const { GuildRoleNone } = gameconf.GuildRoleType;
const { MEMBER, APPLYLIST, RECOMMON, All } = GuildMemberViewType;
/** Each list, with the right that it takes to see it. */
const TABS: readonly (TabData & { right?: gameconf.GuildRoleRightsType })[] = [
  { label: words_ch.member_tab_1, value: MEMBER },
  { label: words_ch.member_tab_2, value: APPLYLIST, right: GuildRoleRightsApproval },
  { label: words_ch.member_tab_3, value: RECOMMON, right: GuildRoleRightsSendRecruit },
];
/** The least that stays free between the menu and the edge of the screen. */
const RIM = 12;

/** The guild's members, those who ask to join it, and those who could be invited. */
export class GuildMemberView extends TabView<[]> {
  tabGroup!: TabGroup;
  /** Bears the mark of an empty list. */
  content!: Node;
  memberNode!: Node;
  memberCtrl!: ListViewCtrl;
  /** For applications and recruits. */
  recommendNode!: Node;
  recommendCtrl!: ListViewCtrl;
  btnRefresh!: Node;
  btnSendJoin!: Node;
  btnExitGruop!: Node;

  private _sortGuildType = GuildSortType.RoleType;
  private _sortType = SortType.Down;
  /**
   * Members' rows rise only until the player first sorts them; nothing sets this back.
   */
  private _animation = true;
  private tableMenuView: TableMenuViewMobie | undefined;
  private readonly choice = new Choice<GuildMemberItemComp>();
  /** For which role of the player the tabs were made. */
  private roleOfTabs = GuildRoleNone;
  /** A new one goes to the top. */
  private leaderOfRows = 0;
  /** Something has changed while the lists weren't shown. */
  private missesNews = false;
  private readonly recruits = new OneRequest(ProtoBufId.CMSG_CRESPGUILDRECOMMENDRECRUIT);
  private readonly leaving = new OneRequest(ProtoBufId.CMSG_CRESPGUILDLEAVE);
  private readonly broadcast = new RecruitBroadcast();

  open() {
    this.tabGroup.node.on('onTabChanged', () => this.selectView(), this);
    // A row that is touched shows it again.
    this.memberNode.on('touchEnd', this.hide, this, true);
    this.memberCtrl.scrollView.node.on('scrolling', this.hide, this);
    GameCore.on(GameCore.TABLE_MENU_VIEW_CHANGE, this.hide, this);
    GameCore.on(GameCore.NOTIFY_GUILD_MEMBER_INFO, this.updateView, this);
    const net = WebSocketMgr.instance;
    net.on(ProtoBufId.CMSG_CNOTIFYGUILDMEMBERLIST, this.onMemberList, this);
    net.on(ProtoBufId.CMSG_CNOTIFYGUILDOTHERMEMBERJOIN, this.onMemberJoin, this);
    net.on(ProtoBufId.CMSG_CNOTIFYUPDATEGUILDMEMBER, this.refreshMembers, this);
    net.on(ProtoBufId.CMSG_CRESPGUILDINVITE, this.onInvited, this);
    // The first rows take as long to make as all else here.
    this.scheduleOnce(this.showTabs, 2 * STEP_SECONDS);
  }
  refresh() {
    this.catchUp(true);
  }
  /** What has changed; without `rebuild` the rows are the same. */
  updateView(list = All, rebuild = true) {
    // The order of the cases matters. An inactive view only remembers, a new role remakes the tabs
    // whichever list is meant, and general news about an unchanged set of members redraw the rows
    // without closing the menu. Only then is the shown list built again; news for another list do
    // nothing.
    if (!this.node.activeInTree) this.missesNews = true;
    else if (this.hasNewRole) this.showTabs();
    // An application mustn't take the menu from under the finger.
    else if (list === All && this.shownList === MEMBER && this.showsAllMembers) this.refreshMembers();
    else if (list === All || list === this.shownList) this.selectView(rebuild, false);
  }
  /** A window that covered this one has closed. */
  override onEnable() {
    if (this.missesNews) this.catchUp(false);
  }
  override onDisable() {
    this.hide();
  }
  /** Hides the menu of a member. */
  hide() {
    this.tableMenuView?.hide();
  }

  onClickSortRoleType() {
    this.sortBy(GuildSortType.RoleType);
  }
  onClickSortState() {
    this.sortBy(GuildSortType.State);
  }
  onClickRefresh() {
    // While the stored recruits are still up to date, a tap sends nothing.
    if (!UserDataMgr.guildData.recommentUserIsDirty) return;
    this.recruits.send(() => WebSocketMgr.instance.ReqGuildRecommendRecruitList());
  }
  onClickSendJoin() {
    this.broadcast.ask();
  }
  onClickExitGuild() {
    // The leader's question has no `callback`, so confirming it sends nothing.
    if (UserDataMgr.guildData.isLeader(GameCore.myUserData?.userId ?? 0)) return WinMgr.showConfirm(words_ch.guildExit);
    const callback = () => this.leaving.send(() => WebSocketMgr.instance.ReqGuildLeave());
    return WinMgr.showConfirm(words_ch.guildExit2, { btnName: words_ch.confirm, callback });
  }

  private get shownList(): GuildMemberViewType {
    // Before the tabs are made nothing is selected, and the members stand in.
    return this.tabGroup.selectedValue || MEMBER;
  }
  private get hasNewRole(): boolean {
    return this.roleOfTabs !== UserDataMgr.guildData.getRoleType();
  }
  private showTabs() {
    const { guildData } = UserDataMgr;
    this.roleOfTabs = guildData.getRoleType();
    const tabs = TABS.filter(({ right }) => !right || guildData.hasRight(right));
    // Looked up before `init` changes the selection, so the player keeps his list if he may still
    // see it. A leader who becomes a plain member while he views the applications has one tab
    // left: the index is -1 and becomes 0.
    const shown = tabs.findIndex(({ value }) => value === this.shownList);
    this.tabGroup.init(tabs, Math.max(0, shown), false);
  }
  private catchUp(fromTop: boolean) {
    if (this.hasNewRole) this.showTabs();
    else this.selectView(true, fromTop);
  }
  private sortBy(key: GuildSortType) {
    // Each tap turns the direction, even when the key changes: from role downwards, a tap on state
    // gives state upwards, and a tap on role after that gives role downwards.
    this._sortType = this._sortType === SortType.Down ? SortType.UP : SortType.Down;
    this._sortGuildType = key;
    this._animation = false;
    this.selectView();
  }

  /** News leave a list where the player has scrolled it, and its rows don't come in anew. */
  private selectView(rebuild = true, fromTop = true) {
    // The menu stands beside a row that may be about to go.
    this.hide();
    this.missesNews = false;
    const list = this.shownList;
    const isMembers = list === MEMBER;
    this.memberNode.active = this.btnExitGruop.active = isMembers;
    this.recommendNode.active = !isMembers;
    this.btnRefresh.active = list === RECOMMON;
    this.btnSendJoin.active = isMembers && UserDataMgr.guildData.hasRight(GuildRoleRightsSendRecruit);
    if (isMembers) this.showMembers(rebuild, fromTop);
    else this.showOutsiders(rebuild, fromTop);
  }

  // ---- members ----

  private get members() {
    const { guildData } = UserDataMgr;
    const isByRole = this._sortGuildType === GuildSortType.RoleType;
    return isByRole ? guildData.memberDataList(this._sortType) : guildData.memeberDataStatus(this._sortType);
  }
  private get showsAllMembers(): boolean {
    const { guildData } = UserDataMgr;
    const shown = this.memberCtrl.items.map((node) => node.component(GuildMemberItemComp)?.getUserId() ?? 0);
    // Equal numbers aren't enough: if one member leaves and another joins, the total stays the
    // same, but the id that left has no record, and the rows are built anew. A list that is still
    // being filled counts as incomplete too.
    const isComplete = shown.length === guildData.membelTotal && shown.every((id) => guildData.getMemberInfo(id));
    return isComplete && this.leaderOfRows === guildData.leaderId;
  }
  private showMembers(rebuild: boolean, fromTop: boolean) {
    const { members } = this;
    // Noted so that `showsAllMembers` can notice a change of leader.
    this.leaderOfRows = UserDataMgr.guildData.leaderId;
    this.markEmpty(members);
    if (!rebuild) return this.refreshMembers();
    // The choice is given up before its row is removed.
    this.choice.switchTo(undefined);
    this.memberCtrl.removeAllItems(fromTop);
    // Later slices use only the id from this list; `addMember` looks up the record when the row is
    // made.
    this.memberCtrl.fillInSlices(members, ({ user_id }) => this.addMember(user_id, fromTop && this._animation));
  }
  private addMember(userId: number, rises: boolean) {
    // The record may be another by now.
    const member = UserDataMgr.guildData.getMemberInfo(userId);
    const row = ViewUtil.createPrefabNode('prefabs/win/guild/guildMemberUserItem')?.component(GuildMemberItemComp);
    // Whoever has left while the slices were coming gets no row.
    if (!member || !row) return;
    row.data = member;
    row.node.on('touchEnd', () => this.onTouchItem(row), this);
    this.memberCtrl.addItem(row.node, undefined, false, rises);
  }
  private refreshMembers() {
    for (const node of this.memberCtrl.items) {
      const row = node.component(GuildMemberItemComp);
      // A member without a record keeps the one he had, because setting `data` reads its fields at
      // once and can't do with undefined.
      if (row) row.data = UserDataMgr.guildData.getMemberInfo(row.getUserId()) ?? row.data;
    }
  }
  private onTouchItem(row: GuildMemberItemComp) {
    AudioMgr.inst.playClick();
    this.choice.switchTo(row);
    this.showMenu(row);
  }
  /** Beside the row, and all of it on the screen. */
  private showMenu(row: GuildMemberItemComp) {
    // Made at the first touch and then used for every row. If it couldn't be made, the next touch
    // tries again.
    this.tableMenuView ??= ViewUtil.addView(this.node, 'prefabs/win/table/tableMeunViewMobie', TableMenuViewMobie);
    const menu = this.tableMenuView;
    if (!menu) return;
    const { x, y, width, height } = row.node.worldBox();
    // The farthest that the menu's middle may lie from the middle of the screen. With a stage 900
    // high and a menu of 400 it is 250 - 12 = 238, so a row at 420 gets a menu from 38 to 438, 12
    // short of the edge at 450.
    const highest = (stage.world.height - menu.node.height) / 2 - RIM;
    const middle = clamp(y + height / 2, -highest, highest);
    // Half the menu's width is added so that its left edge lies at three quarters of the row. The
    // sum is in world coordinates, while `setPosition` takes those of the parent.
    const place = this.node.toLocal({ x: x + 0.75 * width + menu.node.width / 2, y: middle });
    menu.node.setPosition(place.x, place.y);
    menu.showGuildMenuView(row.getUserId());
  }

  private onMemberList({ is_finished }: cmsg.CNotifyGuildMemberList) {
    // The list may come in several messages; rows are built only after the last.
    if (!is_finished) return;
    if (this.node.activeInTree) this.refresh();
    else this.missesNews = true;
  }
  /** He isn't to be recruited any more. */
  private onMemberJoin() {
    // A call for a list that isn't shown changes nothing, unless the role is new or the view is
    // inactive.
    for (const list of [MEMBER, RECOMMON]) this.updateView(list);
  }

  // ---- applications and recruits ----

  private get outsiders(): (Applicant | Recruit)[] {
    const { guildData } = UserDataMgr;
    if (this.shownList !== RECOMMON) return guildData.applyDataList;
    // Somebody who has joined since then may still be among the stored recruits.
    return guildData.recommendRecruitList.filter(({ user_id }) => !guildData.getMemberInfo(user_id));
  }
  private showOutsiders(rebuild: boolean, fromTop: boolean) {
    const { outsiders } = this;
    this.markEmpty(outsiders);
    if (!rebuild) return this.refreshOutsiders();
    this.recommendCtrl.removeAllItems(fromTop);
    this.recommendCtrl.fillInSlices(outsiders, (player) => {
      const row = ViewUtil.createPrefabNode('prefabs/win/guild/guildPlayerItem')?.component(GuildPlayerItemComp);
      if (!row) return;
      row.data = player;
      this.recommendCtrl.addItem(row.node, undefined, false, fromTop);
    });
  }
  private refreshOutsiders() {
    const { outsiders } = this;
    for (const node of this.recommendCtrl.items) {
      const row = node.component(GuildPlayerItemComp);
      // Matched by id, not by place, since the stored list may have another order or length by
      // now. A player who is no longer in it keeps his last record.
      if (row) row.data = outsiders.find(({ user_id }) => user_id === row.data.user_id) ?? row.data;
    }
  }
  private onInvited({ error_code }: cmsg.CRespGuildInvite) {
    if (!error_code) GameCore.addActionInfo(words_ch.guildInviteSuccess);
  }

  private markEmpty(players: readonly unknown[]) {
    const { candidateRequest } = UserDataMgr.guildData;
    ViewUtil.markEmpty(this.content, !players.length, words_ch.userinfo_noplay, candidateRequest);
  }
}
