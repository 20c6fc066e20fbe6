import { Component, type ComponentClass, type Node, type ScrollView, type Size, Widget } from '#engine';
import { finishEntrance, restingY, riseIn } from './entrance.ts';
import { type Cell, columnsFitting, gridPlace, isSeenInColumn, isSeenInRow, slotX } from './listGeometry.ts';
import { inSlices } from './slices.ts';

/** What a list tells the component of an entry. */
export interface ListItem extends Component {
  /** Each time the entry is found to be in view, so again and again. */
  isInViewRect?(isSeen: true): void;
  /** The list has let go of the node: it goes back to its pool, or is destroyed here. Without this the list destroys it. */
  recover?(): void;
}

/** Steps that pass between two tests of all entries while the list moves. */
const CHECK_FREQUENT = 10;
/** Seconds after a drag on the bar during which the content doesn't coast. */
const REST_AFTER_HANDLE = 1;

/**
 * A scrolling list or grid of nodes that a screen makes: `addItem` for each, then `resizeContent`.
 * Entries out of view are inactive.
 */
export class ListViewCtrl extends Component {
  scrollView!: ScrollView;
  /** The size of a cell; with 0 each entry's own. */
  itemWidth = 0;
  itemHeight = 0;
  spacingx = 0;
  spacingy = 0;
  /** Follows `itemWidth` and the view's width, for the last time with the first entry, unless `mustcolumn`. */
  column = 1;
  mustcolumn = false;
  /** Above 0 the entries stand in one row. */
  raw = 0;
  minContentHeight = 0;
  /** Content that is narrower than the view lies in its middle. */
  alginHorizonCenter = false;
  /** Only the calls that scroll switch entries on and off. */
  manualCloseCheckView = false;
  /** Whether the player can drag the bar's handle. */
  extraScrollBar = true;
  /** Entries of a page. */
  numPage = 1;

  private entries: Node[] = [];
  private itemClass: ComponentClass<ListItem> | undefined;
  /** Where the next stacked entry begins. */
  private currentY = 0;
  private viewSize: Size | undefined;
  private isLayoutDirty = false;
  private goesToBottom = false;
  /** Steps since a test of all entries became due. */
  private waited: number | undefined;
  private addSlice: (() => boolean) | undefined;
  private page = 0;
  private paging: { pages: number; addPage(): void } | undefined;

  get items(): readonly Node[] {
    return this.entries;
  }
  get pageIndex(): number {
    return this.page;
  }
  /** The height of the content, not of what is seen of it. */
  get viewHeight(): number {
    return this.content.height;
  }

  /** A value that is missing or below 0 stays as it is. */
  initListCtrl(itemWidth = -1, itemHeight = -1, spacingx = -1, spacingy = -1) {
    if (itemWidth >= 0) this.itemWidth = itemWidth;
    if (itemHeight >= 0) this.itemHeight = itemHeight;
    if (spacingx >= 0) this.spacingx = spacingx;
    if (spacingy >= 0) this.spacingy = spacingy;
    this.countColumns();
  }
  /** Measures the view, as the first entry does. Of another size the list learns in the next step by itself. */
  initViewRect() {
    const { node } = this.scrollView;
    node.component(Widget)?.alignNow();
    this.viewSize = { width: node.width, height: node.height };
    this.countColumns();
  }

  override start() {
    this.scrollView.node.on('scrolling', this.checkSoon, this);
    const bar = this.scrollView.scrollBar;
    if (!bar) return;
    if (!this.extraScrollBar) return bar.handle.removeAll(bar);
    bar.handle.on('touchStart', this.onHandlePressed, this);
    bar.handle.on('touchMove', this.checkEntries, this);
    bar.handle.on('touchEnd', this.onHandleReleased, this);
    bar.handle.on('touchCancel', this.onHandleReleased, this);
  }
  override update() {
    this.followView();
    this.fillOn();
    // What doesn't fill the view can't be scrolled to its bottom.
    if (this.paging && this.content.height <= this.scrollView.node.height) this.nextPage();
    if (this.isLayoutDirty) {
      this.isLayoutDirty = false;
      this.relayoutItems();
      this.resizeContent();
      if (this.goesToBottom) this.scrollToBottom();
      this.goesToBottom = false;
    }
    if (this.scrollView.isScrolling || this.scrollView.isAutoScrolling) this.checkSoon();
    if (this.waited !== undefined && ++this.waited > CHECK_FREQUENT) {
      this.waited = undefined;
      this.checkEntries();
    }
  }

  /** The first entries may have come before the window had its size, and the screen may change its own. */
  private followView() {
    const { viewSize, column } = this;
    const { width, height } = this.scrollView.node;
    if (!viewSize || (viewSize.width === width && viewSize.height === height)) return;
    this.initViewRect();
    if (column === this.column) this.checkEntries();
    else this.isLayoutDirty = true;
  }

  // ---- entries ----

  /** Appends an entry: to the grid, or `stacked` below the last by its own height. The class holds for all entries. */
  addItem(node: Node, itemClass?: ComponentClass<ListItem>, stacked = false, animate = false) {
    if (!this.viewSize) this.initViewRect();
    this.itemClass = itemClass;
    this.content.addChild(node);
    node.component(Widget)?.alignNow();
    const { x, y } = this.placeInGrid(node, this.entries.length);
    node.setPosition(x, stacked ? this.stack(node) : y);
    this.entries.push(node);
    if (this.manualCloseCheckView) return;
    this.checkEntry(node);
    if (animate && node.active && this.column <= 1) riseIn(node, this.entries.length);
  }
  /**
   * For long lists: calls `add` for each record, a millisecond's worth now and in each step, until the list is emptied.
   * Meanwhile the content keeps its size, so that a list that was emptied without scrolling stays where it is.
   */
  fillInSlices<T>(records: readonly T[], add: (record: T, index: number) => void) {
    this.addSlice = inSlices(records, add);
    this.fillOn();
  }
  /** Places nothing: `relayoutItems` follows. */
  addItemToTop(node: Node) {
    if (!this.viewSize) this.initViewRect();
    this.content.addChild(node);
    this.entries.unshift(node);
  }
  /** Answers the entry if it is kept. The others close the gap in the next step. */
  removeItem(node: Node | undefined, index = -1, keep = false): Node | undefined {
    const place = index === -1 && node ? this.entries.indexOf(node) : index;
    const entry = this.entries[place];
    if (!entry) return undefined;
    this.entries.splice(place, 1);
    this.isLayoutDirty = true;
    this.takeOut(entry);
    if (keep) return entry;
    entry.destroy();
    return undefined;
  }
  removeAllItems(scrollTop = true, destroyNodes = true) {
    this.clear((node) => destroyNodes && node.destroy());
    if (scrollTop) this.scrollToTop();
  }
  /** Empties the list and hands each entry back to its component. */
  recoverAllItem() {
    this.clear((node) => {
      const item = this.itemOf(node);
      if (item?.recover) item.recover();
      else node.destroy();
    });
    this.scrollToTop();
  }
  /** Paging and stacking begin anew; the entries stay. */
  resetListState() {
    this.restart();
    this.resizeContent();
  }
  switchNodeTo(node: Node, index: number) {
    const place = this.entries.indexOf(node);
    if (place < 0) return;
    this.entries.splice(place, 1);
    this.entries.splice(index, 0, node);
    node.siblingIndex = index;
    this.isLayoutDirty = true;
  }

  /** Calls `handler` now and at each arrival at the bottom while there are pages; it adds those of `pageOf`. */
  initPageList(total: number, handler: () => void, receiver?: unknown) {
    this.scrollView.node.on('scroll-to-bottom', this.nextPage, this);
    this.page = 0;
    this.paging = { pages: Math.ceil(total / this.numPage), addPage: handler.bind(receiver) };
    this.paging.addPage();
  }
  /** Those of all records that stand on the present page. */
  pageOf<T>(records: readonly T[]): T[] {
    return records.slice(this.pageIndex * this.numPage, (this.pageIndex + 1) * this.numPage);
  }

  // ---- places ----

  /** In the next step the entries are placed anew, and the list scrolls to its bottom. */
  setLayoutDirty() {
    this.isLayoutDirty = true;
    this.goesToBottom = true;
  }
  /** Places all entries anew: a single column is stacked by their own heights, a grid stays one. */
  relayoutItems() {
    this.currentY = 0;
    for (const [index, node] of this.entries.entries()) {
      finishEntrance(node);
      const { x, y } = this.placeInGrid(node, index);
      if (this.columns > 1) node.setPosition(x, y);
      else node.setPosition(slotX(node, 0, this.spacingx), this.stack(node));
    }
    this.checkEntries();
  }
  resizeContent() {
    const { content, scrollView, spacingx } = this;
    if (scrollView.horizontal)
      content.setSize(this.entries.length * (this.itemWidth + spacingx) + spacingx, this.itemHeight + this.spacingy);
    else content.height = Math.max(this.heightOfRows(), this.minContentHeight);
    if (!this.alginHorizonCenter) return;
    content.setPosition(Math.max(0, Math.floor((scrollView.node.width - content.width) / 2)), 0);
    // The entries were added to content that lay elsewhere.
    this.checkEntries();
  }
  resetContentPositon() {
    this.content.setPosition(0, 0);
  }

  // ---- scrolling ----

  /** Switches on the entries that are in view, and the others off. */
  refreshViewRect() {
    for (const node of [...this.entries]) this.checkEntry(node);
  }
  scrollToTop() {
    this.jump(0, 1);
  }
  scrollToBottom() {
    this.jump(0, 0);
  }
  scrollToRight() {
    this.jump(1, 1);
  }
  scrollToItem(node: Node) {
    const index = this.entries.indexOf(node);
    if (index >= 0) this.jump(0, this.heightOf(index));
  }
  /** `offset` is a share of the whole way, to the right or up. */
  scrollToIndex(index: number, seconds = 0, offset = 0) {
    if (index < 0) return;
    if (this.scrollView.horizontal) this.jump(index / (this.entries.length || 1) + offset, 1, seconds);
    else this.jump(0, this.heightOf(index) + offset, seconds);
  }
  /** As `scrollToIndex`, but a row takes a share of its whole way. */
  scrollTo(position: number, seconds = 0, offset = 0) {
    if (this.scrollView.horizontal && position >= 0) this.jump(position, 1, seconds);
    else this.scrollToIndex(position, seconds, offset);
  }

  private jump(x: number, y: number, seconds = 0) {
    this.scrollView.scrollTo(x, y, seconds);
    this.refreshViewRect();
  }
  /** From 1 for the first entry to 0 for the last. */
  private heightOf(index: number): number {
    return this.entries.length > 1 ? 1 - index / (this.entries.length - 1) : 1;
  }
  private fillOn() {
    if (!this.addSlice) return;
    const { content } = this;
    const { height, width } = content;
    const isDone = this.addSlice();
    if (isDone) this.addSlice = undefined;
    this.resizeContent();
    if (isDone) return;
    if (this.scrollView.horizontal) content.width = Math.max(width, content.width);
    else content.height = Math.max(height, content.height);
  }
  private nextPage() {
    if (!this.paging || this.addSlice || this.page + 1 >= this.paging.pages) return;
    this.page++;
    this.paging.addPage();
  }
  private onHandlePressed() {
    this.unschedule(this.coastAgain);
    this.scrollView.inertia = false;
  }
  private onHandleReleased() {
    this.scheduleOnce(this.coastAgain, REST_AFTER_HANDLE);
  }
  private coastAgain() {
    this.scrollView.inertia = true;
  }

  private get content(): Node {
    return this.scrollView.content;
  }
  private get columns(): number {
    return this.raw > 0 ? Number.POSITIVE_INFINITY : this.column;
  }
  private countColumns() {
    if (this.itemWidth && !this.mustcolumn)
      this.column = columnsFitting(this.scrollView.node.width, this.itemWidth, this.spacingx);
  }
  private cellOf({ width, height, anchorX, anchorY }: Node): Cell {
    return { width: this.itemWidth || width, height: this.itemHeight || height, anchorX, anchorY };
  }
  private placeInGrid(node: Node, index: number) {
    return gridPlace(this.cellOf(node), index, this.columns, { x: this.spacingx, y: this.spacingy });
  }
  /** Takes the room below what has been stacked so far, and answers the entry's y. */
  private stack({ height, anchorY }: Node): number {
    const y = this.currentY - height * (1 - anchorY);
    this.currentY -= height + this.spacingy;
    return y;
  }
  private heightOfRows(): number {
    const { entries, itemHeight, spacingy } = this;
    const last = entries.at(-1);
    if (!last) return 0;
    if (itemHeight) return Math.ceil(entries.length / this.column) * (itemHeight + spacingy) + spacingy;
    return last.height - restingY(last) + spacingy;
  }

  private itemOf(node: Node): ListItem | undefined {
    return this.itemClass && node.component(this.itemClass);
  }
  private checkSoon() {
    this.waited ??= 0;
  }
  private checkEntries() {
    if (!this.manualCloseCheckView) this.refreshViewRect();
  }
  private checkEntry(node: Node) {
    const { content, viewSize = this.scrollView.node } = this;
    const isSeen =
      this.raw > 0
        ? isSeenInRow(this.cellOf(node), content.x + node.x, viewSize.width)
        : isSeenInColumn(this.cellOf(node), content.y + restingY(node), viewSize.height, this.spacingy);
    if (isSeen) this.itemOf(node)?.isInViewRect?.(true);
    node.active = isSeen;
  }

  private clear(letGo: (node: Node) => void) {
    for (const node of this.entries.splice(0).reverse()) {
      this.takeOut(node);
      letGo(node);
    }
    this.restart();
  }
  /** Whoever shows the node next must not find it hidden or half-way in. */
  private takeOut(node: Node) {
    node.detach();
    finishEntrance(node);
    if (!this.manualCloseCheckView) node.active = true;
  }
  private restart() {
    this.page = 0;
    this.paging = undefined;
    this.addSlice = undefined;
    this.currentY = 0;
  }
}
