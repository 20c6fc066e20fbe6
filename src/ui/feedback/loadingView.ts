import { Component, type Label } from '#engine';
import { ProtoBufId } from '#proto';
import { RECONNECT_WAIT_MS } from '#src/net/reconnect.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';

const PATIENCE_MS = 10_000;
const FRAMES_A_DOT = 6;
/** What leads into the game. On a slow line all of it may take longer than the patience, but not one of its steps. */
const STEPS = [
  'open',
  ProtoBufId.CMSG_CRESPACCOUNTAUTH,
  ProtoBufId.CMSG_CRESPLOGIN,
  ProtoBufId.CMSG_CNOTIFYUSERDATA,
] as const;

/**
 * Covers the screen while the client waits for the server, and gives up when nothing has led on for ten seconds. During a
 * reconnect it is that reconnect's: whoever waits, or has waited, for something else leaves it as it is.
 */
export class LoadingView extends Component {
  infoLabel!: Label;

  private infoStr = '';
  private totalFrame = 0;
  private millisecondsLeft = PATIENCE_MS;
  private backToLobby = false;
  private isReconnect = false;

  override onLoad() {
    for (const step of STEPS) WebSocketMgr.instance.on(step, this.countAnew, this);
    GameCore.on(GameCore.NOTIFY_NATIVE_ONTOKEN, this.countAnew, this);
  }

  /** Begins to count anew. Giving up leads to the lobby if asked for, else to the sign-in. */
  show(isReconnect = false, backToLobby = false, text = '') {
    if (this.isReconnect && !isReconnect) return;
    this.isReconnect = isReconnect;
    this.infoStr = text || (isReconnect ? words_ch.reconnecting : words_ch.loading);
    this.totalFrame = 0;
    this.countAnew();
    // It begins with a wait, and to open its connection may then take as long as to open any.
    if (isReconnect && !WebSocketMgr.instance.IsConnected) this.millisecondsLeft += RECONNECT_WAIT_MS;
    this.backToLobby = backToLobby;
    // The text keeps its place in the middle while the dots come and go.
    this.infoLabel.text = this.infoStr;
    this.infoLabel.node.x = -this.infoLabel.textWidth / 2;
  }
  private countAnew() {
    this.millisecondsLeft = PATIENCE_MS;
  }
  hide(isReconnect = false) {
    if (this.isReconnect && !isReconnect) return;
    this.isReconnect = false;
    this.node.detach();
  }

  override update(seconds: number) {
    if (this.millisecondsLeft < 0) return this.giveUp();
    // A scene takes as long as its files do, and tells if they can't be loaded.
    if (this.isReconnect || !GameCore.isLoadingScene) this.millisecondsLeft -= seconds * 1000;
    const dots = (Math.floor(this.totalFrame++ / FRAMES_A_DOT) + 1) % 4;
    this.infoLabel.text = this.infoStr + '.'.repeat(dots);
  }

  private giveUp() {
    const reason = WebSocketMgr.instance.IsConnected ? words_ch.loading_fail : words_ch.reconnect_fail;
    if (this.backToLobby) GameCore.sendToLobby(reason);
    else {
      GameCore.addActionInfo(reason);
      GameCore.onLogout();
    }
    this.hide(true);
  }
}
