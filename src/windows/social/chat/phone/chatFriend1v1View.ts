/*
 * Lists friends or strangers and shows the private talk with the selected one. A call of show sets
 * the kind and the wanted user; listPeers then rebuilds the list and picks a peer, and select goes
 * on to showTalk, which fills the rows and clears the unread count. Events either lead back to
 * listPeers or touch a single row. The wanted user id and the selected entry are held apart, so
 * that the wish survives while its user isn't in the list.
 */
import { Component } from '#engine';
import { ProtoBufId } from '#proto';
import { ChatMobieWinType, hasDetails, type SocialData, SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { createMessageRow } from '../chatPrivateItem.ts';
import type { MessageRows } from '../messageRows.ts';
import { FriendChatItem } from './friendChatItem.ts';

type Kind = ChatMobieWinType.Friend | ChatMobieWinType.Stranger;

export const PRIVATE_ROW = 650;
/** More than these nobody reads back, and each costs room. */
const MOST_ROWS = 200;
/**
 * Added to the server's time, so it counts in the same unit.
 */
const ASK_AGAIN_SECONDS = 5;

/** Friends or other players, and the talk with one of them. The node emits "selected" when that may be another one. */
export class ChatFriend1v1View extends Component {
  ctrlFriendChat!: ListViewCtrl;
  rows!: MessageRows;

  /**
   * Decides through `list` which part of the store is read, and which text an empty talk shows.
   */
  private type: Kind = ChatMobieWinType.Friend;
  /** Whom the player wants to talk to, also while he isn't listed. */
  private userId = 0;
  /**
   * An entry from the last list, compared by identity in addPeer and onClickPeer.
   */
  private selected: SocialData | undefined;
  /**
   * What the last listPeers found, against which later events tell who is new or gone.
   */
  private listed: readonly SocialData[] = [];

  override onLoad() {
    this.rows.maxCount = MOST_ROWS;
    this.rows.createRow = (message) => createMessageRow(message, PRIVATE_ROW);
  }
  override onEnable() {
    const { privatemessage, privateOthermessage } = UserDataWarningType;
    // Both kinds are heard whichever is shown; onUnread sorts out those who have no row and aren't
    // in the present list.
    for (const category of [privatemessage, privateOthermessage]) GameCore.onWarning(category, this.onUnread, this);
    GameCore.on(GameCore.NOTIFY_UPDATESTRANSLIST, this.onStrangerInfo, this);
    GameCore.on(GameCore.NOTIFY_UPDATESOCIALLIST, this.onFriendsChanged, this);
    GameCore.on(GameCore.NOTIFY_UPADTEBLACKLIST, this.onFriendsChanged, this);
    // After a reconnect the friends come anew.
    GameCore.onDataRestored(this.listPeers, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.listPeers, this);
  }
  override onDisable() {
    GameCore.removeAll(this);
    // The listeners stand in two places, and each has to be cleared by itself.
    WebSocketMgr.instance.removeAll(this);
  }

  /** Without a user the first one is selected. */
  show(userId: number, type: Kind) {
    this.type = type;
    this.userId = userId;
    this.node.active = true;
    this.listPeers();
  }
  hide() {
    this.node.active = false;
    // With nobody selected, updateView ignores messages that come while the view is hidden, so
    // they aren't marked as read.
    this.selected = undefined;
  }
  getSelectData(): SocialData | undefined {
    return this.selected;
  }

  /** A private message has come, or gone out. */
  updateView(userId: number) {
    // Other talks are left alone here; their rows get the unread number through onUnread.
    if (userId === this.selected?.userId && this.isListed(userId)) this.showTalk();
  }

  // ---- who there is to talk to ----

  private get list(): SocialViewType {
    return this.type === ChatMobieWinType.Friend ? SocialViewType.Friend : SocialViewType.Stranger;
  }
  private get peers(): SocialData[] {
    return SocialDataMgr.instance.getSocialDataArr(this.list);
  }
  private isListed(userId: number): boolean {
    return SocialDataMgr.instance.hasSocialDataByID(userId, this.list);
  }

  private listPeers() {
    const { peers } = this;
    this.listed = peers;
    this.askForInfo(peers);
    this.ctrlFriendChat.removeAllItems();
    const wanted = peers.find(({ userId }) => userId === this.userId);
    // After a reconnect nobody takes a friend's place before all friends have come.
    const isAwaited = !!this.userId && !SocialDataMgr.instance.isFinshed;
    // If user 7 is wanted but not listed, nobody is selected until the friends are complete, and
    // then the first one. Without a wanted user the first is taken at once, and an empty list
    // gives undefined.
    this.select(wanted ?? (isAwaited ? undefined : peers[0]));
    // Follows select, because addPeer marks a row by comparing it with the selected entry.
    this.ctrlFriendChat.fillInSlices(peers, (peer) => this.addPeer(peer));
  }

  private addPeer(peer: SocialData) {
    const row = ViewUtil.createPrefabNode('prefabs/win/social/mobie/friendChatItem')?.component(FriendChatItem);
    if (!row) return;
    const { ctrlFriendChat } = this;
    row.setData(peer);
    row.isSelected = peer === this.selected;
    row.node.on('touchEnd', () => this.onClickPeer(peer), this);
    ctrlFriendChat.addItem(row.node, FriendChatItem);
    // At this moment the selected row is the lowest, so scrolling to the bottom brings it into
    // sight; the remaining rows are added below it.
    if (peer !== this.selected) return;
    ctrlFriendChat.resizeContent();
    ctrlFriendChat.scrollToBottom();
  }

  /** Strangers don't tell by themselves what they are doing. */
  private askForInfo(peers: readonly SocialData[]) {
    const social = SocialDataMgr.instance;
    const now = GameCore.serverTimeStamp;
    const asksAll = this.list === SocialViewType.Stranger && now > social.nextGetInfoDate;
    // If all were asked at 100, the next round is possible only after 105, however often the list
    // is rebuilt in between.
    if (asksAll) social.nextGetInfoDate = now + ASK_AGAIN_SECONDS;
    // A peer without details is asked for regardless of the pause, and also among friends.
    for (const peer of peers) if (asksAll || !hasDetails(peer)) WebSocketMgr.instance.ReqUserSimpleInfo(peer.userId);
  }

  /**
   * May find nothing, since the list is filled in slices and a peer's row may not be there yet.
   */
  private rowOf(userId: number): FriendChatItem | undefined {
    const rows = this.ctrlFriendChat.items.flatMap((node) => node.component(FriendChatItem) ?? []);
    return rows.find((row) => row.data?.userId === userId);
  }
  private onUnread(userId: number) {
    this.rowOf(userId)?.updateUnReadNum();
    // Somebody has written for the first time.
    if (this.isListed(userId) && !this.listed.some((peer) => peer.userId === userId)) this.listPeers();
  }
  private onFriendsChanged() {
    // Rebuilds only when somebody shown has left the list; otherwise the rows and the selection
    // stay as they are.
    if (this.listed.every(({ userId }) => this.isListed(userId))) return;
    this.listPeers();
  }
  private onStrangerInfo(_: SocialViewType, userId: number) {
    const row = this.rowOf(userId);
    // Draws the row again from the entry that it already holds.
    if (row?.data) row.setData(row.data);
  }

  private onClickPeer(peer: SocialData) {
    AudioMgr.inst.playClick();
    if (peer === this.selected) return;
    // Takes the mark from the old row and gives it to the new one, without rebuilding the list. On
    // the first opening there may be no old one.
    for (const old of [this.selected, peer]) {
      const row = old && this.rowOf(old.userId);
      if (row) row.isSelected = old === peer;
    }
    this.userId = peer.userId;
    this.select(peer);
  }

  // ---- the talk ----

  private select(peer: SocialData | undefined) {
    this.selected = peer;
    // Whoever comes later may stand above him.
    if (peer) this.userId = peer.userId;
    this.showTalk();
    // Also emitted when nobody or the same peer is selected, so a listener has to ask
    // getSelectData, which may return undefined.
    this.node.emit('selected');
  }

  private showTalk() {
    const { selected } = this;
    const social = SocialDataMgr.instance;
    const messages = (selected && social.getPrivateChatData(selected.userId)) ?? [];
    this.showEmptyMark(!messages.length);
    // The user id is the topic, so another peer makes the rows begin anew, while a new message of
    // the same one is only appended.
    this.rows.show(selected?.userId, messages);
    // What is shown counts as read, also a message that arrives while its talk is open.
    if (selected) social.clearUnRead(selected.userId);
  }

  private showEmptyMark(isEmpty: boolean) {
    const text = this.type === ChatMobieWinType.Friend ? words_ch.ChatFriend1v1View : words_ch.ChatPubilcView1;
    ViewUtil.markEmpty(this.rows.node, isEmpty, text);
  }
}
