/*
 * Checks scroll views, pages and the scroll bar as a game would use them: nodes are put on the
 * shared stage, input comes from a simulated finger and mouse, and time passes only through
 * explicit steps. Helpers build a list with a known corner, so expected offsets and world points
 * can be worked out by hand. Event names are gathered in arrays that are emptied when read, so the
 * order of the checks within a test matters. Most tests go through several states in a row, each
 * beginning where the one before it ended.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { Point } from '../core/geometry.ts';
import { finger, mouse } from '../input/testing.ts';
import { Layout } from '../layout/layout.ts';
import { step } from '../loop.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { PageView } from './pageView.ts';
import { ScrollBar } from './scrollBar.ts';
import { ScrollView } from './scrollView.ts';

// The stage is shared between tests; a list left over from one would lie under the finger of the
// next.
beforeEach(() => stage.reset());

const steps = (count: number) => {
  for (let i = 0; i < count; i++) step();
};
/**
 * With the anchor in the upper left corner and y pointing up, what lies lower in such a node has a
 * negative y.
 */
const topLeft = (width: number, height: number, more: Partial<Node> = {}) =>
  Object.assign(new Node(), { width, height, anchorX: 0, anchorY: 1, ...more });

/** A list of 400 × 400 whose upper left corner is the middle of the screen. */
function list(width: number, height: number, fields: Partial<ScrollView> = {}, parent = stage.world) {
  const node = topLeft(400, 400);
  const view = node.addComponent(ScrollView);
  const content = topLeft(width, height);
  // The content has to be set before the node joins the stage, as the view's onLoad starts to
  // watch it.
  Object.assign(view, { content, ...fields });
  node.addChild(content);
  parent.addChild(node);
  const heard: string[] = [];
  for (const name of ['scroll-to-bottom', 'scroll-ended']) node.on(name, () => heard.push(name));
  // On load the view only asks for its arrangement; this step carries it out, so that a test
  // begins with a settled list.
  step();
  // Reading empties the record, so each check sees only the events since the last one.
  return { node, view, content, taken: () => heard.splice(0).join(' ') };
}
const at = (x: number, y: number): Point => ({ x, y });

describe('scrollTo', () => {
  const both = { horizontal: true };
  // Name, size of the content, fields, shares to scroll to, then the expected offset and the place
  // of the content. The way is the content less the view: for 1000 it is 600, and a share of 0.75
  // from the bottom gives (1 - 0.75) * 600 = 150. The content moves left as the offset x grows,
  // hence 500 and -500.
  const cases: [string, [number, number], Partial<ScrollView>, [number, number], Point, Point][] = [
    ['top', [400, 1000], {}, [0, 1], at(0, 0), at(0, 0)],
    ['bottom', [400, 1000], {}, [0, 0], at(0, 600), at(0, 600)],
    ['a quarter from the top', [400, 1000], {}, [1, 0.75], at(0, 150), at(0, 150)],
    ['beyond the ends', [900, 1000], both, [7, -7], at(500, 600), at(-500, 600)],
    ['right and middle', [900, 1000], both, [1, 0.5], at(500, 300), at(-500, 300)],
    ['only where it can go', [900, 1000], {}, [1, 0], at(0, 600), at(0, 600)],
    ['nowhere when all is in view', [400, 100], {}, [0, 0], at(0, 0), at(0, 0)],
  ];
  test.each(cases)('%s, in the call', (_, [width, height], fields, [x, y], offset, place) => {
    const { view, content } = list(width, height, fields);
    view.scrollTo(x, y);
    expect([view.getScrollOffset(), at(content.x, content.y)]).toEqual([offset, place]);
  });

  // No step runs between adding the rows and scrolling. Five rows of 200 make 1000, less the
  // view's 400; without the layout run inside scrollTo the content would still have no height and
  // the offset would stay 0.
  test('rows that a layout has still to place count', () => {
    const { view, content } = list(400, 0);
    Object.assign(content.addComponent(Layout), { kind: 'column', fit: 'height' });
    for (let i = 0; i < 5; i++) content.addChild(topLeft(400, 200));
    view.scrollTo(0, 0);
    expect(view.getScrollOffset().y).toBe(600);
  });

  test('over time it takes as many steps, hidden or not, and a touch stops it', () => {
    const { node, view, taken } = list(400, 1000);
    view.scrollTo(0, 0, 0.3);
    node.active = false;
    // 0.3 seconds are 18 steps, so after 17 the motion must still be under way and silent.
    steps(17);
    expect([view.isAutoScrolling, view.getScrollOffset().y < 600, taken()]).toEqual([true, true, '']);
    step();
    expect([view.isAutoScrolling, view.getScrollOffset().y, taken()]).toEqual([
      false,
      600,
      'scroll-to-bottom scroll-ended',
    ]);
    node.active = true;
    view.scrollTo(0, 1, 1);
    // Half of the second has passed, and the eased motion is halfway from 600 to 0. The touch ends
    // it there, which counts as coming to rest.
    steps(30);
    finger.tap(node);
    expect([view.isAutoScrolling, Math.round(view.getScrollOffset().y), taken()]).toEqual([false, 300, 'scroll-ended']);
  });
});

test('content stays in bounds when sizes change; what fits stays where it was put', () => {
  const { node, view, content } = list(400, 1000);
  // The order counts, since each change starts from the offset that the last one left. Heights of
  // 1200 and 700 allow at most 800 and 300, so 600 first stays and then shrinks. The refill keeps
  // 300 because the arrangement waits for the step; done at once, the empty content would have
  // gone back to 0. Content of 100 in a view of 500 may lie anywhere from 0 to -400.
  const changes: [string, () => unknown, number][] = [
    ['at the end', () => view.scrollTo(0, 0), 600],
    ['grown', () => Object.assign(content, { height: 1200 }), 600],
    ['too short for its offset', () => Object.assign(content, { height: 700 }), 300],
    ['emptied and refilled in one call', () => [0, 700].map((height) => Object.assign(content, { height })), 300],
    ['larger view', () => Object.assign(node, { height: 500 }), 200],
    ['fits', () => Object.assign(content, { height: 100 }), 0],
    ['put into the middle', () => Object.assign(content, { y: -200 }), -200],
    ['dragged', () => finger.drag(at(10, -10), at(10, -200)), -200],
    ['put half out of view', () => Object.assign(content, { y: -450 }), -400],
  ];
  for (const [what, change, expected] of changes) {
    change();
    step();
    expect([what, view.getScrollOffset().y]).toEqual([what, expected]);
  }
});

test('rows of a grid come to lie where their formulas say', () => {
  const { node, view, content } = list(1000, 878);
  node.width = 1000;
  // Three rows with their gaps are 3 * 266 + 4 * 20 = 878, the height of the content.
  const [columns, w, h, gap] = [4, 191, 266, 20];
  const cells = Array.from({ length: 9 }, (_, k) => {
    const cell = Object.assign(new Node(), { width: w, height: h });
    content.addChild(cell);
    const [slot, row] = [k % columns, Math.floor(k / columns)];
    cell.setPosition(w * (0.5 + slot) + gap * (slot + 1), -h * (0.5 + row) - gap * (row + 1));
    return cell;
  });
  // Cell 6 has slot 2 and row 1: x is 191 * 2.5 + 20 * 3 = 537.5, y is -266 * 1.5 - 20 * 2 = -439.
  expect(cells[6].toWorld(at(0, 0))).toEqual(at(537.5, -439));
  view.scrollTo(0, 0);
  // Cell 8 has its middle at -725. Scrolling by 878 - 400 = 478 lifts it to -247, and its lower
  // edge lies 133 below that, at -380: one gap above the end of the view.
  const { x, y } = cells[8].worldBox();
  expect(at(x, y)).toEqual(at(20, -380));
});

describe('the player', () => {
  test('drags the content and throws it; a tap that began in it is cancelled', () => {
    const { view, content, taken } = list(400, 3000);
    const button = topLeft(400, 200);
    content.addChild(button);
    const heard: string[] = [];
    for (const type of ['touchEnd', 'touchCancel']) button.on(type, () => heard.push(type));

    finger.press(at(100, -150));
    // 9 units along the axis are still within the 10 that a tap may stray.
    finger.move(at(109, -141));
    finger.release();
    expect([heard.splice(0), view.getScrollOffset().y]).toEqual([['touchEnd'], 0]);

    finger.press(at(100, -150));
    // This move of 20 only claims the touch, which cancels it for the button. The next one is
    // measured from where the finger began, so the offset is the full 50.
    finger.move(at(100, -130));
    finger.move(at(100, -100));
    expect([heard, view.isScrolling, view.getScrollOffset().y]).toEqual([['touchCancel'], true, 50]);
    finger.release();
    expect([view.isScrolling, view.isAutoScrolling, taken()]).toEqual([false, true, '']);
    // The throw goes at most 1000 units on, and each step makes 5% of what remains. After 200
    // steps less than half a unit would be left, where the motion ends.
    steps(200);
    expect(view.getScrollOffset().y).toBeGreaterThan(150);
    expect([view.isAutoScrolling, taken()]).toEqual([false, 'scroll-ended']);
  });

  test.each([
    ['catches a list that coasts without tapping what lies there', 10, []],
    ['taps what lies in a list that is all but still', 100, ['touchEnd']],
  ])('%s', (_, wait, expected) => {
    const { content, view } = list(400, 3000);
    const row = topLeft(400, 3000);
    content.addChild(row);
    const heard: string[] = [];
    finger.press(at(100, -350));
    finger.move(at(100, -330));
    finger.move(at(100, -250));
    finger.release();
    // Listening begins only now, so that the drag itself isn't recorded.
    row.on('touchEnd', () => heard.push('touchEnd'));
    // The throw aims at most 2000 units on. After 10 steps some 60% of the way remains, so the
    // touch catches the list and the row hears nothing. After 100 steps about 0.6% remains, at
    // most 12 units or 36 a second; that is below 60, so the list stops but the tap gets through.
    steps(wait);
    expect(view.isAutoScrolling).toBe(true);
    finger.tap(at(100, -100));
    expect([heard, view.isAutoScrolling]).toEqual([expected, false]);
  });

  const slow: [string, Partial<ScrollView>, number][] = [
    ['rested before it left', {}, 10],
    ['left content that does not coast', { inertia: false }, 0],
  ];
  test.each(slow)('lets it lie where the finger %s', (_, fields, rest) => {
    const { view, taken } = list(400, 3000, fields);
    finger.press(at(100, -150));
    finger.move(at(100, -50));
    // Ten steps are more than the six that the hand remembers: the start of the drag is forgotten
    // and the speed comes out as 0.
    steps(rest);
    finger.release();
    steps(30);
    expect([view.getScrollOffset().y, taken()]).toEqual([100, 'scroll-ended']);
  });

  test('drags the innermost list that goes that way', () => {
    const outer = list(400, 1000);
    const middle = list(400, 1000, {}, outer.content);
    const inner = list(1000, 400, { horizontal: true, vertical: false }, middle.content);
    const offsets = () => [
      outer.view.getScrollOffset().y,
      middle.view.getScrollOffset().y,
      inner.view.getScrollOffset().x,
    ];
    // Without coasting the offsets stay exactly where the finger left them.
    for (const { view } of [outer, middle, inner]) view.inertia = false;
    // 50 units down the axis are a drag for both the outer and the middle list, while 5 sideways
    // are too few for the inner one. Each hand follows only a touch whose target is its own node,
    // so the outer one stays put.
    finger.drag(at(200, -200), at(205, -150));
    expect(offsets()).toEqual([0, 50, 0]);
    finger.drag(at(200, -200), at(100, -195));
    expect(offsets()).toEqual([0, 50, 100]);
  });

  test('hears of the lower end on each arrival, and once for each pull there', () => {
    const { view, content, taken } = list(400, 600, { inertia: false });
    const pull = () => finger.drag(at(200, -300), at(200, -150));
    const ends = () =>
      taken()
        .split(' ')
        .filter((name) => name === 'scroll-to-bottom').length;
    // The way is 200 long: the first pull of 150 falls short, the second arrives, and the third
    // finds no way left but is a new pull.
    pull();
    expect(ends()).toBe(0);
    pull();
    expect(ends()).toBe(1);
    pull();
    expect(ends()).toBe(1);
    // The list is at its end already, so this is neither an arrival nor a pull beyond it.
    view.scrollTo(0, 0);
    expect(ends()).toBe(0);
    content.height = 800;
    view.scrollTo(0, 0);
    expect(ends()).toBe(1);
    // Shorter content brings the offset from 400 back to 300 by arrangement, which doesn't report
    // the end.
    content.height = 700;
    step();
    expect(ends()).toBe(0);
    // Turns without a pause between them count as a single pull.
    for (let i = 0; i < 5; i++) mouse.wheel(at(200, -200), 100);
    expect(ends()).toBe(1);
    content.height = 100;
    step();
    // Content that fits can't move, yet a pull on it is still told of the end.
    pull();
    expect(ends()).toBe(1);
  });

  test('wheels the list under the mouse, and the one round it where there is no way left', () => {
    const outer = list(400, 1000);
    const inner = list(1000, 400, { horizontal: true, vertical: false }, outer.content);
    mouse.wheel(at(200, -200), 350);
    // The second turn adds to the goal of the first: 700, cut to the 600 that there are.
    mouse.wheel(at(200, -200), 350);
    expect(inner.view.isAutoScrolling).toBe(true);
    steps(30);
    expect([inner.view.getScrollOffset().x, inner.taken(), outer.view.getScrollOffset().y]).toEqual([
      600,
      'scroll-ended',
      0,
    ]);
    // The inner list is at its end and at rest, so it lets the turn through to the outer one.
    mouse.wheel(at(200, -200), 100);
    steps(30);
    expect(outer.view.getScrollOffset().y).toBe(100);
  });

  test('leaves and enters the rows that glide by under the resting mouse', () => {
    const { content } = list(400, 1000);
    const heard: string[] = [];
    for (const name of ['first', 'second']) {
      const row = topLeft(400, 200, { y: name === 'first' ? 0 : -200 });
      for (const type of ['mouseEnter', 'mouseLeave']) row.on(type, () => heard.push(`${name} ${type}`));
      content.addChild(row);
    }
    mouse.move(at(200, -100));
    // The mouse stays at -100 while the content rises by 200, which brings the second row under
    // it.
    mouse.wheel(at(200, -100), 200);
    steps(30);
    expect(heard).toEqual(['first mouseEnter', 'first mouseLeave', 'second mouseEnter']);
  });

  test('drags the handle of the bar, and never the content with it', () => {
    const bar = Object.assign(new Node(), { width: 10, height: 400, x: 390, y: -200 });
    const handle = Object.assign(new Node(), { width: 10, anchorY: 0 });
    bar.addChild(handle);
    const scrollBar = Object.assign(bar.addComponent(ScrollBar), { handle });
    const { node, view, taken } = list(400, 1600, { scrollBar });
    node.addChild(bar);
    // A quarter of the content is in view, so the handle is 400 / 4 = 100 long and has a way of
    // 300. Its lower end lies at 300 - 200 = 100 from the middle of the bar.
    expect([handle.height, handle.y]).toEqual([100, 100]);
    finger.press(at(390, -50));
    // 150 of the handle's 300 units are half of the 1200 that the content can go.
    finger.move(at(390, -200));
    expect([view.isScrolling, view.getScrollOffset().y, handle.y]).toEqual([true, 600, -50]);
    finger.move(at(390, -900));
    finger.release();
    steps(10);
    expect([view.getScrollOffset().y, handle.y, taken()]).toEqual([1200, -200, 'scroll-to-bottom scroll-ended']);
  });
});

test('pages turn by code, by a swipe and back when the swipe was short', () => {
  const node = topLeft(400, 400);
  const view = node.addComponent(PageView);
  view.content = topLeft(0, 0);
  node.addChild(view.content);
  stage.world.addChild(node);
  for (let i = 0; i < 3; i++) view.addPage(Object.assign(new Node(), { width: 300, height: 100 }));
  const shown = () => {
    // A turn takes 0.3 seconds, which is 18 steps, so the page must have arrived in the middle of
    // the view.
    steps(18);
    const { x, y } = view.content.children[view.currentPage].toWorld(at(0, 0));
    return [view.currentPage, x, y];
  };
  expect([view.pageCount, ...shown()]).toEqual([3, 0, 200, -200]);
  view.scrollToPage(7);
  expect(shown()).toEqual([2, 200, -200]);
  // 80 units are only a fifth of a page and would round back to page 2; it is the speed of the
  // swipe that turns it.
  finger.drag(at(100, -200), at(180, -200));
  expect(shown()).toEqual([1, 200, -200]);
  finger.press(at(100, -200));
  finger.move(at(180, -200));
  // The rest takes away the speed, so the nearest page counts: (400 - 80) / 400 rounds to 1.
  steps(10);
  finger.release();
  expect(shown()).toEqual([1, 200, -200]);
  finger.press(at(200, -200));
  finger.move(at(150, -200));
  finger.move(at(50, -200));
  // The finger never lifts here. Hiding the view has to let go for it, with no speed, or the page
  // would stay stuck between two places.
  node.active = false;
  node.active = true;
  expect(shown()).toEqual([1, 200, -200]);
  // The view was on page 1; with only one page left, the current page is limited to 0 and the
  // content is placed there.
  view.content.children[2].destroy();
  view.content.children[1].destroy();
  expect(shown()).toEqual([0, 200, -200]);
});
