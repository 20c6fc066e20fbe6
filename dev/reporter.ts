import { Component, type EditBox, type Label, type Slider, type Toggle } from '#engine';

/** Shows what the controls of a page have reported last, and how often they have reported. */
export class Reporter extends Component {
  said!: Label;
  private count = 0;

  onClick(_event: unknown, name: string) {
    this.say(`点击 ${name}`);
  }
  onToggle({ isOn }: Toggle, name: string) {
    this.say(`${name} ${isOn ? '开' : '关'}`);
  }
  onSlide({ progress }: Slider) {
    this.say(`滑动 ${Math.round(progress * 100)}`);
  }
  onText({ text }: EditBox) {
    this.say(`输入 ${text}`);
  }
  onEnd({ text }: EditBox) {
    this.say(`完成 ${text}`);
  }

  say(text: string) {
    this.said.text = `${++this.count}: ${text}`;
  }
}
