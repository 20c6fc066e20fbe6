import { ProtoBufId } from '#proto';
import { registerSpells } from './battle/spells/registry.ts';
import { TableDataMgr } from './data/tableDataMgr.ts';
import { senders } from './net/requests/index.ts';
import { GameDataListner } from './net/routes/gameDataListner.ts';
import * as login from './net/session/loginState.ts';
import { serverClock as clock } from './net/session/serverClock.ts';
import { WebSocketMgr } from './net/webSocketMgr.ts';
import { GameCore } from './shell/gameCore.ts';
import { startErrorReports } from './shell/host/errorReports.ts';
import { publishCallbacks } from './shell/host/nativePhoneApi.ts';
import * as recharge from './ui/goods/recharge.ts';

/**
 * Creates what lives for the whole run, in its order; the same in the game, on development pages and in tests.
 * Those who subscribe here hear every message before any screen does.
 */
export function startServices() {
  if (GameCore.gameDataListner) return;
  WebSocketMgr.senders = senders();
  GameCore.services = { login, recharge, clock };
  startErrorReports();
  publishCallbacks();
  ProtoBufId.Init();
  registerSpells();
  void WebSocketMgr.instance;
  void TableDataMgr.instance;
  GameCore.gameDataListner = new GameDataListner();
}
