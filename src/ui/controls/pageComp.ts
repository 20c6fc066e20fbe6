import { assets, Component, clamp, Node, Sprite } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

/** Larger than a dot, so that a finger hits it. */
const DOT_ROOM = 32;

/** A dot for each page, lined up by a layout on the node, which emits "pageChanged" (index). */
export class PageComp extends Component {
  /** Whether the first page follows the last. */
  canLoop = true;

  private index = 0;
  private dots: Node[] = [];

  /** The number of pages. The current one stays, even if it is gone. */
  get max(): number {
    return this.dots.length;
  }
  set max(count: number) {
    if (count === this.max) return;
    for (const dot of this.dots) dot.destroy();
    this.dots = Array.from({ length: count }, (_, i) => {
      const dot = this.createNode(i === this.index, i);
      dot.on('touchEnd', () => this.onTouch(i), this);
      this.node.addChild(dot);
      return dot;
    });
  }
  get currentIndex(): number {
    return this.index;
  }
  set currentIndex(wanted: number) {
    if (wanted === this.index || !this.max) return;
    const last = this.max - 1;
    if (this.index <= last) this.mark(this.dots[this.index], false);
    const nearest = clamp(wanted, 0, last);
    this.index = this.canLoop && nearest !== wanted ? last - nearest : nearest;
    this.mark(this.dots[this.index], true);
    this.node.emit('pageChanged', this.index);
  }

  next() {
    this.currentIndex++;
  }
  prev() {
    this.currentIndex--;
  }
  /** Does nothing beyond the last page. */
  setPageIndex(index: number) {
    if (index < this.max) this.currentIndex = index;
  }

  /** With `mark`, for pages that are shown by something other than dots. */
  protected createNode(isCurrent: boolean, index: number): Node {
    const dot = new Node(`page${index}`);
    dot.setSize(DOT_ROOM, DOT_ROOM);
    const picture = new Node();
    picture.addComponent(Sprite).sizeMode = 'own';
    dot.addChild(picture);
    this.mark(dot, isCurrent);
    return dot;
  }
  protected mark(dot: Node, isCurrent: boolean) {
    const sprite = dot.componentBelow(Sprite);
    if (sprite) sprite.picture = assets.get(isCurrent ? 'base/baseui/pageindex' : 'base/baseui/pagebg', 'picture');
  }

  private onTouch(index: number) {
    AudioMgr.inst.playClick();
    this.currentIndex = index;
  }
}
