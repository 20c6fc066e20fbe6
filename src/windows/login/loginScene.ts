import { type cmsg, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Leads from the answer to an account to the login. The player's data then choose the next scene. */
export class LoginScene extends SceneBase {
  protected override _bgMusicName = 'login';

  override start() {
    super.start();
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPACCOUNTAUTH, this.onAccountAuthResp, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPLOGIN, this.onLoginResp, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSETREALNAME, this.onSuccessRealName, this);
    WinMgr.showWin(WinMgr.homeWin, WinMgr.None);
    if (GameCore.isLoginUnAdults(GameCore.LoginOutCode)) ViewUtil.showPreventAddiction();
    else if (GameCore.hasLeftAccount && GameCore.platform === Platform.official) GameCore.relogin();
    GameCore.hasLeftAccount = false;
    // For whoever measures how long the start takes.
    performance.mark('loginscene');
  }

  private onAccountAuthResp({ error_code, user_id, real_name_status }: cmsg.CRespAccountAuth) {
    if (error_code) return this.onLoginFaild(error_code);
    if (real_name_status) return this.logIn(user_id);
    // The cover would lie over the form, and give up while the player is typing.
    GameCore.hideLoading();
    const form = WinMgr.getWin(WinMgr.authenWin);
    if (form) form.onClickEntryGame();
    else WinMgr.showWin(WinMgr.authenWin, WinMgr.None);
  }

  private onSuccessRealName({ error_code }: cmsg.CRespSetRealName) {
    if (error_code) this.onLoginFaild(error_code);
    else this.logIn(GameCore.loginUser_Id);
  }

  private logIn(userId: number) {
    GameCore.coverSignIn();
    WebSocketMgr.instance.ReqLogin(userId);
  }

  private onLoginResp({ error_code }: cmsg.CRespLogin) {
    if (error_code) this.onLoginFaild(error_code);
  }

  /** The text of the code has been shown already. */
  private onLoginFaild(code: number) {
    this.unscheduleAll();
    GameCore.hideLoading();
    // A name that has been typed belongs to that account, not to the next.
    WinMgr.getWin(WinMgr.authenWin)?.onClose();
    if (GameCore.isLoginUnAdults(code)) return ViewUtil.showPreventAddiction();
    LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.GameToken);
    GameCore.relogin();
  }
}
