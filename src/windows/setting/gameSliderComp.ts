import { Component, type Slider, type Sprite } from '#engine';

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
    this.filledPart.grey = this.handleIcon.grey = !value;
  }

  override onLoad() {
    this.node.on('slide', () => this.node.emit('onSlide'), this);
  }
}
