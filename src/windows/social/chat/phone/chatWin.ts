/*
 * Shows either the public channels or private talk, with one input box shared by both. show notes
 * the pane and the player asked for, and start reads them, so show has to come first. Changes of
 * tab or pane run through showPane, which swaps the views and ends in updateInput, where the box
 * is fitted to whoever is now addressed. A sent line stays in the box until the server's answer;
 * sentText remembers it, so that onSent can tell whether the box still holds the same words.
 */
import type { EditBox } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ChatMobieWinType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { SelectContrl } from '#src/ui/controls/selectContrl.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { askForPasswords } from '#src/ui/display/joining.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { WrittenLine } from '../writtenLine.ts';
import type { ChatFriend1v1View } from './chatFriend1v1View.ts';
import type { ChatPubilcView } from './chatPubilcView.ts';
import type { ChatTab } from './selectChatTabItem.ts';

const {
  ChatChannelNone: ALL,
  ChatChannelWorld: WORLD,
  ChatChannelPrivate: PRIVATE,
  ChatChannelTable: ROOM,
  ChatChannelTeam: TEAM,
  ChatChannelSystem: SYSTEM,
} = gameconf.ChatChannelType;
const { Channel, Friend, Stranger } = ChatMobieWinType;

/** By pane. */
const PANES: readonly ChatTab[] = [
  { type: UserDataWarningType.message, title: words_ch.FriendData },
  { type: UserDataWarningType.privatemessage, title: words_ch.FriendData1 },
  { type: UserDataWarningType.privateOthermessage, title: words_ch.FriendData2 },
];

/** A phone's chat: the channels, and private talk with friends and others. */
export class ChatWin extends BaseWindow {
  selectTab!: SelectContrl;
  tabChannelGroup!: TabGroup;
  chatPubilc!: ChatPubilcView;
  chat1v1View!: ChatFriend1v1View;
  editMessage!: EditBox;
  btnSend!: CommonBtn;

  override hideBanner = true;

  /**
   * Used here for turnTo, which empties the box when the addressee changes. This window does not
   * call takeLine, since its text stays in the box while the answer is awaited.
   */
  private line!: WrittenLine;
  private currentViewType = Channel;
  private userId = 0;
  /** What the player has sent, until the server has taken it. */
  private sentText = '';
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSENDCHATMESSAGE);

  /**
   * Draws nothing yet. The channel passed in is not read; initChannels decides which tab is open
   * at first.
   */
  override show(pane = Channel, _channel?: gameconf.ChatChannelType, userId = 0) {
    AudioMgr.inst.playUIOpen();
    this.currentViewType = pane;
    this.userId = userId;
  }

  override start() {
    this.line = this.editMessage.node.addComponent(WrittenLine);
    GameCore.on(GameCore.CHAT_MSG, this.onChatMsg, this);
    askForPasswords(this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSENDCHATMESSAGE, this.onSent, this);
    GameCore.onDataRestored(this.onRestored, this);
    this.chat1v1View.node.on('selected', this.updateInput, this);
    this.editMessage.node.on('entered', this.onSendMessage, this);
    this.tabChannelGroup.node.on('onTabChanged', this.showPane, this);

    // The pane's value doubles as the index into PANES, and the callback takes the index back as a
    // pane, so the order of PANES must follow the values of ChatMobieWinType.
    this.selectTab.createSelectItemByData(PANES);
    this.selectTab.selectItemByIdx(this.currentViewType);
    this.selectTab.registerToggleSelectCallBack((_: ChatTab, pane: ChatMobieWinType) => this.onPaneChosen(pane));
    this.initChannels();
  }

  private initChannels() {
    const hasRoom = GameCore.isInGame || !!TableDataMgr.instance.tableInfo;
    const hasTeam = UserDataMgr.teamData.isInAnyTeam;
    const channels = [ALL, WORLD, ...(hasRoom ? [ROOM] : []), ...(hasTeam ? [TEAM] : []), SYSTEM];
    const tabs = channels.map((value) => ({ value, label: words_ch[`channel_${value}` as 'channel_0'] }));
    // A team goes before a room, and a room before the tab for all. With both, the channels are
    // ALL, WORLD, ROOM, TEAM, SYSTEM and index 3 is chosen. The row is not rebuilt if the player
    // joins something later.
    this.tabChannelGroup.init(tabs, channels.indexOf(hasTeam ? TEAM : hasRoom ? ROOM : ALL), false);
  }

  // ---- panes ----

  private get channelIndex(): gameconf.ChatChannelType {
    return this.tabChannelGroup.selectedValue;
  }

  private onPaneChosen(pane: ChatMobieWinType) {
    if (pane === this.currentViewType) return;
    this.currentViewType = pane;
    this.showPane();
  }

  private showPane() {
    const { currentViewType: pane } = this;
    if (pane === Channel) {
      this.chat1v1View.hide();
      this.chatPubilc.show(this.channelIndex);
      this.tabChannelGroup.show();
    } else {
      this.chatPubilc.hide();
      this.tabChannelGroup.hide();
      this.chat1v1View.show(this.userId, pane === Friend ? Friend : Stranger);
    }
    // Comes last, because it asks the private view for its selected peer, which show may just have
    // changed.
    this.updateInput();
  }

  /** The friends come later, and look after themselves. */
  private onRestored() {
    if (this.currentViewType === Channel) this.showPane();
  }

  private updateInput() {
    const { editMessage } = this;
    const isChannel = this.currentViewType === Channel;
    const isSystem = isChannel && this.channelIndex === SYSTEM;
    const peer = isChannel ? undefined : this.chat1v1View.getSelectData();
    const canSpeak = isChannel ? !isSystem : !!peer;
    // All channels count as WORLD here, so a half-written line survives a change of channel tab
    // but not a turn to private talk. In private talk without a peer, turnTo keeps the words for
    // the last one.
    this.line.turnTo(isChannel ? WORLD : PRIVATE, peer?.userId);
    // The answer to the last line must not take the same words from somebody else.
    if (!editMessage.text) this.sentText = '';
    editMessage.enabled = canSpeak;
    this.btnSend.interactable = canSpeak;
    if (isSystem) editMessage.placeholder.text = StringUtils.Format(words_ch.chat_prompt_disable, words_ch.channel_6);
    else editMessage.placeholder.text = canSpeak ? words_ch.ChatWin3 : '';
    const channel = isChannel ? this.channelIndex || WORLD : PRIVATE;
    editMessage.maxLength = SocialDataMgr.getConfig(channel)?.MaxMessageLen ?? editMessage.maxLength;
  }

  // ---- talk ----

  private onChatMsg(channel: gameconf.ChatChannelType, userId: number) {
    if (channel === PRIVATE) {
      // While the channels are shown, a private line is not drawn here. A channel's line redraws
      // the tab for all or its own tab: one for ROOM changes nothing while WORLD is open.
      if (this.currentViewType !== Channel) this.chat1v1View.updateView(userId);
    } else if (this.currentViewType === Channel && (!this.channelIndex || this.channelIndex === channel))
      this.chatPubilc.updateView();
  }

  onSendMessage() {
    const text = this.editMessage.text.trim();
    if (!text) return;
    this.request.send(() => {
      const peer = this.chat1v1View.getSelectData();
      const isSent =
        this.currentViewType === Channel
          ? WebSocketMgr.instance.ReqSendChatMsg(this.channelIndex || WORLD, text)
          : !!peer && SocialDataMgr.instance.addPrivateChatData(peer.userId, text);
      // If nothing went out, this stays empty, and an answer that comes in later cannot clear the
      // box.
      this.sentText = isSent ? text : '';
    });
  }
  /** The speaker's window gets the same answer, and the player may have written on. */
  private onSent({ error_code }: cmsg.CRespSendChatMessage) {
    // Both sides are trimmed: ' 好 ' in the box matches the '好' that was sent. After a refusal the
    // box is left as it is.
    if (!error_code && this.sentText && this.editMessage.text.trim() === this.sentText) this.editMessage.text = '';
    this.sentText = '';
  }

  onClickTrumpet() {
    WinMgr.showTrumpetWinPC();
  }
}
