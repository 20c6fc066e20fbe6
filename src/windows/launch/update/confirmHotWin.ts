import { Component, type Node, type RichText } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { ConfirmButtonData } from '#src/ui/window/confirmButtonData.ts';

/** Tells how an update has ended. It lies in the launch scene, where there are no windows yet. */
export class ConfirmHotWin extends Component {
  /** With the lines beside it. */
  title!: Node;
  closeBtn!: CommonBtn;
  confirm!: CommonBtn;
  cancel!: CommonBtn;
  content!: RichText;

  private _confirmData: ConfirmButtonData | undefined;
  private _cancelData: ConfirmButtonData | undefined;

  show(
    text: string,
    confirm: ConfirmButtonData = { btnName: words_ch.confirm },
    cancel?: ConfirmButtonData,
    showClose = true,
    showTitle = true,
  ) {
    this._confirmData = confirm;
    this._cancelData = cancel;
    this.content.text = `<color=#E5CA8D>${text}</color>`;
    this.closeBtn.node.active = showClose;
    this.title.active = showTitle;
    this.confirm.labelstring = confirm.btnName;
    this.cancel.node.active = !!cancel;
    if (cancel) this.cancel.labelstring = cancel.btnName;
    this.node.active = true;
  }

  onConfirm() {
    this.answer(this._confirmData);
  }
  onCancel() {
    this.answer(this._cancelData);
  }
  /** With a single answer the cross gives that one, or the player would be left before a bar that never moves. */
  onClose() {
    this.answer(this._cancelData ?? this._confirmData);
  }

  private answer(button: ConfirmButtonData | undefined) {
    button?.callback?.call(button.thisArg);
    this.node.active = false;
  }
}
