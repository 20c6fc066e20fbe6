import { type cmsg, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { ArgumentsOf } from '#src/shell/clientEvents.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { TableDataMgr } from '../tableDataMgr.ts';
import {
  AccpetUserData,
  BlackUserData,
  byPresence,
  isOffline,
  SocialData,
  SocialViewType,
  type UserEntry,
  type UserNews,
} from './friendData.ts';

type Status = gamedef.UserGameStatus;

const { FriendGroupType, UserGameStatus } = gamedef;
const { Friend, Recent, Stranger, StrangerRecommon, Nearby, All } = SocialViewType;

/** Whether that second has come; if not, the player may be told how long he has to wait. */
function isDue(second: number, toast: boolean): boolean {
  const wait = second - GameCore.serverTimeStamp;
  if (wait > 0 && toast) GameCore.addActionInfo(`${words_ch.SocialDataMgr}${wait}s`);
  return wait <= 0;
}

/** The half of `SocialDataMgr` that knows other players: friends, strangers, the blacklist and requests. */
export abstract class UserLists {
  /** The friends that follow a sign-in have all arrived. */
  isFinshed = false;
  /** The server's seconds from which these may be asked for again. */
  nextSearchTime = 0;
  nextRecommonTime = 0;
  nextGetInfoDate = 0;

  /** In the order in which a player is looked for. */
  private readonly lists = new Map(
    [Friend, Recent, Stranger, StrangerRecommon, Nearby].map((list) => [list, new Map<number, SocialData>()]),
  );
  private readonly blackMap = new Map<number, BlackUserData>();
  private readonly acceptMap = new Map<number, AccpetUserData>();
  private hasUnseenRequest = false;
  /** Those to whom the player has sent a request. */
  private readonly sendAddFriend = new Set<number>();

  /** A player has become a friend, or is none any more. */
  protected abstract onFriendshipChanged(userId: number): void;
  abstract clearUnRead(userId: number): void;

  clear() {
    this.isFinshed = false;
    this.hasUnseenRequest = false;
    for (const [list, entries] of this.lists) if (list !== StrangerRecommon) entries.clear();
    for (const held of [this.blackMap, this.acceptMap, this.sendAddFriend]) held.clear();
  }
  /** At a real log-out. Recommended players outlast a reconnect: the server makes the player wait for others. */
  forgetAccount() {
    this.clearStrangerMap();
    this.nextSearchTime = this.nextRecommonTime = this.nextGetInfoDate = 0;
  }

  // What the server tells

  notifyData({ datas, finish_mark }: cmsg.CNotifyFriendData | cmsg.CNotifyAddFriendData) {
    for (const { user_id, group_type, user_base_info: info } of datas) {
      switch (group_type) {
        case FriendGroupType.FRIEND_GROUP_TYPE_REQUEST:
          this.updateAcceptData(user_id, info, info?.user_status);
          this.hasUnseenRequest = true;
          GameCore.emitWarning(UserDataWarningType.friend);
          break;
        case FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST:
          this.updateBlackData(user_id, info, info?.user_status);
          // Without his row nobody could read what he wrote, and the red dot would stay lit.
          if (this.removeSocialData(user_id, Stranger)) this.clearUnRead(user_id);
          this.removeSocialData(user_id, StrangerRecommon);
          GameCore.emit(GameCore.NOTIFY_UPADTEBLACKLIST, All);
          break;
        case FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND:
          this.updateSocialDataByID(user_id, info, info?.user_status, Friend);
          if (this.hasSocialDataByID(user_id, Stranger)) this.removeSocialData(user_id, Stranger);
      }
    }
    if (finish_mark) this.isFinshed = true;
  }

  notifyUpdateData({ datas }: cmsg.CNotifyUpdateFriendUserInfo) {
    for (const { user_id, user_base_info: info } of datas) this.updateEntries(user_id, info, info?.user_status, All);
  }

  notifyUpdateGameStatusData({ datas }: cmsg.CNotifyUpdateFriendGameStatus) {
    for (const { user_id, user_status, last_offline_time } of datas)
      this.updateEntries(user_id, { last_offline_time }, user_status);
  }

  /** Changes a player wherever the server keeps him for us, and tells each of those lists. */
  private updateEntries(
    id: number,
    info: UserNews | undefined,
    status: Status | undefined,
    ...blackArgs: ArgumentsOf<'NOTIFY_UPADTEBLACKLIST'>
  ) {
    const update = <Name extends string>(entry: UserEntry | undefined, event: Name, ...args: ArgumentsOf<Name>) => {
      if (!entry) return;
      entry.updateInfo(info, status);
      GameCore.emit(event, ...args);
    };
    update(this.getSocialDataByType(id, Friend), GameCore.NOTIFY_UPDATESOCIALLIST);
    update(this.blackMap.get(id), GameCore.NOTIFY_UPADTEBLACKLIST, ...blackArgs);
    update(this.acceptMap.get(id), GameCore.NOTIFY_UPADTEACCEPTLIST);
  }

  updateStrangerInfo({ info, user_status }: cmsg.CRespUserSimpleInfo) {
    if (!info || !this.hasSocialDataByID(info.user_id, Stranger)) return;
    this.updateSocialDataByID(info.user_id, info, user_status, Stranger);
    GameCore.emit(GameCore.NOTIFY_UPDATESTRANSLIST, Stranger, info.user_id);
  }

  // The five lists

  /** Adds or changes an entry. About a stranger who is new, or who was away, the server has to be asked. */
  updateSocialDataByID(userId: number, info: UserNews | undefined, status: Status | undefined, list = Friend) {
    const entries = this.lists.get(list);
    if (!entries) return;
    const held = entries.get(userId);
    const entry = held ?? new SocialData(userId, list === Friend);
    entry.updateInfo(info, status);
    if (list === Stranger && !info && (!held || isOffline(held))) WebSocketMgr.instance.ReqUserSimpleInfo(userId);
    if (held) return;
    entries.set(userId, entry);
    if (list === Friend) this.onFriendshipChanged(userId);
  }
  removeSocialData(userId: number, list = Friend): SocialData | undefined {
    const entries = this.lists.get(list);
    const removed = entries && this.remove(entries, userId);
    if (removed?.isFriend) this.onFriendshipChanged(userId);
    return removed;
  }
  /** Takes over the players who were last met at tables. */
  updateRecordList() {
    for (const { user_info } of TableDataMgr.instance.recentlyUserInfo)
      if (user_info)
        this.updateSocialDataByID(user_info.user_id, user_info, UserGameStatus.USER_GAME_STATUS_OFFLINE, Recent);
  }
  /** Empties the list of recommended players. */
  clearStrangerMap() {
    this.lists.get(StrangerRecommon)?.clear();
  }

  getTypeMap(list: SocialViewType): ReadonlyMap<number, SocialData> | undefined {
    return this.lists.get(list);
  }
  /** The player's first entry in any of the five. */
  getSocialData(userId: number): SocialData | undefined {
    return [...this.lists.values()].find((entries) => entries.has(userId))?.get(userId);
  }
  getSocialDataByType(userId: number, list = Friend): SocialData | undefined {
    return this.lists.get(list)?.get(userId);
  }
  hasSocialDataByID(userId: number, list: SocialViewType): boolean {
    return !!this.getSocialDataByType(userId, list);
  }
  isFriend(userId: number): boolean {
    return this.hasSocialDataByID(userId, Friend);
  }
  hasRecentID(userId: number): boolean {
    return this.hasSocialDataByID(userId, Recent);
  }
  getSocialDataArr(list = Friend, sorted = true): SocialData[] {
    const entries = [...(this.lists.get(list)?.values() ?? [])];
    return sorted ? this.sortOnline(entries) : entries;
  }

  /** Sorts in place: free players, those in a game, then the others from the one seen last. */
  sortOnline<Entry extends UserEntry>(entries: Entry[]): Entry[] {
    return entries.sort(byPresence);
  }
  /** How many aren't offline; of a sorted list only the head needs counting. */
  getSocialOnlineFreeCount(entries: readonly UserEntry[], stopAtOffline = true): number {
    const first = entries.findIndex(isOffline);
    return stopAtOffline && first >= 0 ? first : entries.filter((entry) => !isOffline(entry)).length;
  }

  // The blacklist

  updateBlackData(userId: number, info: UserNews | undefined, status: Status | undefined) {
    const entry = this.blackMap.get(userId) ?? new BlackUserData(userId);
    entry.updateInfo(info, status);
    this.blackMap.set(userId, entry);
  }
  removeblack(userId: number): BlackUserData | undefined {
    return this.remove(this.blackMap, userId);
  }
  isBlackUser(userId: number): boolean {
    return this.blackMap.has(userId);
  }
  getBlackListDataArr(): BlackUserData[] {
    return this.sortOnline([...this.blackMap.values()]);
  }

  // Requests of others

  updateAcceptData(userId: number, info: UserNews | undefined, status: Status | undefined) {
    const entry = this.acceptMap.get(userId) ?? new AccpetUserData(userId);
    entry.updateInfo(info, status);
    this.acceptMap.set(userId, entry);
  }
  removeAccept(userId: number): AccpetUserData | undefined {
    return this.remove(this.acceptMap, userId);
  }
  getAcceptListDataArr(): AccpetUserData[] {
    return this.sortOnline([...this.acceptMap.values()]);
  }
  /** Whether a request has come since the player last looked. */
  get isAcceptFriend(): boolean {
    return this.hasUnseenRequest;
  }
  clearAcceptFriendFlag() {
    this.hasUnseenRequest = false;
  }

  // The player's own requests

  setAddedFriend(userId: number) {
    this.sendAddFriend.add(userId);
  }
  hasAdded(userId: number): boolean {
    return this.sendAddFriend.has(userId);
  }
  removeAddedFriend(userId: number) {
    this.sendAddFriend.delete(userId);
  }
  removeAddedAll() {
    this.sendAddFriend.clear();
  }
  isCanSearch(): boolean {
    return isDue(this.nextSearchTime, true);
  }
  isCanRecommon(toast = true): boolean {
    return isDue(this.nextRecommonTime, toast);
  }

  /** Who leaves a list may be sent a request again. */
  private remove<Entry>(entries: Map<number, Entry>, userId: number): Entry | undefined {
    const entry = entries.get(userId);
    entries.delete(userId);
    this.removeAddedFriend(userId);
    return entry;
  }
}
