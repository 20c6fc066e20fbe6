import { Component, type Node } from '#engine';
import type { gamedef } from '#proto';
import { MAX_CHAT_COUNT } from '#src/data/social/socialDataMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { inSlices } from '#src/ui/lists/slices.ts';

/** Scrolled by a fraction the list still stands at its end. */
const TOLERANCE = 1;

/**
 * Keeps the rows of a list in step with a conversation, the newest at its lower end. Rows that stay are kept, and those
 * of dropped messages destroyed. The end stays in sight while it is; what the player has scrolled up to stays as well.
 */
export class MessageRows extends Component {
  ctrl!: ListViewCtrl;
  maxCount = MAX_CHAT_COUNT;
  /** Makes a row, anchored at its upper edge. */
  createRow: (message: gamedef.ChatMessage) => Node | undefined = () => undefined;

  private topic: unknown;
  private last: gamedef.ChatMessage | undefined;
  /** Makes rows for what was said before those that are there. */
  private fillUp: (() => boolean) | undefined;

  /** Whether the newest row is in sight. */
  get isAtEnd(): boolean {
    const view = this.ctrl.scrollView;
    return view.getScrollOffset().y + TOLERANCE >= view.getMaxScrollOffset().y;
  }

  /**
   * Shows what has been said on a topic, and gives those messages that are new since the last time. On another topic, or
   * after the messages have been lost, it begins anew with `opening`.
   */
  show(topic: unknown, messages: readonly gamedef.ChatMessage[], opening?: gamedef.ChatMessage): gamedef.ChatMessage[] {
    const known = this.last ? messages.lastIndexOf(this.last) : -1;
    const isSame = topic === this.topic && (this.last ? known >= 0 : this.ctrl.items.length > 0);
    this.topic = topic;
    this.last = messages.at(-1);
    if (!isSame) {
      this.begin(opening ? [opening, ...messages] : messages);
      return [];
    }
    const news = messages.slice(known + 1);
    if (news.length) this.change(() => this.append(news));
    return news;
  }

  scrollToEnd() {
    this.ctrl.scrollToBottom();
  }

  override update() {
    const { fillUp } = this;
    if (!fillUp) return;
    this.change(() => {
      if (fillUp()) this.fillUp = undefined;
    });
  }

  /** Fills the view from its lower edge up; the rest follows in the next steps. */
  private begin(messages: readonly gamedef.ChatMessage[]) {
    const { ctrl } = this;
    ctrl.removeAllItems();
    const height = ctrl.scrollView.node.height;
    let filled = 0;
    const older = messages.slice(-this.maxCount).reverse();
    while (older.length && filled < height) filled += this.addAbove(older.shift() as gamedef.ChatMessage);
    this.fillUp = older.length ? inSlices(older, (message) => this.addAbove(message)) : undefined;
    this.layOut();
    this.scrollToEnd();
  }
  private addAbove(message: gamedef.ChatMessage): number {
    const row = this.createRow(message);
    if (!row) return 0;
    this.ctrl.addItemToTop(row);
    return row.height;
  }
  private append(messages: readonly gamedef.ChatMessage[]) {
    for (const message of messages) {
      const row = this.createRow(message);
      if (row) this.ctrl.addItem(row, undefined, true);
    }
    for (const row of this.ctrl.items.slice(0, -this.maxCount)) this.ctrl.removeItem(row);
  }

  /** Changes the rows or their view. */
  change(act: () => void) {
    const { ctrl } = this;
    const { content, isScrolling, isAutoScrolling } = ctrl.scrollView;
    const follows = this.isAtEnd && !isScrolling && !isAutoScrolling;
    const read = ctrl.items.findLast((row) => row.active);
    const before = read?.y ?? 0;
    act();
    this.layOut();
    if (follows) return this.scrollToEnd();
    if (read?.parent === content) content.y += before - read.y;
    ctrl.refreshViewRect();
  }
  private layOut() {
    this.ctrl.relayoutItems();
    this.ctrl.resizeContent();
  }
}
