import { Component, type Label, type Node } from '#engine';

const CHOSEN = 0xffffff;
const OTHER = 0x838d97;

/** Shows "on" or "off": the knob lies under the word that holds. Whoever hears the click flips `isOpen`. */
export class SwtichBtn extends Component {
  triggerIcon!: Node;
  openLabel!: Label;
  closeLabel!: Label;

  private isOn = true;

  get isOpen(): boolean {
    return this.isOn;
  }
  set isOpen(value: boolean) {
    this.isOn = value;
    this.repaint();
  }

  override onLoad() {
    this.repaint();
  }

  private repaint() {
    const [chosen, other] = this.isOn ? [this.openLabel, this.closeLabel] : [this.closeLabel, this.openLabel];
    this.triggerIcon.x = chosen.node.x;
    chosen.color = CHOSEN;
    other.color = OTHER;
  }
}
