/*
 * Draws a row of an option list from the id it is given. A row with children shows the sign for a
 * further list, one without shows a tick box, never both. The owner sets `selected`, which changes
 * tick and title colour together.
 */
import { Component, type Label, type Node } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';

/** One choice for a spell, or a family of them. */
export class OptionItem extends Component {
  titleLabel!: Label;
  selectBox!: CheckBox;
  /** Says that a further list opens. */
  hasChildNode!: Node;

  private _optionId = 0;

  get optionId(): number {
    return this._optionId;
  }
  set optionId(id: number) {
    this._optionId = id;
    this.titleLabel.text = WorkShopConfMgr.getOptionData(id)?.Name;
    // What counts is whether a list exists: an empty one would still be taken as having children.
    const hasChildren = !!WorkShopConfMgr.getChildOptionIds(id);
    this.hasChildNode.active = hasChildren;
    this.selectBox.node.active = !hasChildren;
  }
  set selected(isSelected: boolean) {
    this.selectBox.selected = isSelected;
    this.titleLabel.color = isSelected ? GameStyles.color_white_pure : GameStyles.color_label_normal;
  }
}
