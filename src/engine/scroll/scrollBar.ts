import { clamp } from '../core/geometry.ts';
import type { InputEvent } from '../input/event.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import type { ScrollView } from './scrollView.ts';

const SHORTEST_HANDLE = 40;

/** Shows how far a list has been scrolled, and nothing when all of it is in view. Its node is anchored in the middle, the handle at its lower end. */
export class ScrollBar extends Component {
  /** As long as the share that is in view. The player can drag it. */
  handle!: Node;
  private view: ScrollView | undefined;
  private lastY = 0;

  override onLoad() {
    this.node.watch(Change.size, () => this.view && this.show(this.view));
    this.handle.on('touchStart', this.onPress, this);
    this.handle.on('touchMove', this.onDrag, this);
    this.handle.on('touchEnd', this.onRelease, this);
    this.handle.on('touchCancel', this.onRelease, this);
  }

  /** For the view: places the handle. */
  show(view: ScrollView) {
    this.view = view;
    const most = view.getMaxScrollOffset().y;
    const share = most ? view.node.height / view.content.height : 1;
    this.node.opacity = most ? 255 : 0;
    this.handle.height = clamp(this.node.height * share, Math.min(SHORTEST_HANDLE, this.node.height), this.node.height);
    this.handle.y = this.way * (most ? 1 - view.getScrollOffset().y / most : 1) - this.node.height / 2;
  }

  /** How far the handle can move. */
  private get way(): number {
    return this.node.height - this.handle.height;
  }

  private onPress(event: InputEvent) {
    // The list below would take the touch as a drag of its own.
    event.takeOver();
    event.stop();
    this.lastY = this.node.toLocal(event.location).y;
    this.view?.grab();
  }
  private onDrag(event: InputEvent) {
    event.stop();
    const { y } = this.node.toLocal(event.location);
    if (this.view && this.way > 0)
      this.view.dragBy(0, ((this.lastY - y) * this.view.getMaxScrollOffset().y) / this.way);
    this.lastY = y;
  }
  private onRelease(event: InputEvent) {
    event.stop();
    this.view?.letGo({ x: 0, y: 0 });
  }
}
