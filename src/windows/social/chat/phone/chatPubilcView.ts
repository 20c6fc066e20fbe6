/*
 * Shows the messages of one channel and counts those of others that the player hasn't seen. The
 * rows return what is new at each updateView; it is added to the count while the newest row is out
 * of sight. Reaching the end of the list sets the count back to zero and hides the hint.
 */
import { Component, type Label, type Node } from '#engine';
import { gameconf, gamedef } from '#proto';
import { isMine } from '#src/data/social/chatLine.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ChatLobbytem } from '../../strip/chatLobbytem.ts';
import { createMessageRow } from '../chatPrivateItem.ts';
import type { MessageRows } from '../messageRows.ts';

/** What is said on a channel. */
export class ChatPubilcView extends Component {
  rows!: MessageRows;
  /** Leads to what the player hasn't seen yet. */
  noTipsMessage!: Node;
  lbUnRead!: Label;

  private channel: gameconf.ChatChannelType = gameconf.ChatChannelType.ChatChannelNone;
  private unRead = 0;

  override onLoad() {
    // Has to be in place before the first show, or the rows would stay empty.
    this.rows.createRow = (message) => this.createRow(message);
    this.rows.ctrl.scrollView.node.on('scroll-ended', this.onScrollEnded, this);
  }

  show(channel: gameconf.ChatChannelType) {
    this.channel = channel;
    this.node.active = true;
    this.updateView();
    this.setUnRead(0);
  }
  hide() {
    this.node.active = false;
  }

  updateView() {
    const { channel, rows } = this;
    const messages = SocialDataMgr.instance.getChatDatas(channel);
    this.showEmptyMark(!messages.length);
    // The greeting is used only when the rows begin anew, and in that case nothing is returned as
    // new.
    const news = rows.show(channel, messages, gamedef.ChatMessage.create({ channel }));
    // Asked after show, which keeps a list at its end there, so new rows count as seen.
    const isSeen = rows.isAtEnd;
    // With 2 unread and 3 new messages, one of them the player's own, the count becomes 4.
    this.setUnRead(isSeen ? 0 : this.unRead + news.filter((message) => !isMine(message)).length);
  }

  onScrollBottom() {
    this.rows.scrollToEnd();
  }

  private onScrollEnded() {
    // Scrolling that ends higher up leaves the count as it is.
    if (this.rows.isAtEnd) this.setUnRead(0);
  }
  private setUnRead(count: number) {
    this.unRead = count;
    this.noTipsMessage.active = count > 0;
    this.lbUnRead.text = count + words_ch.ChatPubilcView;
  }

  private showEmptyMark(isEmpty: boolean) {
    const isSystem = this.channel === gameconf.ChatChannelType.ChatChannelSystem;
    ViewUtil.markEmpty(this.rows.node, isEmpty, isSystem ? words_ch.ChatPubilcView1 : words_ch.ChatPubilcView2);
  }

  /** What nobody has said is the greeting of the channel. */
  private createRow(message: gamedef.ChatMessage): Node | undefined {
    // The greeting made in updateView carries only its channel and so fails all three tests.
    if (message.msg || message.param || message.sender) return createMessageRow(message);
    const greeting = ViewUtil.createPrefabNode('prefabs/win/social/mobie/chatLobbyItem')?.component(ChatLobbytem);
    if (!greeting) return undefined;
    greeting.setWidth(this.rows.ctrl.scrollView.node.width);
    greeting.data = message;
    return greeting.node;
  }
}
