import { type cmsg, ProtoBufId } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { WebSocketMgr } from '../webSocketMgr.ts';
import type { Routes } from './route.ts';

export const loginRoutes: Routes = {
  [ProtoBufId.CMSG_CRESPACCOUNTAUTH]: onAccountAuthResp,
  [ProtoBufId.CMSG_CRESPLOGIN]: onLoginResp,
  [ProtoBufId.CMSG_CRESPSERVERTIME]: onServerTime,
  [ProtoBufId.CMSG_CRESPHEARTBEAT]: onHeartBeat,
  [ProtoBufId.CMSG_CNOTIFYRECONNECTINFO]: onReconnectInfo,
  [ProtoBufId.CMSG_CRESPRECONNECT]: onReconnectResp,
  [ProtoBufId.CMSG_CNOTIFYTABLEDATARECOVERFINISHED]: onReconnectFinish,
  [ProtoBufId.CMSG_CRESPLOGOUT]: onLogout,
};

// The router carries only a reconnect's sign-in on; the player's own is led by the login scene.
function onAccountAuthResp({ error_code, account, user_id, token }: cmsg.CRespAccountAuth) {
  const connection = WebSocketMgr.instance;
  // Nobody has asked: the player stays who he is.
  if (GameCore.isLogin) return;
  if (!connection.IsReconnect) GameCore.myUserData = new UserData();
  GameCore.account_test = account;
  GameCore.loginUser_Id = user_id;
  if (!error_code) {
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.GameToken, token);
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.Account, account);
  }
  if (!connection.IsReconnect) return;
  if (error_code) connection.Close();
  else connection.ReqLogin(user_id);
}

function onLoginResp({ error_code, user }: cmsg.CRespLogin) {
  const connection = WebSocketMgr.instance;
  if (error_code) {
    if (GameCore.isLoginUnAdults(error_code)) GameCore.LoginOutCode = error_code;
    return connection.Close();
  }
  if (GameCore.isLogin || !GameCore.myUserData) return;
  // What has come for a login whose answer was lost belongs to another player.
  GameCore.clearWhenLogout();
  GameCore.isLogin = true;
  GameCore.LoginOutCode = 0;
  GameCore.myUserData.clear();
  GameCore.myUserData.baseInfo = user;
  connection.ReqServerTime();
}

function onServerTime({ error_code, server_time }: cmsg.CRespServerTime) {
  if (!error_code) GameCore.initGameTime(server_time);
}

function onHeartBeat({ error_code, server_time }: cmsg.CRespHeartBeat) {
  if (!error_code) GameCore.serverTimeStamp = server_time;
}

/** Ends every sign-in: it tells whether the player has left a table unfinished. */
function onReconnectInfo({ table_id, mode_id }: cmsg.CNotifyReconnectInfo) {
  const connection = WebSocketMgr.instance;
  const wasReconnect = connection.IsReconnect;
  connection.clearReconnect();
  // A scene that has started since the last batch shows the view again.
  if (wasReconnect) GameCore.hideLoading(true);
  if (table_id && mode_id && UserDataMgr.instance.guideData.isFinishAll) {
    GameCore.showLoading(true);
    return connection.ReqReconnect(true);
  }
  if (table_id) connection.ReqReconnect(false);
  if (wasReconnect && !GameCore.currentSceneIsLobby) GameCore.gotoLobby();
}

// A resume that is granted goes on with the table's information.
function onReconnectResp({ error_code, reconnect }: cmsg.CRespReconnect) {
  if (!reconnect) return GameCore.hideLoading(true);
  if (!error_code) return;
  WebSocketMgr.instance.ReqReconnect(false);
  // No message would ever lead out of the battle that is still on the screen.
  if (!GameCore.currentSceneIsLobby) GameCore.sendToLobby(GameCore.errorText(error_code));
}

function onReconnectFinish() {
  TableDataMgr.gameIsReconnect = false;
  GameCore.hideLoading(true);
}

function onLogout({ error_code }: cmsg.CRespLogout) {
  GameCore.LoginOutCode = error_code;
  WebSocketMgr.instance.Close();
}
