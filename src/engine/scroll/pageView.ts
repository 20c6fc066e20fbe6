import { clamp, type Point } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import type { Node } from '../tree/node.ts';
import { localBox } from '../tree/space.ts';
import { ScrollView } from './scrollView.ts';

const TURN_SECONDS = 0.3;
/** A faster swipe, in units a second, turns the page however short it is. */
const QUICK_SWIPE = 200;

/** Shows one child of the content at a time, each in the middle of a page as large as the view. */
export class PageView extends ScrollView {
  override horizontal = true;
  override vertical = false;
  private page = 0;

  get pageCount(): number {
    return this.content.children.length;
  }
  /** The page that is shown or being turned to, from 0. */
  get currentPage(): number {
    return this.existing(this.page);
  }
  addPage(page: Node) {
    this.content.addChild(page);
    this.arrange();
  }
  /** Turns to a page; with no time it is there at once. */
  scrollToPage(index: number, seconds = TURN_SECONDS) {
    this.page = this.existing(index);
    this.scrollToOffset({ x: this.page * this.node.width, y: 0 }, seconds);
  }

  override onLoad() {
    super.onLoad();
    this.content.watch(Change.children, () => this.arrangeSoon());
  }

  override arrange() {
    const { content } = this;
    const { width, height } = this.node;
    content.setSize(width * this.pageCount, height);
    const whole = localBox(content);
    content.children.forEach((page, i) => {
      const own = localBox(page);
      const x = whole.x + width * (i + 0.5) - (own.x + own.width / 2);
      page.setPosition(x, whole.y + height / 2 - (own.y + own.height / 2));
    });
    if (!this.isScrolling && !this.isAutoScrolling) this.place({ x: this.currentPage * width, y: 0 });
    super.arrange();
  }

  /** A touch that is only a tap lets the page turn on. */
  override stopScrolling() {
    return false;
  }
  /** The wheel turns the list round it instead. */
  override wheelBy(): boolean {
    return false;
  }
  protected override coast({ x }: Point) {
    const nearest = Math.round(this.getScrollOffset().x / this.node.width);
    const turn = Math.abs(x) > QUICK_SWIPE ? Math.sign(x) : clamp(nearest - this.page, -1, 1);
    this.scrollToPage(this.page + turn);
  }

  private existing(index: number): number {
    return clamp(index, 0, Math.max(0, this.pageCount - 1));
  }
}
