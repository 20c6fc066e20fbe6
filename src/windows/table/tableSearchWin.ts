/*
 * Takes a room id and a password and sends them as a join request; when the id is given, its box
 * is filled and disabled. The join button follows the id through onTextChanged, and a successful
 * answer closes the window, while an error leaves it open for another try.
 */
import type { EditBox, Label } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** The most that the request can carry. */
export const HIGHEST_TABLE_ID = 2 ** 32 - 1;

/** Joins a room by its id and password. */
export class TableSearchWin extends BaseWindow {
  title!: Label;
  idBox!: EditBox;
  password!: EditBox;
  btnJoin!: CommonBtn;

  override isBlur = true;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPTABLEJOIN);

  /** With an id it asks only for the password. */
  override show(tableId?: number) {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPTABLEJOIN, this.onAnswer, this);
    this.title.text = tableId ? words_ch.TableSearchWin : words_ch.TableSearchWin1;
    this.idBox.text = tableId ? String(tableId) : '';
    this.idBox.enabled = !tableId;
    // The button has to fit the text just set, before the player types anything.
    this.onTextChanged();
  }

  onTextChanged() {
    const id = Number(this.idBox.text);
    // An empty box counts as 0 and letters give NaN, and neither passes these comparisons.
    this.btnJoin.interactable = id >= 1 && id <= HIGHEST_TABLE_ID;
  }

  onClickJoin() {
    this.request.send(() => WebSocketMgr.instance.ReqJoinTable(Number(this.idBox.text), this.password.text));
  }

  private onAnswer({ error_code }: cmsg.CRespTableJoin) {
    if (!error_code) this.onClose();
  }
}
