import type { EditBox, Node } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { isMobileNumber } from './inputChecks.ts';

const AGREED = 'isAgree';
const CODE_LENGTH = 6;
/** Seconds after which a server that hasn't answered may be asked for another code. */
const PATIENCE = 10;

/** Signs in by a mobile number and the code that was sent to it. */
export class PhoneLoginWin extends BaseWindow {
  isCheckToggle!: CheckBox;
  editPhone!: EditBox;
  editSmsCode!: EditBox;
  btnCode!: CommonBtn;
  btnLogin!: CommonBtn;
  /** With its hint. */
  oldBtnLogin!: Node;

  override isBlur = true;

  /** Seconds until another code may be asked for: all of them, and those that are left. */
  private readonly downTime = 60;
  private cooldown = this.downTime;

  private readonly codeRequest = new OneRequest(ProtoBufId.CMSG_CRESPSENDSMSCODE);
  /** A code counts once: sent twice, it would be refused, and undo the sign-in that it has begun. */
  private readonly loginRequest = new OneRequest(ProtoBufId.CMSG_CRESPACCOUNTAUTH);

  override show() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSENDSMSCODE, this.onRespSmsCode, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPACCOUNTAUTH, this.onRespAuthLoginCode, this);
    this.oldBtnLogin.active = GameCore.isDebug;
    this.isCheckToggle.selected = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.NEW_LOGIN) === AGREED;
    this.editPhone.text = LocalDataMgr.getStrogeValueByKey(LocalDataMgr.Account);
    this.textChange();
  }

  // ---- the code ----

  onClickPhoneCode() {
    const complaint = this.complaint();
    if (complaint) return GameCore.addActionInfo(complaint);
    const connection = WebSocketMgr.instance;
    const ask = () => connection.ReqSmsCode(Number(this.editPhone.text));
    connection.whenConnected(() => {
      if (!this.codeRequest.send(ask)) return;
      // The server may have left the last code without an answer.
      this.loginRequest.free();
      this.scheduleOnce(this.freeCodeRequest, PATIENCE);
    });
  }
  /** Counted from the last request: an earlier one's time must not end while that is under way. */
  private freeCodeRequest() {
    this.codeRequest.free();
  }

  private onRespSmsCode({ error_code, phone_number }: cmsg.CRespSendSmsCode) {
    if (error_code) return this.endWait();
    this.editPhone.text = phone_number;
    if (!this.btnCode.interactable) return;
    this.btnCode.interactable = false;
    this.countDown();
    this.schedule(this.countDown, 1);
  }

  private countDown() {
    if (this.cooldown < 0) this.endWait();
    else this.btnCode.labelstring = `${this.cooldown--}s`;
  }

  private endWait() {
    this.unschedule(this.countDown);
    this.cooldown = this.downTime;
    this.btnCode.labelstring = words_ch.PhoneLoginWin8;
    this.btnCode.interactable = true;
  }

  textChange() {
    this.btnLogin.interactable = this.editSmsCode.text.length >= CODE_LENGTH;
  }

  // ---- signing in ----

  onClickEntryGame() {
    const complaint = this.complaint();
    if (complaint) return GameCore.addActionInfo(complaint);
    if (this.editSmsCode.text.length < CODE_LENGTH) return GameCore.addActionInfo(words_ch.PhoneLoginWin7);
    const { ALT_PHONE_SMS } = gamedef.AccountLoginType;
    this.signIn(() => WebSocketMgr.instance.ReqAccountAuth(this.editPhone.text, ALT_PHONE_SMS, this.editSmsCode.text));
  }

  onClickOldLogin() {
    if (this.editPhone.text) this.signIn(() => WebSocketMgr.instance.ReqAccountAuth(this.editPhone.text));
  }

  /** The request reads the form once the line is open: until then it can be corrected. */
  private signIn(request: () => void) {
    WebSocketMgr.instance.whenConnected(() => this.loginRequest.send(request));
  }

  private onRespAuthLoginCode({ error_code }: cmsg.CRespAccountAuth) {
    // At once: a login that fails next would take a window that is still fading out for an open one.
    if (!error_code) this.handleClose();
  }

  /** Why the number may not be sent, if so. */
  private complaint(): string | undefined {
    if (!this.isCheckToggle.selected) return words_ch.PhoneLoginWin1;
    return isMobileNumber(this.editPhone.text) ? undefined : words_ch.PhoneLoginWin2;
  }

  // ---- the agreements ----

  onClickAgree() {
    this.agree(!this.isCheckToggle.selected);
  }
  onClickUser() {
    this.askToAgree(words_ch.userProtocolTitle, GameCore.globalData?.UserAgreement);
  }
  onClickPrivety() {
    this.askToAgree(words_ch.privacyTitle, GameCore.globalData?.PrivacyPolicy);
  }

  private askToAgree(title: string, text = '') {
    const accept = { btnName: words_ch.confirm, callback: () => this.agree(true) };
    const decline = { btnName: words_ch.cancel, callback: () => this.agree(false) };
    WinMgr.showPrivacy(text, accept, decline, false, title);
  }

  agree(isAgreed: boolean) {
    if (isAgreed === this.isCheckToggle.selected) return;
    this.isCheckToggle.selected = isAgreed;
    if (!isAgreed) return LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.NEW_LOGIN);
    AudioMgr.inst.playClick();
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.NEW_LOGIN, AGREED);
  }
}
