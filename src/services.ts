import { ProtoBufId } from '#proto';
import { registerSpells } from './battle/spells/registry.ts';
import { TableDataMgr } from './data/tableDataMgr.ts';
import { GameDataListner } from './net/gameDataListner.ts';
import { senders } from './net/requests/index.ts';
import { WebSocketMgr } from './net/webSocketMgr.ts';
import { GameCore } from './shell/gameCore.ts';
import { startErrorReports } from './shell/host/errorReports.ts';
import { publishCallbacks } from './shell/host/nativePhoneApi.ts';
import * as recharge from './shell/host/recharge.ts';
import * as login from './shell/loginState.ts';
import { serverClock as clock } from './shell/serverClock.ts';

/**
 * Creates what lives for the whole run, in its order; the same in the game, on development pages and in tests.
 * Those who subscribe here hear every message before any screen does.
 */
export function startServices() {
  if (GameCore.gameDataListner) return;
  WebSocketMgr.senders = senders();
  GameCore.upstairs = { login, recharge, clock };
  startErrorReports();
  publishCallbacks();
  ProtoBufId.Init();
  registerSpells();
  void WebSocketMgr.instance;
  void TableDataMgr.instance;
  GameCore.gameDataListner = new GameDataListner();
}
