import { Component, type Label, type Node } from '#engine';

/** One value that a parameter can take. */
export class ParamItem extends Component {
  selectedNode!: Node;
  /** It says 0 by itself. */
  paramLabel!: Label;

  value = 0;
  label = '';

  setValue(value: number, label = '') {
    this.value = value;
    this.label = label;
    if (value) this.paramLabel.text = label || String(value);
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
}
