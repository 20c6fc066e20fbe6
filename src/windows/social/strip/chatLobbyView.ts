/*
 * Shows the chat messages that the social data holds, with a greeting in their place while there
 * are none. Each message event makes updateView read the whole list again and hand it to the rows,
 * which call back into createLine for a new line. It listens only while enabled, and reads once on
 * enabling to catch up.
 */
import { Component, type Node } from '#engine';
import { gamedef } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { askForPasswords } from '#src/ui/display/joining.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { MessageRows } from '../chat/messageRows.ts';
import { ChatLobbytem } from './chatLobbytem.ts';

/** What was said last on any channel, at the lower edge of a phone's lobby. */
export class ChatLobbyView extends Component {
  rows!: MessageRows;

  override onLoad() {
    // Has to be set before the first updateView, which may already need a line for the greeting.
    this.rows.createRow = (message) => this.createLine(message);
    askForPasswords(this);
  }
  override onEnable() {
    GameCore.on(GameCore.CHAT_MSG, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    this.updateView();
  }
  override onDisable() {
    GameCore.removeAll(this);
  }

  showChatWin() {
    WinMgr.showWin(WinMgr.CHAT, WinMgr.None);
  }

  /** The greeting stands there only until something has been said. */
  private updateView() {
    const messages = SocialDataMgr.instance.getChatDatas();
    const isEmpty = !messages.length;
    // The greeting is an empty message, so createLine makes its row in the same way as the others.
    this.rows.show(isEmpty, messages, isEmpty ? gamedef.ChatMessage.create() : undefined);
  }

  private createLine(message: gamedef.ChatMessage): Node | undefined {
    const line = ViewUtil.createPrefabNode('prefabs/win/social/mobie/chatLobbyItem')?.component(ChatLobbytem);
    if (!line) return undefined;
    // The width comes before the text, so that the text wraps correctly as soon as it is set.
    line.setWidth(this.rows.ctrl.scrollView.node.width);
    line.data = message;
    return line.node;
  }
}
