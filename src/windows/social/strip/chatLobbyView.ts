import { Component } from '#engine';
import { gamedef } from '#proto';
import { MAX_CHAT_COUNT, SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ChatLobbytem } from './chatLobbytem.ts';

/** What was said last on any channel, at the lower edge of a phone's lobby. */
export class ChatLobbyView extends Component {
  ctrl!: ListViewCtrl;

  private lines: ChatLobbytem[] = [];
  /** Taken off the list, for the next messages. */
  private readonly pool: ChatLobbytem[] = [];

  override onEnable() {
    GameCore.on(GameCore.CHAT_MSG, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    this.updateView();
  }
  override onDisable() {
    GameCore.removeAll(this);
  }
  override onDestroy() {
    for (const { node } of this.pool) node.destroy();
  }

  showChatWin() {
    WinMgr.showWin(WinMgr.CHAT, WinMgr.None);
  }

  /** Lines whose message is still kept stay as they are. */
  private updateView() {
    const messages = SocialDataMgr.instance.getChatDatas().slice(-MAX_CHAT_COUNT);
    const kept = new Set(messages);
    const { ctrl } = this;
    const { scrollView } = ctrl;
    const isLeftAlone = !scrollView.isScrolling && !scrollView.isAutoScrolling;
    const isShown = ({ data }: ChatLobbytem) => !!data && kept.has(data);
    for (const line of this.lines.filter((line) => !isShown(line))) this.takeOff(line);
    this.lines = this.lines.filter(isShown);
    const shown = new Set(this.lines.map((line) => line.data));
    for (const message of messages) if (!shown.has(message)) this.append(message);
    if (!messages.length) this.append(gamedef.ChatMessage.create());
    ctrl.relayoutItems();
    ctrl.resizeContent();
    if (isLeftAlone) ctrl.scrollToBottom();
  }

  private takeOff(line: ChatLobbytem) {
    this.ctrl.removeItem(line.node, -1, true);
    line.clear();
    this.pool.push(line);
  }

  private append(message: gamedef.ChatMessage) {
    const line =
      this.pool.pop() ?? ViewUtil.createPrefabNode('prefabs/win/social/mobie/chatLobbyItem')?.component(ChatLobbytem);
    if (!line) return;
    line.setWidth(this.ctrl.scrollView.node.width);
    line.data = message;
    this.ctrl.addItem(line.node, ChatLobbytem, true);
    this.lines.push(line);
  }
}
