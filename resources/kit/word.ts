import { type Button, Change, Component, type Label, Toggle } from '#engine';

/** Colours the word on a button by the button's state. */
export class Word extends Component {
  button!: Button;
  label!: Label;
  normal = 0xffffff;
  /** While the button can't be used. */
  off = 0xc2cadb;
  /** While the toggle is on. */
  chosen = 0xffffff;

  override onLoad() {
    const { button } = this;
    const mark = button instanceof Toggle ? button.mark : undefined;
    // The button shows its state by these.
    for (const node of [button.sprite?.node, mark]) node?.watch(Change.look | Change.shown, () => this.show());
    this.show();
  }

  private show() {
    const { button, label } = this;
    const isChosen = button instanceof Toggle && button.isOn;
    label.color = !button.interactable ? this.off : isChosen ? this.chosen : this.normal;
  }
}
