import { Component, type Node, type Tween, tween } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const SECONDS = 0.3;

/** One icon of a carousel. */
export abstract class SlideItem extends Component {
  /** Whether it is the one in the middle. */
  abstract selected: boolean;
  /** Shows a member of the ring, up to date; the carousel uses its icons again and again. */
  abstract showId(id: number): void;
}

/** An icon, how many places it comes to rest from the middle, and which member of the ring it shows. */
type Place = { item: SlideItem; slot: number; index: number };

/**
 * Icons in a row that closes into a ring, with the chosen one in the middle. A touched icon glides there, the shorter
 * way round, and the node emits "indexChanged".
 */
export abstract class SlideComp extends Component {
  /** The gap between two icons. */
  spacingx = 12;
  /** How many icons are shown at most. */
  maxCount = 7;
  /** The scale of the icons beside the middle. */
  sideScale = 1;
  /** Holds the icons; without it they lie on the carousel itself. */
  mask: Node | undefined;

  /** The prefab of an icon, which has a `SlideItem`. */
  protected abstract readonly itemPath: string;

  private ids: readonly number[] = [];
  private index = 0;
  /** From left to right. Those that the row has no use for are hidden, not destroyed. */
  private items: SlideItem[] = [];
  private row: Place[] = [];
  private pitch = 0;
  /** How many places the row has still to glide to the left. */
  private way = 0;
  private slide: Tween<object> | undefined;

  /** The id in the middle; 0 without ids. */
  get selectHeroId(): number {
    return this.ids[this.index] ?? 0;
  }

  /** Fills the ring. The row glides there if another index was in the middle. */
  setData(ids: readonly number[], index = 0, maxCount = this.maxCount) {
    this.ids = ids;
    this.maxCount = maxCount;
    const apart = Math.abs(index - this.index);
    this.way = 0;
    this.createItems(index, Math.max(0, Math.min(apart, ids.length - apart)));
  }
  /** Draws all icons anew. */
  updateView() {
    for (const { item, index } of this.row) item.showId(this.ids[index]);
  }

  /** Puts an index in the middle that lies so many places to the right of it. */
  private createItems(middle: number, places: number) {
    this.index = middle;
    this.way += places;
    const { length } = this.ids;
    const { left, right } = this.ends;
    // Those that leave glide out of the row, instead of vanishing at once.
    const leaving = Math.ceil(Math.abs(this.way));
    const first = this.way > 0 ? left - leaving : left;
    const last = this.way < 0 ? right + leaving : right;
    this.row = Array.from({ length: length && last - first + 1 }, (_, i) => {
      const slot = first + i;
      const index = (((middle + slot) % length) + length) % length;
      return { item: this.itemAt(i), slot, index };
    });
    for (const { item, slot } of this.row) item.selected = slot === 0;
    for (const spare of this.items.slice(this.row.length)) spare.node.active = false;
    this.updateView();
    this.place();
    this.glide();
  }
  /** The slots of the first and the last icon at rest: an even number has one more on the right. */
  private get ends() {
    const shown = Math.min(this.ids.length, this.maxCount);
    const right = Math.floor(shown / 2);
    return { left: right + 1 - shown, right };
  }

  private itemAt(i: number): SlideItem {
    this.items[i] ??= this.createItem(i);
    return this.items[i];
  }
  private createItem(i: number): SlideItem {
    const item = ViewUtil.createPrefabNode(this.itemPath)?.component(SlideItem);
    if (!item) throw new Error(`"${this.itemPath}" is no icon of a carousel`);
    (this.mask ?? this.node).addChild(item.node);
    item.node.on('touchEnd', () => this.onTouch(this.row[i]), this);
    this.pitch = item.node.width + this.spacingx;
    return item;
  }

  private onTouch({ slot, index }: Place) {
    if (slot === 0) return;
    AudioMgr.inst.playClick();
    this.createItems(index, slot);
    this.node.emit('indexChanged');
  }

  private glide() {
    this.slide?.stop();
    if (!this.way) return;
    const moved = { way: this.way };
    const onStep = () => {
      this.way = moved.way;
      this.place();
    };
    this.slide = tween(moved, this).to(SECONDS, { way: 0 }, { easing: 'sineOut', onStep }).start();
  }
  /** Beyond the ends of the row icons fade away over one place. */
  private place() {
    const { left, right } = this.ends;
    for (const { item, slot } of this.row) {
      const at = slot + this.way;
      const seen = 1 - Math.max(at - right, left - at, 0);
      const { node } = item;
      node.active = seen > 0;
      node.opacity = 255 * Math.max(0, seen);
      node.setPosition(at * this.pitch, 0);
      node.setScale(1 - (1 - this.sideScale) * Math.min(1, Math.abs(at)));
    }
  }
}

/** The skins of a hero. */
export class HeroSkinSlideComp extends SlideComp {
  protected override readonly itemPath = 'prefabs/win/illustratedbook/heroSkinInfoItem';
}

/** The heroes of a book. */
export class HeroSlideComp extends SlideComp {
  protected override readonly itemPath = 'prefabs/win/collectionbook/heroBookInfoItem';
}
