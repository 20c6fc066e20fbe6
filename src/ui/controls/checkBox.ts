import { Component, type Label, type Node, parseColor } from '#engine';

/** Shows a tick and stands for a value. It takes no touch: whoever hears the click flips `selected`. */
export class CheckBox extends Component {
  boxValue = 0;
  selectedNode!: Node;
  labelNode: Label | undefined;
  /** "#rrggbb"; an empty one leaves the colour alone. */
  normalLabelColor = '';
  selectedLabelColor = '';

  private isSelected = false;

  get selected(): boolean {
    return this.isSelected;
  }
  set selected(value: boolean) {
    this.isSelected = value;
    this.selectedNode.active = value;
    const color = parseColor(value ? this.selectedLabelColor : this.normalLabelColor);
    if (this.labelNode && color !== undefined) this.labelNode.color = color;
  }
  get value(): number {
    return this.boxValue;
  }
  set value(value: number) {
    this.boxValue = value;
  }
  get label(): string {
    return this.labelNode?.text ?? '';
  }
  set label(text: string) {
    if (this.labelNode) this.labelNode.text = text;
  }
}
