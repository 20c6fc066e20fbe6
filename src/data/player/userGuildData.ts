/*
 * Keeps the client's picture of the player's guild, with its members, logs, applications and shop,
 * and caches what is known of other guilds and players. Server messages enter through the update
 * methods, which mostly store deep copies, so later changes to a message don't reach the held
 * data; many then emit a `GameCore` event, on which screens can read the getters again. Role and
 * right checks rest on the member map, so they hold only once the member list has come. `clear`
 * drops the guild data, also when the player leaves his guild, and `forgetAccount` resets the two
 * values that outlast it.
 */
import { cmsg, gameconf, gamedef, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuildMemberViewType, SortType } from '#src/shell/gameEnum.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { TableDataMgr } from '../tableDataMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';

type Member = gamedef.GuildMemberInfo;
type Application = cmsg.CRespGuildJoinApplyList_GuildApplyInfo;
type Invitation = cmsg.CNotifyGuildInvite_InviteData;
type LogUser = cmsg.CNotifyGuildEventLog_UserInfo;
type ShopItems = gamedef.PersonalShop['shop_items'];

/** Seconds for which another player's guild isn't asked for again. */
const MEMBERSHIP_KEEPS = 60;

/**
 * Gives 0 while no user data is there.
 */
const myId = () => GameCore.myUserData?.userId ?? 0;

/** The player's guild, and what he has learnt of other guilds and their players. */
export class UserGuildData {
  /** The player has just joined, and the lobby has yet to welcome him. */
  isJoin = false;
  leaderId = 0;
  /** Whom the player has asked last to take him in: the answer doesn't say. */
  appliesTo = 0;
  /**
   * `lastReqTime` is the server second at which the list arrived; 0 makes the list count as
   * outdated.
   */
  recommentData = { lastReqTime: 0, data: [] as gamedef.GuildInfo[] };
  /**
   * Unlike the guild list, this one gets its next time from the server's answer and not from a
   * configured interval.
   */
  recommentUserData = { nextReqTime: 0, data: [] as cmsg.CRespGuildRecommendRecruit_UserInfo[] };
  /** For those who ask to join, and for those who could be invited. */
  readonly candidateRequest = new OneRequest(
    ProtoBufId.CMSG_CRESPGUILDJOINAPPLYLIST,
    ProtoBufId.CMSG_CRESPGUILDRECOMMENDRECRUIT,
  );

  /** The week in which the last letter to the guild took a ticket, or lacked one. */
  private paidLetterWeek = 0;
  private info: gamedef.GuildInfo | undefined;
  private readonly members = new Map<number, Member>();
  private readonly logUsers = new Map<number, LogUser>();
  private guildLogs: gamedef.GuildLog[] = [];
  private memberLogs: gamedef.GuildMemberLog[] = [];
  /**
   * Keyed by the applicant, so a repeated application replaces the earlier one and keeps its place
   * in the list.
   */
  private readonly applications = new Map<number, Application>();
  private readonly invitations = new Map<number, Invitation>();
  /**
   * Keyed by number, though the message's object has its ids as strings.
   */
  private readonly shopItems = new Map<number, gamedef.PersonalShop_PersonalShopItem>();
  private readonly otherGuilds = new Map<number, gamedef.GuildInfo>();
  /**
   * `nextTime` is the last server second at which no new ask is allowed: infinite while an answer
   * is awaited, 0 after a failed ask. `info` is the last answer and may be older than that.
   */
  private readonly memberships = new Map<number, { info?: cmsg.CRespGuildUserGuildInfo; nextTime: number }>();

  /**
   * Leaves `isJoin` and `paidLetterWeek` alone, so the used-up letters of a week are still known
   * after a change of guild.
   */
  clear() {
    this.info = undefined;
    this.leaderId = 0;
    this.appliesTo = 0;
    this.guildLogs = [];
    this.memberLogs = [];
    this.recommentData = { lastReqTime: 0, data: [] };
    this.recommentUserData = { nextReqTime: 0, data: [] };
    const { members, logUsers, applications, invitations, shopItems, otherGuilds, memberships } = this;
    for (const map of [members, logUsers, applications, invitations, shopItems, otherGuilds, memberships]) map.clear();
    this.candidateRequest.free();
  }
  forgetAccount() {
    this.isJoin = false;
    this.paidLetterWeek = 0;
  }

  // The own guild

  get guildInfo(): gamedef.GuildInfo | undefined {
    return this.info;
  }
  /**
   * Stores a copy and emits nothing; `undefined` means that the player has no guild.
   */
  set guildInfo(info: gamedef.GuildInfo | undefined) {
    this.info = structuredClone(info);
  }
  /** Where a button for guilds leads. */
  get entryWindow() {
    return this.info ? WinMgr.MyGuildWin : WinMgr.GuildWin;
  }
  init({ info }: cmsg.CNotifyGuildData) {
    this.guildInfo = info;
  }
  /**
   * The fields are picked one by one, so nothing else in the message can overwrite the held info.
   * The notice comes by its own way.
   */
  updateBaseInfo({ emblem_id, flag_id, join_policy_type, name, level, exp }: cmsg.CNotifyGuildUpdateBaseInfo) {
    this.changeInfo({ emblem_id, flag_id, join_policy_type, name, level, exp });
  }
  updateNotice(notice: string) {
    this.changeInfo({ notice });
  }
  /**
   * Changes the held object in place, so whoever has it from `guildInfo` sees the new values.
   * Without a guild the news is dropped, and no event goes out.
   */
  private changeInfo(fields: Partial<gamedef.GuildInfo>) {
    if (!this.info) return;
    Object.assign(this.info, fields);
    GameCore.emit(GameCore.NOTIFY_GUILD_BASEINFO);
  }

  /** Whether the free letters of this week are used up, as far as the last one told: only the server counts them. */
  get letterCosts(): boolean {
    // Turns false by itself when the week changes: set in week 120, it holds through 120 and is
    // false in 121.
    return this.paidLetterWeek === DateUtils.getWeekFromTimeZero();
  }
  set letterCosts(costs: boolean) {
    this.paidLetterWeek = costs ? DateUtils.getWeekFromTimeZero() : 0;
  }

  // Its members

  initMember({ members, is_finished }: Pick<cmsg.CNotifyGuildMemberList, 'members' | 'is_finished'>) {
    // The members are added to those already held, as the list can come in several messages. Only
    // the one with `is_finished` tells the screens, and a part without a leader leaves `leaderId`
    // as it is.
    this.updateMember(members);
    const leader = members.findLast((member) => member.role_type === gameconf.GuildRoleType.GuildRoleLeader);
    if (leader) this.leaderId = leader.user_id;
    if (is_finished) GameCore.emit(GameCore.NOTIFY_GUILD_BASEINFO);
  }
  /**
   * Replaces or adds, but never removes: a member missing from the message stays until
   * `onMemberLeave` or `clear`. Emits nothing.
   */
  updateMember(members: readonly Member[]) {
    for (const member of members) this.members.set(member.user_id, structuredClone(member));
  }
  updateRoleType(userId: number, role: gameconf.GuildRoleType) {
    // The rows stay the same, so a refresh is enough. For somebody who isn't in the list nothing
    // is told.
    if (this.setRole(userId, role)) this.tellMembers(GuildMemberViewType.MEMBER, false);
  }
  /**
   * Emits nothing itself. `leaderId` changes even if neither of the two is in the member map yet.
   */
  changeLeader({ old_leader_user_id, new_leader_user_id }: cmsg.CNotifyGuildLeaderChange) {
    this.leaderId = new_leader_user_id;
    this.setRole(old_leader_user_id, gameconf.GuildRoleType.GuildRoleMember);
    // Comes after the old leader's change, so that a message naming the same player twice still
    // leaves him leader.
    this.setRole(new_leader_user_id, gameconf.GuildRoleType.GuildRoleLeader);
  }
  private setRole(userId: number, role: gameconf.GuildRoleType): boolean {
    const member = this.members.get(userId);
    if (member) member.role_type = role;
    return !!member;
  }

  onMemberLeave({ user_id, why }: cmsg.CNotifyGuildMemberLeave) {
    // A message without a user id means the player himself.
    const userId = user_id || myId();
    // The cached answer about his guild is out of date now, so the next check may ask again at
    // once.
    this.memberships.delete(userId);
    const wasHeld = this.members.delete(userId);
    // Another member's leaving ends here with a rebuilt list. The player's own leaving, or the end
    // of the guild whoever is named, goes on and drops everything.
    if (userId !== myId() && why !== gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_DISBAND) {
      if (wasHeld) this.tellMembers(GuildMemberViewType.MEMBER, true);
      return;
    }
    this.clear();
    // `clear` doesn't reset this, and a guild that is already left must not be welcomed in the
    // lobby.
    this.isJoin = false;
    // The data are gone by now in either case; only the windows and the return to the lobby depend
    // on where the player is.
    if (!this.mayCloseAll) return;
    TipsMgr.hideTip();
    WinMgr.clear();
    GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  }

  /** News of a guild mustn't take the player out of a battle's choice, the design of a hero, a room or a search. */
  get mayCloseAll(): boolean {
    return GameCore.currentSceneIsLobby && !TableDataMgr.instance.isInTable && !WinMgr.getWin(WinMgr.LADDERWIN);
  }

  /** Without `rebuild` the list only refreshes the rows that it shows. */
  private tellMembers(list: GuildMemberViewType, rebuild: boolean) {
    GameCore.emit(GameCore.NOTIFY_GUILD_BASEINFO);
    GameCore.emit(GameCore.NOTIFY_GUILD_MEMBER_INFO, list, rebuild);
  }

  getMemberInfo(userId: number): Member | undefined {
    return this.members.get(userId);
  }
  get membelTotal(): number {
    return this.members.size;
  }
  isLeader(userId: number): boolean {
    return userId === this.leaderId;
  }
  /**
   * Whoever isn't in the member map has no role, which also holds for the player before the member
   * list has come.
   */
  getRoleType(userId = myId()): gameconf.GuildRoleType {
    return this.members.get(userId)?.role_type ?? gameconf.GuildRoleType.GuildRoleNone;
  }
  /**
   * Goes from the player to his role and from there to the role's row of rights; if the row or its
   * list is missing, the answer is no.
   */
  hasRight(right: gameconf.GuildRoleRightsType, userId = myId()): boolean {
    return GuildDataMgr.getRightData(this.getRoleType(userId))?.RightsType?.includes(right) ?? false;
  }
  /** By role; `Down` begins with the leader. */
  memberDataList(order = SortType.Down): Member[] {
    return this.membersBy((member) => member.role_type, order);
  }
  /** By presence; `Down` begins with those who are offline. */
  memeberDataStatus(order = SortType.Down): Member[] {
    return this.membersBy((member) => Number(member.is_online), order);
  }
  private membersBy(value: (member: Member) => number, order: SortType): Member[] {
    // `Down` sorts by rising value: offline is 0 and online 1, so 1 * (0 - 1) puts the offline
    // member first, and the other sign turns that round. Equal values keep the order of arrival
    // either way.
    const sign = order === SortType.Down ? 1 : -1;
    return [...this.members.values()].sort((a, b) => sign * (value(a) - value(b)));
  }

  // Its logs

  addEventLog(message: cmsg.CNotifyGuildEventLog) {
    // One copy of the whole message, so its parts can be kept below without copying each.
    const { user_infos, guild_logs, guild_member_logs } = structuredClone(message);
    for (const user of user_infos) this.logUsers.set(user.user_id, user);
    this.guildLogs.push(...guild_logs);
    this.memberLogs.push(...guild_member_logs);
  }
  /**
   * Gives the held array itself: later logs appear in it, but after `clear` a new array takes its
   * place.
   */
  getGuildLog(): readonly gamedef.GuildLog[] {
    return this.guildLogs;
  }
  getMemberLog(): readonly gamedef.GuildMemberLog[] {
    return this.memberLogs;
  }
  /** Somebody whom a log names. One who is unknown is asked for; "NOTIFY_SIMPLE_INFO" tells of the answer. */
  getEventUserInfos(userId: number): LogUser | undefined {
    if (!userId) return;
    const logged = this.logUsers.get(userId);
    // An entry without avatar data isn't enough to show, so the general user info is tried before
    // it.
    if (logged?.avatar_data) return logged;
    const known = UserDataMgr.userInfoData.getUserInfo(userId);
    if (!known) {
      // `reqCheckSimpleInfo` decides whether a request goes out, so a list that draws its rows
      // again doesn't ask by itself each time.
      if (UserDataMgr.userInfoData.reqCheckSimpleInfo(userId)) WebSocketMgr.instance.ReqUserSimpleInfo(userId);
      return;
    }
    const { avatar_data, gender, level, nickname } = known;
    const user = cmsg.CNotifyGuildEventLog_UserInfo.create({ avatar_data, gender, level, nickname, user_id: userId });
    // Kept with the users of the logs, so the next call finds him there if he has avatar data.
    this.logUsers.set(userId, user);
    return user;
  }

  // Who wants to join it

  updateGuildJoinListByResp({ apply_infos }: cmsg.CRespGuildJoinApplyList) {
    // Only an empty answer empties the list; any other is merged into it. With 7 and 8 held, an
    // answer of 8 and 9 leaves 7, 8 and 9.
    if (!apply_infos.length) this.applications.clear();
    this.addApplications(apply_infos);
    this.tellMembers(GuildMemberViewType.APPLYLIST, true);
  }
  updateGuildJoinList({ apply_infos, delete_user_ids }: cmsg.CNotifyGuildUpdateJoinApplyList) {
    // Must be worked out before the applications are added, since afterwards each of them would be
    // found.
    const anyNew = apply_infos.some(({ user_id }) => !this.applications.has(user_id));
    this.addApplications(apply_infos);
    // `filter` does the deleting too and visits each id; `some` would stop at the first hit and
    // leave the rest in place. Ids that weren't held don't count, so they cause no rebuild.
    const deleted = delete_user_ids.filter((id) => this.deleteJoinApply(id));
    this.tellMembers(GuildMemberViewType.All, anyNew || deleted.length > 0);
  }
  private addApplications(applications: readonly Application[]) {
    for (const application of applications) this.applications.set(application.user_id, structuredClone(application));
  }
  /**
   * Tells no screen; the result says whether there was anything to delete.
   */
  deleteJoinApply(userId: number): boolean {
    return this.applications.delete(userId);
  }
  get applyDataList(): Application[] {
    return [...this.applications.values()];
  }

  // Its shop

  updateShopItems(items: ShopItems | undefined) {
    // A message without goods leaves the shop untouched, whereas an empty set of them empties it.
    if (!items) return;
    this.shopItems.clear();
    for (const [id, item] of Object.entries(items)) this.shopItems.set(Number(id), structuredClone(item));
    GameCore.emit(GameCore.NOTIFY_UPDATE_PERSON_SHOP);
  }
  /** Takes what is left of goods that the shop has. */
  updateShopItemByMap(items: ShopItems | undefined) {
    if (!items) return;
    // Only the count changes, and ids that the shop lacks are ignored. A count of 0 is taken over
    // as sold out, while an item missing from the message keeps its old count.
    for (const [id, held] of this.shopItems) held.left_count = items[id]?.left_count ?? held.left_count;
    GameCore.emit(GameCore.NOTIFY_UPDATE_PERSON_SHOP);
  }
  getShopDataItem(): ReadonlyMap<number, gamedef.PersonalShop_PersonalShopItem> {
    return this.shopItems;
  }
  /**
   * Also true before any goods have come, so it doesn't tell an empty shop from one not loaded
   * yet.
   */
  get isEmptyShopData(): boolean {
    return !this.shopItems.size;
  }
  getShopItemCanBuy(id: number): boolean {
    return !!this.shopItems.get(id)?.left_count;
  }

  // Other guilds

  updateGuildInviteUser(invitation: Invitation) {
    // An invitation without a guild id has no key and is dropped; a second one from the same guild
    // replaces the first.
    if (invitation.guild_id) this.invitations.set(invitation.guild_id, structuredClone(invitation));
  }
  /** Drops a guild's invitation. */
  deleteDataList(guildId: number): boolean {
    const wasInvited = this.invitations.delete(guildId);
    if (wasInvited) GameCore.emit(GameCore.NOTIFY_UPDATEPRIVATEMESSAGE);
    return wasInvited;
  }
  get inviteDataList(): Invitation[] {
    return [...this.invitations.values()];
  }

  updateGuildInfo(info: gamedef.GuildInfo | undefined) {
    if (!info?.guild_id) return;
    // Stored before the event, which carries only the id, so that a listener can look the guild up
    // with `getGuildInfo`.
    this.otherGuilds.set(info.guild_id, structuredClone(info));
    GameCore.emit(GameCore.NOTIFY_GUILD_INFO, info.guild_id);
  }
  getGuildInfo(guildId: number): gamedef.GuildInfo | undefined {
    return this.otherGuilds.get(guildId);
  }
  /**
   * Only for a guild that is already held, and without an event.
   */
  updateGuildActive(guildId: number, scores: gamedef.GuildInfo['week_activity_score']) {
    const guild = this.otherGuilds.get(guildId);
    if (guild) guild.week_activity_score = { ...scores };
  }

  updateRecommentData(guilds: gamedef.GuildInfo[]) {
    this.recommentData = { lastReqTime: GameCore.serverTimeStamp, data: structuredClone(guilds) };
  }
  get recommentIsDirty(): boolean {
    const age = GameCore.serverTimeStamp - this.recommentData.lastReqTime;
    // With an interval of 30, a list from second 1000 is still good at 1030 and outdated at 1031.
    return age > (GuildDataMgr.globalData?.RecommendInterval ?? 0);
  }

  // Other players

  /** Whether to ask for a player's guild now: never while an answer is awaited or still fresh. A yes counts as asked. */
  reqCheckTimeGuildUserInfo(userId: number): boolean {
    const held = this.memberships.get(userId);
    // An answer from second 1000 blocks up to and including 1060; at 1061 the next ask is allowed.
    if (held && GameCore.serverTimeStamp <= held.nextTime) return false;
    // The old answer is kept so that it can be shown meanwhile. The infinite time ends only with
    // `updateUserGuildInfo`, `forgetGuildUserAsk` or a removal of the entry, so a caller who gets
    // a yes must send the request or report its failure.
    this.memberships.set(userId, { info: held?.info, nextTime: Number.POSITIVE_INFINITY });
    return true;
  }
  /** The ask has come to nothing: it was refused, or never went out. */
  forgetGuildUserAsk(userId: number) {
    const held = this.memberships.get(userId);
    // Lets the next check pass at once, while an older answer stays readable.
    if (held) held.nextTime = 0;
  }
  updateUserGuildInfo(answer: cmsg.CRespGuildUserGuildInfo) {
    const nextTime = GameCore.serverTimeStamp + MEMBERSHIP_KEEPS;
    this.memberships.set(answer.user_id, { info: structuredClone(answer), nextTime });
    GameCore.emit(GameCore.NOTIFY_USERGUILD_INFO);
  }
  /**
   * Gives the last answer however old it is, and `undefined` if none has come; freshness is the
   * matter of `reqCheckTimeGuildUserInfo`.
   */
  getUserGuildInfo(userId: number): cmsg.CRespGuildUserGuildInfo | undefined {
    return this.memberships.get(userId)?.info;
  }

  updateRecommentUserData({ user_infos, next_recommend_time }: cmsg.CRespGuildRecommendRecruit) {
    this.recommentUserData = { nextReqTime: next_recommend_time, data: structuredClone(user_infos) };
    GameCore.emit(GameCore.NOTIFY_GUILD_MEMBER_INFO, GuildMemberViewType.RECOMMON, true);
  }
  get recommendRecruitList(): cmsg.CRespGuildRecommendRecruit_UserInfo[] {
    return this.recommentUserData.data;
  }
  get recommentUserIsDirty(): boolean {
    // After `clear` the time is 0, so the list counts as outdated and can be asked for again.
    return GameCore.serverTimeStamp > this.recommentUserData.nextReqTime;
  }
}
