// The one place that decides how a login ends or begins anew. The connection and the scenes report to it; everybody
// else calls it through `GameCore`.
import { log, stage } from '#engine';
import { gamedef } from '#proto';
import { GameRankMgr } from '#src/data/gameRankMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import type { Reconnect } from '#src/net/reconnect.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { PoolMgr } from '#src/shell/res/poolMgr.ts';
import { sceneSwitch } from '#src/shell/scene/sceneSwitch.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

export function clear() {
  GameCore.lastMatchModeId = 0;
  UserDataMgr.instance.clear();
  GameCore.isLogin = false;
  GameCore.isInGame = false;
  GameCore.stopGameTick();
  TableDataMgr.instance.clear();
  SocialDataMgr.instance.clear();
  GameRankMgr.instance.clear();
  PoolMgr.instance.clearAll();
  WorkShopDataMgr.instance.clear();
}

function forgetPlayer() {
  GameCore.clearWhenLogout();
  UserDataMgr.instance.forgetAccount();
}

/** Needs no connection, and nothing undoes it: no late message, and no other wish for a scene. */
export function logOut() {
  GameCore.hideLoading(true);
  WebSocketMgr.instance.abandon();
  forgetPlayer();
  sceneSwitch.insistOn('loginscene');
}

export function leaveAccount() {
  GameCore.hasLeftAccount = true;
  LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.GameToken);
  logOut();
}

/** Who is in gets one attempt to come back, or is logged out. Who isn't keeps what he has typed. */
export function afterClose(reconnect: Reconnect) {
  const mayComeBack =
    GameCore.isLogin && UserDataMgr.instance.guideData.isFinishAll && !GameCore.isLoginUnAdults(GameCore.LoginOutCode);
  if (reconnect.isPossible && mayComeBack) {
    reconnect.begin();
    return coverReconnect();
  }
  if (reconnect.isRunning) GameCore.addActionInfo(words_ch.reconnect_fail);
  else if (!reconnect.closeBySelf) {
    GameCore.addActionInfo(words_ch.login_unreachable);
    // Nothing is lost but the line: what is pressed next connects anew.
    if (!GameCore.isLogin && stage.scene?.name === 'loginscene') return GameCore.hideLoading();
  }
  GameCore.onLogout();
}

/**
 * The loading view is the reconnect's time-out. It counts anew once the line is open, and ends with its scene: each scene
 * that starts meanwhile shows it.
 */
export function coverReconnect() {
  if (WebSocketMgr.instance.IsReconnect) GameCore.showLoading(true);
}

/** A new connection silences the close of the one before: a login that had begun on that one ends here. */
export function beforeNewSignIn() {
  if (!GameCore.isLogin) return;
  forgetPlayer();
  if (GameCore.isLoadingScene) sceneSwitch.insistOn('loginscene');
}

export function authenticateAgain() {
  GameCore.clearWhenLogout();
  coverReconnect();
  const connection = WebSocketMgr.instance;
  if (GameCore.isDebug) return connection.ReqAccountAuth(GameCore.account_test);

  const account = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.Account);
  const token = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.GameToken);
  const { loginType } = LocalDataMgr;
  const { ALT_STEAM, ALT_PHONE_TOKEN } = gamedef.AccountLoginType;
  const bySteam = !GameCore.isNative && loginType === ALT_STEAM;
  // A desktop too comes back by its token: the SMS code that it may have signed in with is spent.
  if (bySteam) connection.ReqAccountAuth(account, ALT_STEAM, GameCore.NativeToken || token);
  else connection.ReqAccountAuth(account, token ? ALT_PHONE_TOKEN : loginType, token);
}

export function askForPhone() {
  // The player was on the way into the game already: the next sign-in scene asks.
  if (GameCore.isLogin && GameCore.isLoadingScene) return leaveAccount();
  // Giving up, the cover would take away what has been typed.
  if (!WinMgr.isPopWinShow(WinMgr.LoginPhoneWin)) GameCore.coverSignIn();
  // After a `Close` too: the new connection silences the old one, so no log-out takes the window away again.
  WebSocketMgr.instance.Connect(false, () => {
    GameCore.hideLoading();
    if (!WinMgr.isPopWinShow(WinMgr.LoginPhoneWin)) WinMgr.showWin(WinMgr.LoginPhoneWin, WinMgr.None);
  });
}

export function forgetToken() {
  LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.GameToken);
  WebSocketMgr.instance.Close();
}

/** The desktop shell calls this when Steam has answered. */
export function takeSteamToken(_event: unknown, id: string | number | bigint, token: string) {
  if (GameCore.platform !== Platform.steam) return;
  log.info(`ontoken: steamId:${id}`);
  GameCore.NativeToken = token;
  GameCore.emit(GameCore.NOTIFY_NATIVE_ONTOKEN, String(id), token);
}
