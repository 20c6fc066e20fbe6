import { cmsg, gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { JsonUtil } from '../config/jsonUtil.ts';
import { addTo, countUp, indexBy } from '../config/maps.ts';
import type { ChatChannelConf, ChatMsgTypeConf } from '../config/sheets/user.ts';
import { chatLine, isMine } from './chatLine.ts';
import { ChatList } from './chatList.ts';
import { SocialViewType } from './friendData.ts';
import { UserLists } from './userLists.ts';

type Channel = gameconf.ChatChannelType;
type Invitation = cmsg.CNotifyTeamInvite | cmsg.CNotifyTableInvite | cmsg.CNotifyGuildInvite;

const { ChatChannelNone, ChatChannelPrivate, ChatChannelSystem } = gameconf.ChatChannelType;
const { ChatMsgSpeaker, ChatMsgLittleSpeaker, ChatMsgVipUserOnline, ChatMsgGuildInvite } = gameconf.ChatMsgType;

/** How many messages of all channels are kept, and shown at most. */
export const MAX_CHAT_COUNT = 100;
const MAX_CHAT_CHANNEL_COUNT = 50;
/** Seconds between two messages on a channel that has no row. */
const DEFAULT_INTERVAL = 1;

const emitUnread = (peerId: number, friendSide: boolean) =>
  GameCore.emitWarning(
    friendSide ? UserDataWarningType.privatemessage : UserDataWarningType.privateOthermessage,
    peerId,
  );

/** The other players whom the player knows (see `UserLists`), and the chat with them. */
export class SocialDataMgr extends UserLists {
  static readonly ConfName = 'user';
  static channelConfig = new Map<Channel, ChatChannelConf>();
  static channelMsgTypeConfig = new Map<gameconf.ChatMsgType, ChatMsgTypeConf>();
  private static single: SocialDataMgr | undefined;

  static get instance(): SocialDataMgr {
    SocialDataMgr.single ??= new SocialDataMgr();
    return SocialDataMgr.single;
  }

  static Init() {
    SocialDataMgr.channelConfig = indexBy(JsonUtil.rows('user', 'ChatChannelConf'), 'ChatChannel');
    SocialDataMgr.channelMsgTypeConfig = indexBy(JsonUtil.rows('user', 'ChatMsgTypeConf'), 'MsgType');
  }
  static getConfig(channel: Channel): ChatChannelConf | undefined {
    return SocialDataMgr.channelConfig.get(channel);
  }
  static getInviteConfig(type: gameconf.ChatMsgType): ChatMsgTypeConf | undefined {
    return SocialDataMgr.channelMsgTypeConfig.get(type);
  }

  /** The server's second that must be over before the player speaks on a channel again. */
  readonly sendInterval = new Map<Channel, number>();
  /** Whom the player has asked to talk to while the desktop's chat was hidden, or 0. */
  wantedPeer = 0;
  private chatData = new ChatList(MAX_CHAT_COUNT);
  private readonly chatChannelData = new Map<Channel, ChatList>();
  private readonly privateChatData = new Map<number, gamedef.ChatMessage[]>();
  /** By peer. They count on the side on which the peer stands now: friends or others. */
  private readonly unreadCounts = new Map<number, number>();
  /** Those whom the player doesn't want to hear in this battle. */
  private readonly gameShildChatId = new Set<number>();

  override clear() {
    super.clear();
    this.sendInterval.clear();
    this.wantedPeer = 0;
    this.chatData = new ChatList(MAX_CHAT_COUNT);
    this.chatChannelData.clear();
    this.privateChatData.clear();
    this.unreadCounts.clear();
    this.clearShildId();
  }

  // Messages that arrive

  addChatMsg({ chat_message }: cmsg.CNotifyChatMessage) {
    if (!chat_message) return;
    const message = structuredClone(chat_message);
    const { channel, sender } = message;
    if (channel !== ChatChannelSystem) {
      const interval = SocialDataMgr.getConfig(channel)?.Interval ?? DEFAULT_INTERVAL;
      if (isMine(message)) this.sendInterval.set(channel, GameCore.serverTimeStamp + interval);
      if (GameCore.isInGame && sender && this.isShildId(sender.user_id)) return;
    }
    let peerId = 0;
    if (channel === ChatChannelPrivate) peerId = this.addPrivate(message);
    else if (channel !== ChatChannelNone) this.addToChannel(message);
    this.chatData.add(message);
    GameCore.emit(GameCore.CHAT_MSG, channel, peerId);
  }

  private addToChannel(message: gamedef.ChatMessage) {
    const list = this.chatChannelData.get(message.channel) ?? new ChatList(MAX_CHAT_CHANNEL_COUNT);
    this.chatChannelData.set(message.channel, list);
    list.add(message);
  }

  /** Gives the peer's id. */
  private addPrivate(message: gamedef.ChatMessage): number {
    const peerId = (isMine(message) ? message.receiver : message.sender)?.user_id ?? 0;
    addTo(this.privateChatData, peerId, message);
    if (!isMine(message)) {
      if (!this.isFriend(peerId)) this.updateSocialDataByID(peerId, undefined, undefined, SocialViewType.Stranger);
      countUp(this.unreadCounts, peerId);
      emitUnread(peerId, this.isFriend(peerId));
    }
    GameCore.emit(GameCore.UPDATESELECCHATTITEM, peerId);
    return peerId;
  }

  addTrumpetMsg(notify: cmsg.CNotifyChatMessage) {
    const type = notify.chat_message?.msg_type;
    if (type === ChatMsgSpeaker || type === ChatMsgLittleSpeaker) GameCore.emit(GameCore.TRUMPET_MSG, notify);
  }

  addMarqueeMsg(notify: cmsg.CNotifyChatMessage) {
    const { is_marquee, msg_type } = notify.chat_message ?? {};
    if (is_marquee || msg_type === ChatMsgVipUserOnline || msg_type === ChatMsgSpeaker)
      GameCore.emit(GameCore.UPDATEMARQUEE, notify);
  }

  /** An invitation as a private message of the inviter. */
  getInviteChatMag(invite: Invitation): cmsg.CNotifyChatMessage {
    const envelope = {
      channel: ChatChannelPrivate,
      send_time: GameCore.serverTimeStamp,
      receiver: { user_id: GameCore.myUserData?.userId },
    };
    if (invite.$type !== 'cmsg.CNotifyGuildInvite') {
      const sender = this.getInviteInfo(invite.inviter_info);
      // The invitation has the fields of the parameter: its mode, and its team or table.
      return cmsg.CNotifyChatMessage.create({ chat_message: { ...envelope, sender, param: invite } });
    }
    const data = invite.invite_data;
    const guild = { id: data?.guild_id, level: data?.guild_level, name: data?.guild_name };
    return cmsg.CNotifyChatMessage.create({
      chat_message: { ...envelope, msg_type: ChatMsgGuildInvite, sender: this.getInviteInfo(data), param: { guild } },
    });
  }
  getInviteInfo(inviter: Partial<Omit<gamedef.ChatMessage_User, '$type'>> | undefined): gamedef.ChatMessage_User {
    return gamedef.ChatMessage_User.create(inviter);
  }

  // Reading

  /** All that is kept of a channel, or of all of them for 0. */
  getChatDatas(channel = ChatChannelNone): gamedef.ChatMessage[] {
    return this.listOf(channel)?.takeAll() ?? [];
  }
  /** What has come since the channel was last read. */
  getChatDataNeedRenderer(channel: Channel): gamedef.ChatMessage[] {
    return this.listOf(channel)?.takeNew() ?? [];
  }
  private listOf(channel: Channel): ChatList | undefined {
    return channel === ChatChannelNone ? this.chatData : this.chatChannelData.get(channel);
  }
  generateChatString(message: gamedef.ChatMessage): string {
    return chatLine(message);
  }

  // Private chats

  getPrivateChatData(peerId: number): readonly gamedef.ChatMessage[] {
    return this.privateChatData.get(peerId) ?? [];
  }
  /** Sends a text, which is kept when the server echoes it; false if it may not go out. */
  addPrivateChatData(peerId: number, text: string): boolean {
    return WebSocketMgr.instance.ReqSendChatMsg(ChatChannelPrivate, text, peerId);
  }
  removePrivateChatData(peerId: number) {
    this.privateChatData.get(peerId)?.splice(0);
    this.clearUnRead(peerId);
  }
  hasNewMessage(friendSide: boolean): boolean {
    return [...this.unreadCounts.keys()].some((peerId) => this.isFriend(peerId) === friendSide);
  }
  getUnReadPrivateNum(peerId: number, friendSide: boolean): number {
    return this.isFriend(peerId) === friendSide ? (this.unreadCounts.get(peerId) ?? 0) : 0;
  }
  override clearUnRead(peerId: number) {
    this.unreadCounts.delete(peerId);
    emitUnread(peerId, this.isFriend(peerId));
  }
  protected override onFriendshipChanged(peerId: number) {
    if (this.unreadCounts.has(peerId)) for (const friendSide of [true, false]) emitUnread(peerId, friendSide);
  }

  // Speaking

  isCanLevel(channel: Channel): boolean {
    return (GameCore.myUserData?.level ?? 0) >= (SocialDataMgr.getConfig(channel)?.Level ?? 0);
  }
  /** Tells the player if his level is too low; of the waiting time the sender tells. */
  isCanSend(channel: Channel): boolean {
    if (this.isCanLevel(channel)) return GameCore.serverTimeStamp > (this.sendInterval.get(channel) ?? 0);
    GameCore.addActionInfo(words_ch.SocialDataMgr2);
    return false;
  }

  // Not listening in a battle

  updateShildID(userId: number, isShielded: boolean) {
    if (isShielded) this.gameShildChatId.add(userId);
    else this.gameShildChatId.delete(userId);
  }
  isShildId(userId: number): boolean {
    return this.gameShildChatId.has(userId);
  }
  clearShildId() {
    this.gameShildChatId.clear();
  }
}
