/*
 * Shows the buttons that fit the platform and starts a sign-in by stored token, Steam or TapTap,
 * or hands over to the phone window. Each of these three covers the screen, gets a connection and
 * sends one account request. The answer reaches both this window, which only welcomes a player who
 * came by a code, and the scene, which goes on to the login. Steam and TapTap first wait for an
 * event from the host, so their second half lies in a listener.
 */
import { type Button, type Label, type Node, stopTweensOf, tween } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import { isAndroidApp, NativeMessageEvent, NativePhoneApi } from '#src/shell/host/nativePhoneApi.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const { ALT_PHONE_SMS, ALT_PHONE_TOKEN, ALT_STEAM, ALT_TAP_TAP } = gamedef.AccountLoginType;

const ENTER_SKELETON = 'UI/login_enter/login_enter';
const ENTER_LOCK_SECONDS = 1;
const TAPTAP_LOCK_SECONDS = 0.5;
const TIP = { fades: 0.3, stays: 3 };

/** The ways into the game. Each ends by naming an account to the server; the scene takes over from the answer on. */
export class LoginHomeWin extends BaseWindow {
  btnEntryGame!: Button;
  enterSpine!: RuntimeSpine;
  tapBtn!: Button;
  switchAccNode!: Node;
  lbVersionDesc!: Label;
  tipLoginPhoneOK!: Node;
  phoneNumber!: Label;
  viewAgeClause!: Node;
  content!: Label;

  override show() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPACCOUNTAUTH, this.onRespAuthLoginCode, this);
    GameCore.on(NativeMessageEvent.TapTapLogin, this.sdkLoginSuccess, this);
    // The adventure gives this tip once after each sign-in.
    LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.WSQZ_NEWDESK_TIPS);

    // TapTap shows its own button and the switch of account, Steam the enter button alone, and
    // other platforms the enter button with the switch.
    this.tapBtn.node.active = GameCore.platform === Platform.taptap;
    this.btnEntryGame.node.active = GameCore.platform !== Platform.taptap;
    this.switchAccNode.active = GameCore.platform !== Platform.steam;
    this.lbVersionDesc.text = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.VERSION);
    this.lbVersionDesc.node.active = GameCore.isNative;

    const { node } = this.btnEntryGame;
    node.on(GameCore.isNative ? 'touchStart' : 'mouseEnter', this.holdBtn, this);
    // A touch that is cancelled brings no touchEnd, so without the second event the skeleton would
    // stay in its held state.
    for (const end of GameCore.isNative ? ['touchEnd', 'touchCancel'] : ['mouseLeave'])
      node.on(end, this.LeaveBtn, this);
    this.LeaveBtn();
  }

  private holdBtn() {
    playLoop(this.enterSpine, ENTER_SKELETON);
  }
  private LeaveBtn() {
    playLoop(this.enterSpine, ENTER_SKELETON, 'loop');
  }

  // ---- the game's own accounts ----

  onClickEntryGame() {
    // The lock comes before the branches, so it also holds for those that only show a notice or
    // another window.
    this.lock(this.btnEntryGame, ENTER_LOCK_SECONDS);
    if (GameCore.isLoginUnAdults(GameCore.LoginOutCode)) return ViewUtil.showPreventAddiction();
    if (GameCore.platform === Platform.steam) return this.onSteamLogin();

    // Without a stored token there is nothing to sign in with, and a debug client passes over even
    // a stored one.
    const token = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.GameToken);
    if (!token || GameCore.isDebug) return GameCore.relogin();
    const account = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.Account);
    GameCore.coverSignIn();
    WebSocketMgr.instance.Connect(false, () => {
      AudioMgr.inst.playClick();
      WebSocketMgr.instance.ReqAccountAuth(account, ALT_PHONE_TOKEN, token);
    });
  }

  onTapChangeAccount() {
    this.lock(this.tapBtn, TAPTAP_LOCK_SECONDS);
    const api = GameCore.nativeAPI;
    api?.loginOut?.();
    api?.reqlogin?.();
    // Of all hosts, only the Android app also leaves an account of the game's own.
    if (api && (isAndroidApp() || GameCore.platform !== Platform.official)) return;
    // Without a native interface, as in a browser, the return above is not taken. The old account
    // must be forgotten first, or its token would still be there for the enter button.
    GameCore.clearAccountInfo();
    GameCore.relogin();
  }

  private onRespAuthLoginCode({ error_code, real_name_status }: cmsg.CRespAccountAuth) {
    if (error_code || !real_name_status || LocalDataMgr.loginType !== ALT_PHONE_SMS) return;
    this.phoneNumber.text = `${LocalDataMgr.getStrogeValueByKey(LocalDataMgr.Account)}, ${words_ch.LoginHomeWin}`;
    const tip = this.tipLoginPhoneOK;
    // A tip that is still fading from an earlier answer would pull at the same opacity. A full run
    // takes 0.3 + 3 + 0.3 = 3.6 seconds.
    stopTweensOf(tip);
    tween(tip).to(TIP.fades, { opacity: 255 }).delay(TIP.stays).to(TIP.fades, { opacity: 0 }).start();
  }

  // ---- Steam ----

  private onSteamLogin() {
    const api = GameCore.nativeAPI;
    // Outside its shell Steam cannot give a token, so this ends before the cover is laid and no
    // listener is left behind.
    if (!api?.getToken) return GameCore.addActionInfo(words_ch.steam_login_error);
    GameCore.coverSignIn();
    // Listens before it asks, so that an answer given at once is not missed.
    GameCore.on(GameCore.NOTIFY_NATIVE_ONTOKEN, this.onSteamToken, this);
    api.getToken();
  }

  private onSteamToken(steamId: string, token: string) {
    // One answer is enough: a listener left here would send another account request at the next
    // token.
    GameCore.off(GameCore.NOTIFY_NATIVE_ONTOKEN, this.onSteamToken, this);
    const connection = WebSocketMgr.instance;
    connection.whenConnected(() => connection.ReqAccountAuth(steamId, ALT_STEAM, token));
  }

  // ---- TapTap ----

  onTapSDKLogin() {
    this.lock(this.tapBtn, TAPTAP_LOCK_SECONDS);
    const app = NativePhoneApi.instance;
    // A player known by both token and profile only goes through the age check; if either is
    // empty, the full login is asked for. The way on is the TapTapLogin event.
    if (app.getToken() && app.getUserInfo()) app.taptapAntiAddictionLogin();
    else app.reqlogin();
  }

  private sdkLoginSuccess() {
    const app = NativePhoneApi.instance;
    const [adultToken, age, token] = [app.taptapGetAdultToken(), app.taptapGetAge(), app.getToken()];
    const connection = WebSocketMgr.instance;
    GameCore.coverSignIn();
    connection.Connect(false, () => {
      // The profile is read only once the line is open, while the tokens and the age were taken
      // before.
      const user = app.getUserInfo();
      if (!user || !token) {
        // No request goes out here, so no answer would come to lift the cover.
        GameCore.hideLoading();
        return GameCore.addActionInfo(words_ch.sdkError);
      }
      connection.ReqAccountAuth(user.unionid, ALT_TAP_TAP, token.access_token, token.mac_key, adultToken, age);
    });
  }

  // ---- notices ----

  onClickAgeNode() {
    this.content.text = GameCore.globalData?.ChirdrenAgreement;
    // The same handler opens and closes the notice: a second call hides it again.
    this.viewAgeClause.active = !this.viewAgeClause.active;
  }

  onClickAnnounce() {
    WinMgr.showWin(WinMgr.AnnounceWin, WinMgr.Hide);
  }

  private lock(button: Button, seconds: number) {
    button.interactable = false;
    // The button comes back by time, not by an answer, so on a slow line it can be pressed again
    // while the first request is still under way.
    this.scheduleOnce(() => {
      button.interactable = true;
    }, seconds);
  }
}
