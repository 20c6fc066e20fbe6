import { Change, Component, type Label, type Toggle } from '#engine';

/** Colours the word on a toggle by whether that is on. */
export class Word extends Component {
  toggle!: Toggle;
  label!: Label;
  normal = 0xffffff;
  chosen = 0xffffff;

  override onLoad() {
    // A toggle that its group switches off tells nobody, but its mark goes.
    this.toggle.mark?.watch(Change.shown, () => this.show());
    this.show();
  }

  private show() {
    this.label.color = this.toggle.isOn ? this.chosen : this.normal;
  }
}
