/*
 * Shows the private talk with the selected player and sends what is written to him. Choosing a
 * partner, enabling the node and any chat message all lead to initChatView, which points the input
 * line at the partner, fills the rows and clears the unread count if the end is in view.
 */
import { Component, type EditBox } from '#engine';
import { gameconf } from '#proto';
import type { UserEntry } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { createMessageRow } from '../../chat/chatPrivateItem.ts';
import type { MessageRows } from '../../chat/messageRows.ts';
import { WrittenLine } from '../../chat/writtenLine.ts';

/** The talk with one player. */
export class ChatContentCtrl extends Component {
  ctrlChat!: MessageRows;
  editMessage!: EditBox;

  private selectData: UserEntry | undefined;
  private line!: WrittenLine;

  override onLoad() {
    this.line = this.editMessage.node.addComponent(WrittenLine);
    this.ctrlChat.createRow = (message) => createMessageRow(message);
    // Scrolling down to the newest line counts as reading, just as opening the talk there does.
    this.ctrlChat.ctrl.scrollView.node.on('scroll-ended', this.clearUnRead, this);
    this.editMessage.node.on('entered', this.onSendMessage, this);
    const channel = SocialDataMgr.getConfig(gameconf.ChatChannelType.ChatChannelPrivate);
    if (channel) this.editMessage.maxLength = channel.MaxMessageLen;
  }
  override onEnable() {
    GameCore.on(GameCore.CHAT_MSG, this.initChatView, this);
    this.initChatView();
  }
  override onDisable() {
    GameCore.removeAll(this);
  }

  setSelectData(partner: UserEntry | undefined) {
    this.selectData = partner;
    this.initChatView();
  }

  onSendMessage() {
    const text = this.editMessage.text.trim();
    if (!this.selectData || !text) return;
    // The box is emptied at once when the line goes out, and WrittenLine puts the text back if it
    // is refused. If nothing was sent, the text stays.
    if (SocialDataMgr.instance.addPrivateChatData(this.selectData.userId, text)) this.line.takeLine();
  }

  private initChatView() {
    // Lines that arrive while the talk is hidden stay unread; onEnable catches up.
    if (!this.selectData || !this.node.activeInTree) return;
    const { userId } = this.selectData;
    this.line.turnTo(gameconf.ChatChannelType.ChatChannelPrivate, userId);
    const messages = SocialDataMgr.instance.getPrivateChatData(userId);
    ViewUtil.markEmpty(this.ctrlChat.node, !messages.length, words_ch.ChatPubilcView2);
    this.ctrlChat.show(userId, messages);
    this.clearUnRead();
  }
  private clearUnRead() {
    if (this.selectData && this.ctrlChat.isAtEnd) SocialDataMgr.instance.clearUnRead(this.selectData.userId);
  }
}
