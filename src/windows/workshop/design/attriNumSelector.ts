import { Component, type EditBox, type Label } from '#engine';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';

/** One number of a design. The node emits "changed" (wanted number); what comes of it decides who hears that. */
export class AttriNumSelector extends Component {
  titleLabel!: Label;
  numBox!: EditBox;
  addBtn!: CommonBtn;
  reduceBtn!: CommonBtn;

  private _num = 0;

  get lastnum(): number {
    return this._num;
  }
  get currentNum(): number {
    return Number(this.numBox.text);
  }

  updateView(num: number) {
    this._num = num;
    this.reduceBtn.interactable = num > 0;
    // Whoever has emptied the box is about to write another number.
    if (num || this.numBox.text || !this.numBox.isEditing) this.numBox.text = String(num);
  }

  clickAdd() {
    this.node.emit('changed', this.currentNum + 1);
  }
  clickReduce() {
    if (this.currentNum > 0) this.node.emit('changed', this.currentNum - 1);
  }
  onTextChanged() {
    this.node.emit('changed', this.currentNum);
  }
  onEnded() {
    this.updateView(this._num);
  }
}
