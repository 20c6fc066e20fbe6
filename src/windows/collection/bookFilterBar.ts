import { Component, type InputEvent } from '#engine';
import { BookFilterTag } from '#src/shell/gameEnum.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';

/** What narrows the collection's lists down. Its node emits "changed", maybe many times in a frame. */
export class BookFilterBar extends Component {
  tabGroup!: TabGroup;
  tagBox!: ComboBox;
  qualityBox!: ComboBox;
  newBox!: CheckBox;
  ownBox!: CheckBox;
  notOwnBox!: CheckBox;

  /** The box that was ticked last; a second tap clears it. */
  private lastBox: CheckBox | undefined;

  get tag(): BookFilterTag {
    return this.lastBox?.selected ? this.lastBox.value : BookFilterTag.None;
  }

  override onLoad() {
    this.tabGroup.node.on('onTabChanged', this.change, this);
    for (const box of [this.tagBox, this.qualityBox]) box.node.on('selectedChanged', this.change, this);
  }

  /** As each category begins: with all that the player owns. */
  reset() {
    this.tick(this.ownBox, true);
    this.tagBox.selectedValue = this.qualityBox.selectedValue = 0;
  }

  clickCheckbox({ currentTarget }: InputEvent) {
    const box = currentTarget?.component(CheckBox);
    if (box) this.tick(box, !box.selected);
  }

  private tick(box: CheckBox, isTicked: boolean) {
    if (this.lastBox) this.lastBox.selected = false;
    box.selected = isTicked;
    this.lastBox = box;
    this.change();
  }
  private change() {
    this.node.emit('changed');
  }
}
