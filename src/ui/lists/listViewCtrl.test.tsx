/*
 * Drives `ListViewCtrl` through real scroll lists on the stage. `listOf` shows a list, `fill` adds
 * entries and then has the content resized, and the small readers turn the result into plain
 * numbers: places, active entries, scroll offset. Work that the list puts off is brought about
 * with `step` and `pass`, so an expectation before such a call is about what happens inside the
 * call itself.
 */
import { expect, test, vi } from 'vitest';
import { type Attributes, Component, device, instantiate, Node, stage, step, Widget } from '#engine';
import { ScrollList } from '#kit';
import { finger, nodeNamed, pass, useGame } from '#src/testing.ts';
import { show } from '#src/ui/testing.tsx';
import { ListViewCtrl } from './listViewCtrl.ts';

useGame();

/**
 * Records what the list calls on its entries: `seen` counts the times an entry was told that it is
 * in view, `recovered` whether it was handed back.
 */
class Entry extends Component {
  seen = 0;
  recovered = false;
  isInViewRect() {
    this.seen++;
  }
  recover() {
    this.recovered = true;
  }
}

const CARDS = { itemWidth: 191, itemHeight: 266, spacingx: 20, spacingy: 20 };
const ROWS = { itemHeight: 100 };

/** The view is 1000 × 400. */
const listOf = (list: Attributes<ListViewCtrl>, horizontal = false) =>
  show(<ScrollList width={horizontal ? 1000 : 1024} height={400} list={list} horizontal={horizontal} />, ListViewCtrl);

function entry(height = 100): Node {
  const node = new Node();
  node.setSize(200, height);
  node.addComponent(Entry);
  return node;
}
/**
 * Adds to the entries already there, so `count` is not the final length.
 */
function fill(list: ListViewCtrl, count: number): ListViewCtrl {
  for (let i = 0; i < count; i++) list.addItem(entry(), Entry);
  list.resizeContent();
  return list;
}
const placesOf = (list: ListViewCtrl) => list.items.map(({ x, y }) => [x, y]);
const shownOf = (list: ListViewCtrl) => list.items.flatMap((node, i) => (node.active ? [i] : []));
const rangeOf = (list: ListViewCtrl) => [shownOf(list)[0], shownOf(list).at(-1)];
const offsetOf = (list: ListViewCtrl) => list.scrollView.getScrollOffset();

// For the first row, (1000 - 20) / (191 + 20) gives 4 columns. The seventh entry has index 6, so
// column 2 and row 1: x = 191 * 2.5 + 3 * 20 = 537.5 and y = -(266 * 1.5 + 2 * 20) = -439. Three
// rows and four gaps make 878. An entry wider than the view still gets one column.
test.each([
  [CARDS, 4, [537.5, -439], 878],
  [{ ...CARDS, minContentHeight: 1000 }, 4, [537.5, -439], 1000],
  [{ ...CARDS, column: 3 }, 3, [115.5, -725], 878],
  [{ ...CARDS, itemWidth: 1200 }, 1, [620, -1869], 2594],
  [{ spacingy: 10 }, 1, [100, -720], 1050],
])('nine entries with %o stand in %i columns, the seventh at %o, %i high', (fields, columns, seventh, height) => {
  const list = fill(listOf(fields), 9);
  expect([list.column, placesOf(list)[6], list.viewHeight]).toEqual([columns, seventh, height]);
});

test('a list that is filled before it is shown counts its columns by its final width', () => {
  const window = instantiate(
    <node width={1024} height={400} active={false}>
      <ScrollList width={300}>
        <Widget left={0} right={0} />
      </ScrollList>
    </node>,
  );
  stage.world.addChild(window);
  const list = window.componentBelow(ListViewCtrl) as ListViewCtrl;
  list.initListCtrl(191, 266, 20, 20);
  // Sizes that make no sense must leave the earlier ones in force, or the seventh entry would lie
  // elsewhere.
  list.initListCtrl(Number.NaN, -1);
  expect(placesOf(fill(list, 7))[6]).toEqual([537.5, -439]);
});

test('a list that was filled before its view had a size shows what fits in it, in as many columns', () => {
  const list = listOf(CARDS);
  const frame = list.scrollView.node.parent as Node;
  frame.setSize(24, 0);
  fill(list, 12);
  // The view is 24 narrower than its frame, so it becomes 800 wide: 780 / 211 gives 3 columns. In
  // a height of 600 the third row starts at 592 and the fourth at 878, which leaves 9 entries in
  // view.
  frame.setSize(824, 600);
  pass(0.1);
  expect([shownOf(list).length, placesOf(list)[6]]).toEqual([9, [115.5, -725]]);
});

test('stacked entries lie below each other by their own heights, also after one was put in front or has grown', () => {
  const list = listOf({ spacingy: 10 });
  const heights = () => list.items.map(({ y }) => y);
  for (const height of [100, 60, 40]) list.addItem(entry(height), undefined, true);
  expect(heights()).toEqual([-50, -140, -200]);

  list.addItemToTop(entry(300));
  // This is the entry that was first before the one of 300 went on top.
  list.items[1].height = 200;
  list.setLayoutDirty();
  step();
  list.addItem(entry(20), undefined, true);
  expect(heights()).toEqual([-150, -410, -550, -610, -650]);
  // Heights of 620 and four gaps of 10 make 660, which is 260 more than the view: the list lies at
  // its end.
  expect(offsetOf(list).y).toBe(260);
});

test.each([
  ['a grid', false],
  ['a row', true],
])('%s closes its gaps in the next step and keeps its form', (_, horizontal) => {
  const list = fill(listOf(CARDS, horizontal), 9);
  const places = placesOf(list);
  const [first, second, third] = list.items;
  expect(list.removeItem(new Node())).toBeUndefined();
  // The second entry is taken out by index while the first is still there. The last argument keeps
  // it alive, whereas `first` is destroyed.
  expect(list.removeItem(undefined, 1, true)).toBe(second);
  list.removeItem(first);
  list.switchNodeTo(third, 5);
  step();
  expect(placesOf(list)).toEqual(places.slice(0, 7));
  expect(list.scrollView.content.children).toEqual(list.items);
  expect([list.items[5] === third, first.isValid, second.isValid]).toEqual([true, false, true]);
});

// 21 rows of 100 in a view of 400 leave 1700 to scroll. An index is turned into a share of that
// way, not into the entry's own place: 10 of 20 is 850, and an offset of 0.25 takes it back to
// 425. Entries up to a view's height above the edge stay active, so the bottom shows from 12 on.
test.each<[string, (list: ListViewCtrl) => void, number, number[]]>([
  ['to the top', (list) => list.scrollToTop(), 0, [0, 4]],
  ['to the bottom', (list) => list.scrollToBottom(), 1700, [12, 20]],
  ['to an entry', (list) => list.scrollToItem(list.items[10]), 850, [4, 12]],
  ['to an index with an offset', (list) => list.scrollToIndex(10, 0, 0.25), 425, [0, 8]],
  ['to no index', (list) => list.scrollTo(-1), 0, [0, 4]],
])('a jump %s shows its entries inside the call', (_, jump, offset, range) => {
  const list = fill(listOf(ROWS), 21);
  jump(list);
  expect([offsetOf(list).y, rangeOf(list)]).toEqual([offset, range]);
  const told = list.items.map((node) => !!node.component(Entry)?.seen);
  // The first five were told while the list was being filled, the others only if the jump brought
  // them into view.
  expect(told).toEqual(list.items.map((node, i) => i <= 4 || node.active));
});

test('a row scrolls by shares, and lies in the middle while it is short', () => {
  const list = fill(listOf({ itemWidth: 90, itemHeight: 90, spacingx: 10, alginHorizonCenter: true }, true), 2);
  // Two entries and three gaps take 210, and half of the remaining 790 is 395.
  expect(list.scrollView.content.x).toBe(395);
  fill(list, 6);
  expect(rangeOf(list)).toEqual([0, 7]);
  fill(list, 32);
  list.scrollTo(0.5);
  expect([offsetOf(list).x, rangeOf(list)]).toEqual([1505, [15, 24]]);
  // 40 entries take 4010, which leaves 3010 to scroll. A row divides by the number of entries, 10
  // / 40, where a column divides by the last index.
  list.scrollToIndex(10);
  expect(offsetOf(list).x).toBe(752.5);
  list.scrollToRight();
  expect(rangeOf(list)).toEqual([30, 39]);
});

test('while the list moves its entries are tested in every eleventh step, and once more at its end', () => {
  const list = fill(listOf(ROWS), 50);
  list.scrollToIndex(49, 0.5);
  // Holds the steps after which other entries are active than before; a test that switches nothing
  // leaves no trace here.
  const tested = [];
  for (let i = 1; i <= 60; i++) {
    const before = shownOf(list).join();
    step();
    if (shownOf(list).join() !== before) tested.push(i);
  }
  expect(tested).toEqual([11, 22, 33]);
  expect(list.items[49].active).toBe(true);
});

test('a list that has become short and moves back by itself shows what has come into view', () => {
  const list = fill(listOf(ROWS), 50);
  list.scrollToBottom();
  // Six entries need only 600, so the old offset of 4600 lies far beyond the new end at 200.
  while (list.items.length > 6) list.removeItem(list.items[0]);
  pass(0.3);
  expect(shownOf(list)).toHaveLength(6);
});

test('a list that is not to check switches entries only when it is told to scroll', () => {
  const list = fill(listOf({ ...ROWS, manualCloseCheckView: true }), 20);
  list.relayoutItems();
  finger.drag({ x: 0, y: -150 }, { x: 0, y: 150 });
  pass(1);
  expect(shownOf(list)).toHaveLength(20);
  list.scrollToTop();
  expect(rangeOf(list)).toEqual([0, 4]);
});

test('emptying destroys the entries, leaves them alive, or hands them back ready to be shown', () => {
  const list = listOf(ROWS);
  // Follows the first entry, which the jump to the bottom has switched off: if it is active
  // afterwards, emptying has switched it on again.
  const fateAfter = (empty: () => void) => {
    const [first] = fill(list, 20).items;
    list.scrollToBottom();
    empty();
    step();
    expect([list.items, list.scrollView.content.children]).toEqual([[], []]);
    return [first.isValid && first.active, first.component(Entry)?.recovered, offsetOf(list).y];
  };
  expect(fateAfter(() => list.removeAllItems())).toEqual([false, false, 0]);
  expect(fateAfter(() => list.removeAllItems(false, false))).toEqual([true, false, 1600]);
  expect(fateAfter(() => list.recoverAllItem())).toEqual([true, true, 0]);
  // One entry added without a class is enough for `recoverAllItem` to destroy them all, even those
  // that could be recovered.
  const withoutClass = () => {
    list.addItem(entry());
    list.recoverAllItem();
  };
  expect(fateAfter(withoutClass)).toEqual([false, false, 0]);
});

test('pages come at the bottom until there are none, and not after the list was emptied', () => {
  const list = listOf({ ...ROWS, numPage: 20 });
  const pages: number[] = [];
  const addPage = () => {
    pages.push(list.pageIndex);
    fill(list, Math.min(20, 45 - list.items.length));
  };
  // Goes up first, so that each pull arrives at the bottom anew.
  const pull = () => {
    list.scrollToTop();
    list.scrollToBottom();
  };
  list.initPageList(45, addPage);
  // `initPageList` asks for page 0 itself, two pulls bring pages 1 and 2 with the last five
  // entries, and the other two must ask for nothing.
  for (let i = 0; i < 4; i++) pull();
  expect([pages, list.items.length]).toEqual([[0, 1, 2], 45]);

  list.removeAllItems();
  list.initPageList(45, addPage);
  pull();
  list.removeAllItems();
  pull();
  expect(pages).toEqual([0, 1, 2, 0, 1]);
});

test('a list that is filled in slices grows by a millisecond of work in each step, until it is emptied', () => {
  const list = listOf(ROWS);
  let now = 0;
  // The clock moves only through `takeTime`, so the slices don't depend on the speed of the
  // machine.
  vi.spyOn(device, 'elapsed').mockImplementation(() => now);
  const takeTime = (milliseconds: number) => {
    now += milliseconds;
    list.addItem(entry());
  };
  const heightAfterStep = () => {
    step();
    return list.viewHeight;
  };
  // The call itself adds entries until a millisecond is used up: 0, 0 and 2 make three rows. The 9
  // fills the next step alone, and the last two share the one after.
  list.fillInSlices([0, 0, 2, 9, 0, 0], takeTime);
  expect([list.viewHeight, heightAfterStep(), heightAfterStep(), heightAfterStep()]).toEqual([300, 400, 600, 600]);
  list.fillInSlices([2, 2], takeTime);
  list.removeAllItems();
  step();
  expect(list.items).toEqual([]);
});

test('rows rise one after the other, and count as lying at their goals meanwhile; a grid appears at once', () => {
  const list = listOf({});
  for (let i = 0; i < 3; i++) list.addItem(entry(), undefined, true, true);
  list.resizeContent();
  list.scrollToTop();
  const third = list.items[2];
  // The third row rests at -250 and starts 800 below that. It is active and counted in the height
  // because its goal is what matters, not its present place.
  expect([third.y, third.opacity, third.active, list.viewHeight]).toEqual([-1050, 0, true, 350]);
  pass(1 / 3);
  // The first part of the rise takes 0.15 + 3 * 0.06 = 0.33 seconds and ends 2 above the goal. The
  // fade takes 0.75, so its opacity is about 255 * 0.333 / 0.75 = 113.
  expect([third.y, third.opacity]).toEqual([expect.closeTo(-248, 0), expect.closeTo(113, 0)]);
  // Removed during the entrance, so the third row must come to rest at its new place, -150, and
  // not at the goal it set out for.
  list.removeItem(list.items[0]);
  pass(1);
  expect([third.y, third.opacity]).toEqual([-150, 255]);

  const grid = listOf(CARDS);
  grid.addItem(entry(), undefined, false, true);
  expect(grid.items[0].opacity).toBe(255);
});

test('the handle scrolls the list with its entries shown at each step, and throws coast again a second later', () => {
  const list = fill(listOf(ROWS), 50);
  finger.press(nodeNamed('handle'));
  finger.move({ x: 508, y: -400 });
  // The finger goes beyond the track, and the offset stops at 5000 - 400. No step has passed, so
  // the entries are switched within the move.
  expect([offsetOf(list).y, list.items[49].active]).toEqual([4600, true]);
  finger.release();
  pass(0.9);
  expect(list.scrollView.inertia).toBe(false);
  pass(0.1);
  expect(list.scrollView.inertia).toBe(true);

  const fixed = fill(listOf({ ...ROWS, extraScrollBar: false }), 50);
  finger.drag(nodeNamed('handle'), { x: 508, y: -300 });
  expect(offsetOf(fixed).y).toBe(0);
});
