import { Component, type InputEvent, type Node } from '#engine';

/** How far the handle may get from the middle of the screen. */
const REACH = { x: 1200, y: 410 };

/** Moves a panel that is dragged by it. */
export class WindowHandle extends Component {
  panel!: Node;

  override onLoad() {
    this.node.on('touchMove', this.onDrag, this);
  }

  private onDrag({ delta }: InputEvent) {
    const { x, y, width, height } = this.node.worldBox();
    const place = { x: x + width / 2 + delta.x, y: y + height / 2 + delta.y };
    if (Math.abs(place.x) > REACH.x || Math.abs(place.y) > REACH.y) return;
    this.panel.setPosition(this.panel.x + delta.x, this.panel.y + delta.y);
  }
}
