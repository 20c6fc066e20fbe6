/*
 * Shows one chat channel at a time: a box chooses the channel, tabs choose the private partner,
 * and an edit box sends to them. Whatever changes, be it a message, a partner or a channel, ends
 * in updateInput and updateChat, which read the selected channel and partner afresh, so these two
 * must be set before. The listeners of GameCore live only while the view is enabled; catchUp makes
 * up for the time between. The text in the input is guarded throughout: while there is some,
 * neither a rebuilt box nor an incoming message may change whom it is meant for.
 */
import { Component, type EditBox, type Node } from '#engine';
import { gameconf, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { askForPasswords } from '#src/ui/display/joining.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { MessageRows } from '../messageRows.ts';
import { WrittenLine } from '../writtenLine.ts';
import { ChatItemPC } from './chatItemPC.ts';
import type { PrivatePartners } from './privatePartners.ts';

/**
 * ALL is also what the fallbacks `|| WORLD` below replace, which works only as long as its value
 * is zero.
 */
const {
  ChatChannelNone: ALL,
  ChatChannelWorld: WORLD,
  ChatChannelPrivate: PRIVATE,
  ChatChannelTable: ROOM,
  ChatChannelTeam: TEAM,
  ChatChannelSystem: SYSTEM,
} = gameconf.ChatChannelType;

/**
 * A channel without a word of its own gets an empty label instead of "undefined".
 */
const nameOf = (channel: gameconf.ChatChannelType) => findWord(`channel_${channel}`) ?? '';

/**
 * Without the prefab or its component the result is undefined, and MessageRows leaves that message
 * out.
 */
function createLine(message: gamedef.ChatMessage): Node | undefined {
  const line = ViewUtil.createPrefabNode('prefabs/win/social/pc/chatItemPC')?.component(ChatItemPC);
  if (line) line.data = message;
  return line?.node;
}

/** The chat that stays on a desktop's screen: one channel at a time. */
export class ChatViewPC extends Component {
  rows!: MessageRows;
  partners!: PrivatePartners;
  chatInput!: EditBox;
  channelBox!: ComboBox;
  sendBtn!: CommonBtn;
  /** Covers the input where nobody may speak. */
  disableEdit!: Node;
  arrowNode!: Node;
  /** The backdrop, as high as the panel. */
  contentBg!: Node;
  /**
   * Must rise from first to last, since updateListHeight turns the arrow at the last entry.
   */
  targetHeight = [160, 330, 680];

  private line!: WrittenLine;
  /** The channels in the box. */
  private offered = '';
  private _currentHeightIndex = 0;
  private _selectedChannel: gameconf.ChatChannelType = ALL;

  override onLoad() {
    // Comes first, because updateInput needs it, and any selection event raised by initChannelBox
    // below would run that.
    this.line = this.chatInput.node.addComponent(WrittenLine);
    // Must be set before the first show, as the default of MessageRows makes no rows at all.
    this.rows.createRow = createLine;
    this.channelBox.node.on('selectedChanged', this.onBoxSelected, this);
    this.partners.node.on('changed', this.onPartnerChosen, this);
    this.chatInput.node.on('entered', this.sendMsg, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.updateStransInfo, this);
    askForPasswords(this);
    this.updateListHeight();
    this.initChannelBox();
  }

  // ---- while it is shown ----

  override onEnable() {
    GameCore.on(GameCore.CHAT_MSG, this.onChatMsg, this);
    GameCore.on(GameCore.NOTIFY_UPDATESTRANSLIST, this.updateStransInfo, this);
    GameCore.on(GameCore.NOTIFY_PC_SOCIALLIST, this.updateStransInfo, this);
    GameCore.on(GameCore.UPDATESELECCHATTITEM, this.privateChat, this);
    GameCore.on(GameCore.UPDATE_CHATPC, this.initChannelBox, this);
    GameCore.on(GameCore.UPDATE_TEAM_DATA, this.initChannelBox, this);
    GameCore.onDataRestored(this.catchUp, this);
    this.catchUp();
  }
  override onDisable() {
    GameCore.removeAll(this);
  }

  /** What has happened while it was hidden, or while the connection was lost. */
  private catchUp() {
    // The partners come first, since both the input and the messages below depend on who the
    // partner is.
    this.partners.refresh();
    // The lists are compared as joined text. An unchanged one must not rebuild the box, which with
    // an empty input would throw the player back to the preferred channel.
    if (String(this.channels) !== this.offered) this.initChannelBox();
    this.updateInput();
    this.updateChat();
    // A wish to talk to somebody may have been left in the store; zero means nobody. It comes
    // last, so that it wins over the channel chosen above.
    const asked = SocialDataMgr.instance.wantedPeer;
    if (asked) this.privateChat(asked, true);
  }

  // ---- channels ----

  /** From the lowest up. */
  private get channels(): gameconf.ChatChannelType[] {
    const hasRoom = GameCore.isInGame || !!TableDataMgr.instance.tableInfo;
    const hasTeam = UserDataMgr.teamData.isInAnyTeam;
    // At a table but without a team this gives SYSTEM, PRIVATE, ROOM, WORLD, ALL.
    return [SYSTEM, PRIVATE, ...(hasRoom ? [ROOM] : []), ...(hasTeam ? [TEAM] : []), WORLD, ALL];
  }
  private initChannelBox() {
    const { channels } = this;
    // Kept for catchUp, which rebuilds the box only when the channels differ from these.
    this.offered = String(channels);
    const options = channels.map((value) => ({ value, label: nameOf(value) }));
    // What the player is writing stays, and stays with those whom it is meant for.
    const isWriting = !this.chatInput.isEmpty && channels.includes(this._selectedChannel);
    // The team goes before the room: with both the box turns to TEAM, with a room alone to ROOM,
    // with neither to ALL.
    const preferred = [TEAM, ROOM].find((channel) => channels.includes(channel)) ?? ALL;
    this.channelBox.init('', options, isWriting ? this._selectedChannel : preferred);
  }

  private onBoxSelected(channel: gameconf.ChatChannelType) {
    // Must be read before the next line overwrites the old channel.
    const isNew = channel !== this._selectedChannel;
    this._selectedChannel = channel;
    // A partner has to be there before updateInput, which blocks sending in private without one.
    if (isNew && channel === PRIVATE) this.partners.chooseFirst();
    this.updateInput();
    this.updateChat();
    // Choosing the same channel again leaves the focus where it is.
    if (isNew && this.partners.privateChatData && channel === PRIVATE) this.chatInput.focus();
  }

  private updateInput() {
    const { _selectedChannel: channel, chatInput } = this;
    const isSystem = channel === SYSTEM;
    const isPrivate = channel === PRIVATE;
    const peer = isPrivate ? this.partners.privateChatData?.userId : undefined;
    this.line.turnTo(channel, peer);
    this.disableEdit.active = isSystem;
    this.partners.node.active = isPrivate;
    // Nobody writes to the system, and a private line needs a partner. sendMsg tests this same
    // flag, so the enter key is blocked together with the button.
    this.sendBtn.interactable = !isSystem && !(isPrivate && !peer);
    chatInput.placeholder.text = isSystem
      ? StringUtils.Format(words_ch.chat_prompt_disable, nameOf(SYSTEM))
      : words_ch.chat_prompt_enable;
    // What is written on ALL goes to WORLD, so WORLD's limit holds there. Without a config the
    // present limit stays.
    chatInput.maxLength = SocialDataMgr.getConfig(channel || WORLD)?.MaxMessageLen ?? chatInput.maxLength;
  }

  // ---- messages ----

  private onChatMsg(channel: gameconf.ChatChannelType) {
    // ALL is refreshed by a message on whichever channel.
    if (this._selectedChannel === ALL || this._selectedChannel === channel) this.updateChat();
  }

  private updateChat() {
    const { _selectedChannel: channel } = this;
    const social = SocialDataMgr.instance;
    const peer = channel === PRIVATE ? this.partners.privateChatData?.userId : undefined;
    const messages = peer ? social.getPrivateChatData(peer) : social.getChatDatas(channel);
    // A message with nothing but its channel stands in for an empty conversation. MessageRows uses
    // it only when it begins anew, so it stays above the first real message that follows.
    const notice = messages?.length ? undefined : gamedef.ChatMessage.create({ channel });
    // The topic is a string so that it compares by value: channel 2 with partner 57 gives "2 57",
    // and without a partner "2 undefined". Another partner thus makes the rows begin anew, even on
    // the same channel.
    this.rows.show(`${channel} ${peer}`, messages ?? [], notice);
  }

  sendMsg() {
    const text = this.chatInput.text.trim();
    // A line of blanks alone is empty after trimming and isn't sent.
    if (!text || !this.sendBtn.interactable) return;
    const channel = this._selectedChannel || WORLD;
    const peer = channel === PRIVATE ? this.partners.privateChatData?.userId : undefined;
    const isSent = peer
      ? SocialDataMgr.instance.addPrivateChatData(peer, text)
      : WebSocketMgr.instance.ReqSendChatMsg(channel, text);
    // A line that could not be sent is left in the input for another try.
    if (isSent) this.line.takeLine();
    this.scheduleOnce(() => this.chatInput.focus());
  }

  // ---- private talk ----

  /** Somebody has written, or been written to; with `switchToPrivate` the player has asked to talk to him. */
  private privateChat(userId: number, switchToPrivate = false) {
    const social = SocialDataMgr.instance;
    // Cleared before the lookup, so that somebody unknown to the store isn't asked for again at
    // each catchUp.
    if (switchToPrivate) social.wantedPeer = 0;
    const partner = social.getSocialData(userId);
    if (!partner) return;
    // What the player is writing is meant for whom he talks to.
    const turnsTo = switchToPrivate || this.chatInput.isEmpty;
    // The partner is set before the channel, so that chooseFirst finds one already and doesn't
    // pick another.
    this.partners.add(partner, turnsTo);
    if (!turnsTo) return;
    if (switchToPrivate) this.channelBox.selectedValue = PRIVATE;
    // On another channel the partner changes unseen: with an empty input on WORLD, an incoming
    // message puts its writer first among the tabs, but WORLD stays in view.
    if (this._selectedChannel !== PRIVATE) return;
    this.updateInput();
    this.updateChat();
    if (switchToPrivate) this.chatInput.focus();
  }
  private onPartnerChosen() {
    // PrivatePartners sets its partner before it emits, so both steps read the new one. After the
    // last tab is closed there is none, and sending is blocked.
    this.updateInput();
    this.updateChat();
    this.chatInput.focus();
  }
  private updateStransInfo() {
    this.partners.refresh();
    // The partner may be gone.
    this.updateInput();
    this.updateChat();
  }

  // ---- height ----

  resetListHeight() {
    // Goes round: 160, 330, 680 and back to 160.
    this._currentHeightIndex = (this._currentHeightIndex + 1) % this.targetHeight.length;
    this.updateListHeight();
  }
  private updateListHeight() {
    const { _currentHeightIndex: index, targetHeight } = this;
    // At the greatest height the next step shrinks the panel, so the arrow is turned over.
    this.arrowNode.scaleY = index === targetHeight.length - 1 ? -1 : 1;
    // Done inside change, which notes the position beforehand and restores it: a list at its end
    // is still there at the new height.
    this.rows.change(() => {
      this.contentBg.height = targetHeight[index];
      this.rows.ctrl.initViewRect();
    });
  }

  // ---- ways on ----

  showFriendWin() {
    WinMgr.showFriendWinPC();
  }
  onClickTrumpet() {
    // The friend list makes way for any window; the speaker's may already lie below it.
    if (WinMgr.isPopWin(WinMgr.FRIEND_WIN_PC)) WinMgr.closeWin();
    WinMgr.showTrumpetWinPC();
  }
}
