import { clamp, guarded, Layout, type Node, type RichText } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '../controls/checkBox.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';
import { BaseWindow } from '../window/baseWindow.ts';
import type { ConfirmButtonData, ConfirmToggleData } from '../window/confirmButtonData.ts';

/** What title and buttons take of the panel's height. */
const BESIDE_QUESTION = 240;
/** How far the question stands higher where there is no title above it. */
const TITLE_ROOM = 34;
/** A higher panel would reach the banner. */
const HIGHEST = 740;

/** The one dialog for questions. Every way of closing it but the confirm button counts as "cancel". */
export class ConfirmWin extends BaseWindow {
  panel!: Node;
  /** Holds the text and the box to tick. */
  question!: Node;
  /** With the lines beside it. */
  title!: Node;
  closeBtn!: CommonBtn;
  content!: RichText;
  cancel!: CommonBtn;
  confirm!: CommonBtn;
  checkBox!: CheckBox;

  override isBlur = true;
  override updateCurrency = false;

  private confirmData: ConfirmButtonData | undefined;
  private cancelData: ConfirmButtonData | undefined;
  private toggleData: ConfirmToggleData | undefined;
  private isClickConfirm = false;

  override show(
    content: string,
    confirm: ConfirmButtonData = { btnName: words_ch.confirm },
    cancel?: ConfirmButtonData,
    showClose = true,
    showTitle = true,
    toggle?: ConfirmToggleData,
  ) {
    AudioMgr.inst.playUIOpen();
    this.confirmData = confirm;
    this.cancelData = cancel;
    this.toggleData = toggle;

    this.content.node.component(LabelSizeChangeComponent)?.setFont();
    this.content.text = `<color=#E5CA8D>${content}</color>`;
    this.closeBtn.node.active = showClose;
    this.title.active = showTitle;
    if (!showTitle) this.question.y += TITLE_ROOM;
    this.confirm.labelstring = confirm.btnName;
    this.cancel.node.active = !!cancel;
    if (cancel) this.cancel.labelstring = cancel.btnName;
    this.checkBox.node.active = !!toggle;
    if (toggle) this.checkBox.label = toggle.toggleDesc;
    this.fitQuestion();
  }

  /** The panel grows with a long text; beyond its limit the text is drawn smaller. */
  private fitQuestion() {
    const { panel, question } = this;
    question.component(Layout)?.layoutNow();
    panel.height = clamp(question.height + BESIDE_QUESTION, panel.height, HIGHEST);
    question.setScale(Math.min(1, (panel.height - BESIDE_QUESTION) / question.height));
  }

  onConfirm() {
    this.isClickConfirm = true;
    this.onClose();
  }
  onCancel() {
    this.isClickConfirm = false;
    this.onClose();
  }
  onClickToggle() {
    this.checkBox.selected = !this.checkBox.selected;
    this.toggleData?.callback?.call(this.toggleData.thisArg, this.checkBox.selected);
  }

  override handleClose() {
    const answer = this.isClickConfirm ? this.confirmData : this.cancelData;
    // The dialog has faded out: it must not stay, unseen, in front of everything.
    if (answer?.callback) guarded(`answer "${answer.btnName}"`, answer.callback, answer.thisArg);
    super.handleClose();
  }
}
