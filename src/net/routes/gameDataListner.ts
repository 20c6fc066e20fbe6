import { host } from '#engine';
import type { MessageId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { WebSocketMgr } from '../webSocketMgr.ts';
import { routeTables } from './index.ts';

/**
 * Takes the server's messages to the stores, whichever screen is open. It is made before any screen, so the stores are
 * up to date when a screen hears the same message.
 */
export class GameDataListner {
  constructor() {
    this.addListner();
  }

  addListner() {
    for (const [id, handler] of routeTables().flatMap((table) => Object.entries(table)))
      WebSocketMgr.instance.on(Number(id) as MessageId, handler as (message: object) => void, this);
    host.on('show', this.onEventShow, this);
    host.on('hide', this.onEventHide, this);
  }

  removeListner() {
    WebSocketMgr.instance.removeAll(this);
    host.removeAll(this);
  }

  private onEventShow() {
    GameCore.appIsHide = false;
    const connection = WebSocketMgr.instance;
    if (connection.needTryReconnect) connection.handleReconnect();
    GameCore.emit(GameCore.NOTIFY_GAMEAPP_FOCUS_CHANGED);
  }

  private onEventHide() {
    GameCore.appIsHide = true;
    GameCore.emit(GameCore.NOTIFY_GAMEAPP_FOCUS_CHANGED);
  }
}
