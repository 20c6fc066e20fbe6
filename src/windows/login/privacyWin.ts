/*
 * Shows a text with one or two buttons and hands the player's choice to the callback of the button
 * pressed. `show` keeps the data of both buttons, and `onConfirm` and `onCancel` pass theirs to
 * `answer`, which also closes the window.
 */
import type { Label, RichText } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { ConfirmButtonData } from '#src/ui/window/confirmButtonData.ts';

/** Shows an agreement. One that can be declined has no cross: it wants an answer. */
export class PrivacyWin extends BaseWindow {
  title!: Label;
  content!: RichText;
  confirm!: CommonBtn;
  cancel!: CommonBtn;
  closeBtn!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  private confirmData: ConfirmButtonData | undefined;
  private cancelData: ConfirmButtonData | undefined;

  /**
   * `_showClose` has no effect: whether there is a cross depends on `cancel` alone.
   */
  override show(
    content: string,
    confirm: ConfirmButtonData = { btnName: words_ch.confirm },
    cancel?: ConfirmButtonData,
    _showClose?: boolean,
    title = '',
  ) {
    AudioMgr.inst.playUIOpen();
    this.confirmData = confirm;
    this.cancelData = cancel;
    this.title.text = title;
    this.content.text = `<color=#E5CA8D>${content}</color>`;
    this.confirm.labelstring = confirm.btnName;
    this.cancel.node.active = !!cancel;
    if (cancel) this.cancel.labelstring = cancel.btnName;
    this.closeBtn.node.active = !cancel;
  }

  onConfirm() {
    this.answer(this.confirmData);
  }
  onCancel() {
    this.answer(this.cancelData);
  }

  /**
   * The callback runs before the window closes. A button without one, such as the default
   * `confirm`, just closes it.
   */
  private answer(button: ConfirmButtonData | undefined) {
    button?.callback?.call(button.thisArg);
    this.onClose();
  }
}
