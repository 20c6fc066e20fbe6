import { Component, type Slider, type Sprite } from '#engine';

const GOLD = 0xffd076;
const GREY = 0x6c7486;

/** A slider that can be drawn grey. Even then it can be dragged; its node emits "onSlide" after each step. */
export class GameSliderComp extends Component {
  slider!: Slider;
  filledPart!: Sprite;
  handleIcon!: Sprite;

  /** 0 to 1. */
  get value(): number {
    return this.slider.progress;
  }
  set value(share: number) {
    this.slider.progress = share;
  }
  set interactable(value: boolean) {
    this.handleIcon.grey = !value;
    // Its picture is white: the colour is all in the tint.
    this.filledPart.tint = value ? GOLD : GREY;
  }

  override onLoad() {
    this.node.on('slide', () => this.node.emit('onSlide'), this);
  }
}
