import type { EditBox, Label, Node } from '#engine';
import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { isIdentityNumber } from './inputChecks.ts';

/** Asks for the player's real name, or tells a minor that this is no time to play. */
export class AuthLoginWin extends BaseWindow {
  title!: Label;
  viewDesc!: Node;
  viewReal!: Node;
  viewNoAdult!: Node;
  editName!: EditBox;
  editIDcode!: EditBox;

  override isBlur = true;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSETREALNAME);

  override show(isUnderAge = false) {
    AudioMgr.inst.playUIOpen();
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSETREALNAME, this.onSuccessRealName, this);
    if (isUnderAge) this.showView(this.viewNoAdult, words_ch.underAge_title);
    else this.showView(this.viewDesc, words_ch.realName_noticeTitle);
  }

  onClickChangeView() {
    this.showView(this.viewReal, words_ch.realName_title);
  }

  onClickEntryGame() {
    const number = this.editIDcode.text;
    if (!isIdentityNumber(number)) return GameCore.addActionInfo(words_ch.AuthLoginWin1);
    const connection = WebSocketMgr.instance;
    // On a new line the server must hear first whose name it is. Its answer leads back here.
    if (connection.isOpening) return;
    if (!connection.IsConnected) return connection.Connect(false, GameCore.reLogin);
    this.request.send(() => connection.ReqReqSetRealName(this.editName.text, number));
  }

  onclickClose() {
    this.onClose(true);
  }

  /** Whatever the answer is, the scene goes on from it. */
  private onSuccessRealName() {
    this.onClose();
  }

  private showView(shown: Node, title: string) {
    for (const view of [this.viewDesc, this.viewReal, this.viewNoAdult]) view.active = view === shown;
    this.title.text = title;
  }
}
