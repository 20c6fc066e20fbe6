/*
 * Fills in the room's id and password from the room store and sends a new password back together
 * with the present team lock. Without table info it reports that and closes.
 */
import type { EditBox, Label } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Lets the host change the room's password. */
export class TableSettingWin extends BaseWindow {
  roomId!: Label;
  password!: EditBox;
  btnConfirm!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  override start() {
    AudioMgr.inst.playUIOpen();
    const { tableInfo, roomPassword } = TableDataMgr.instance;
    if (!tableInfo) {
      GameCore.addActionInfo(words_ch.TableSettingWin);
      return this.handleClose();
    }
    this.roomId.text = String(tableInfo.table_id);
    this.password.text = roomPassword;
  }

  onTextChanged() {
    // Compared after trimming, as it is sent: with the password "old", typing " old " is no change
    // and keeps the button off.
    this.btnConfirm.interactable = this.password.text.trim() !== TableDataMgr.instance.roomPassword;
  }

  onClickConfirm() {
    // The setting travels whole.
    WebSocketMgr.instance.ReqTableModifySetting(this.password.text.trim(), TableDataMgr.instance.areTeamsLocked);
    // Does not wait for the answer; the room window reports the change when the setting notice
    // arrives.
    this.onClose();
  }
}
