import { Component, type EditBox, type Label, type Slider, type Toggle } from '#engine';

/** Shows what the controls of a page have reported last. */
export class Reporter extends Component {
  said!: Label;

  onClick(_event: unknown, name: string) {
    this.said.text = `点击 ${name}`;
  }
  onToggle({ isOn }: Toggle, name: string) {
    this.said.text = `${name} ${isOn ? '开' : '关'}`;
  }
  onSlide({ progress }: Slider) {
    this.said.text = `滑动 ${Math.round(progress * 100)}`;
  }
  onText({ text }: EditBox) {
    this.said.text = `输入 ${text}`;
  }
}
