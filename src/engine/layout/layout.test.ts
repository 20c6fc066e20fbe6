/*
 * Checks where Layout puts children and how it sizes its box. A table of cases lays out detached
 * nodes in a direct call, while other tests attach nodes to the stage and let a step run the
 * layout pass. Sizes and places are written as short strings, so that one comparison covers a
 * whole group. The later tests cover nesting, children with their own Widget and settings that
 * never agree.
 */
import { beforeEach, expect, test } from 'vitest';
import { setLogSink } from '../core/log.ts';
import { step } from '../loop.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Layout } from './layout.ts';
import { Widget } from './widget.ts';

// The stage is shared by all tests here, so each begins with a reset one.
beforeEach(() => stage.reset());

/** "40×20" as a node. */
function box(size: string, more: Partial<Node> = {}): Node {
  const [width, height] = size.split('×').map(Number);
  return Object.assign(new Node(), { width, height, ...more });
}
/** A detached node of 300 × 100 with a layout and a child of each size. */
function group(sizes: string, fields: Partial<Layout>) {
  const node = box('300×100');
  // Splitting an empty string gives one empty entry, which is skipped so that a group can have no
  // children.
  for (const size of sizes.split(' ')) if (size) node.addChild(box(size));
  return { node, layout: Object.assign(node.addComponent(Layout), fields), children: node.children };
}
/**
 * Gives the node a Widget, which then decides its place on the ways its margins name.
 */
const pin = (node: Node, margins: Partial<Widget>) => Object.assign(node.addComponent(Widget), margins);
const places = (nodes: readonly Node[]) => nodes.map((n) => `${n.x},${n.y}`).join(' ');
const sizes = (nodes: readonly Node[]) => nodes.map((n) => `${n.width}×${n.height}`).join(' ');

const five = '50×30 50×30 50×30 50×30 50×30';
const cell = { width: 90, height: 40 };
/**
 * Name, child sizes, layout fields, expected places, expected box size. Places count from the
 * middle of the box: in the first case the children start at 0 and 40 + 10 = 50, so their centres
 * are 20 - 150 = -130 and 80 - 150 = -70. In the fitted grid two columns need 2 × 50 + 10 = 110
 * and three rows 3 × 30 = 90.
 */
const cases: [string, string, Partial<Layout>, string, string][] = [
  ['row', '40×20 60×40', { spacing: 10 }, '-130,0 -70,0', '300×100'],
  ['row from the right', '40×20 60×40', { reverse: true, padding: { right: 5 } }, '125,0 75,0', '300×100'],
  ['overlapping row, box follows', '40×20 60×40', { spacing: -10, fit: 'both', padding: 5 }, '-25,0 15,0', '100×50'],
  ['row along the top', '40×20 60×40', { align: 'start', padding: { top: 10 } }, '-130,30 -80,20', '300×100'],
  ['column', '40×20 60×40', { kind: 'column', spacing: 10, fit: 'height', align: 'end' }, '130,25 120,-15', '300×70'],
  ['column from the bottom', '40×20 60×40', { kind: 'column', reverse: true }, '0,-40 0,-10', '300×100'],
  [
    'grid, box follows',
    five,
    { kind: 'grid', columns: 2, spacing: 10, rowSpacing: 0, fit: 'both' },
    '-30,30 30,30 -30,0 30,0 -30,-30',
    '110×90',
  ],
  [
    'grid that grows upwards',
    five,
    { kind: 'grid', columns: 2, spacing: 10, rowSpacing: 0, fit: 'both', upwards: true },
    '-30,-30 30,-30 -30,0 30,0 -30,30',
    '110×90',
  ],
  [
    'grid of as many columns as fit',
    five,
    { kind: 'grid', cell, spacing: 15 },
    '-105,30 0,30 105,30 -105,-25 0,-25',
    '300×100',
  ],
  [
    'grid of what has no size yet, without any room',
    '0×0 0×0',
    { kind: 'grid', fit: 'height', padding: { left: 300 } },
    '150,0 150,0',
    '300×0',
  ],
  ['grid without room for one', '50×30', { kind: 'grid', cell: { width: 400, height: 40 } }, '50,30', '300×100'],
  ['nothing, box follows', '', { spacing: 10, fit: 'width', padding: 8 }, '', '16×100'],
];
test.each(cases)('%s', (_, children, fields, expectedPlaces, expectedSize) => {
  const { node, layout } = group(children, fields);
  // Needs neither stage nor step, as the call queues the layout itself and runs the pass.
  layout.layoutNow();
  expect([places(node.children), sizes([node])]).toEqual([expectedPlaces, expectedSize]);
});

test('places count from the anchors of box and children', () => {
  const { node, layout, children } = group('40×20 60×40', { align: 'start' });
  // The box now counts from its upper left corner. The second child, anchored at its lower right,
  // ends at 40 + 60 = 100 across and 40 below the top.
  Object.assign(node, { anchorX: 0, anchorY: 1 });
  Object.assign(children[1], { anchorX: 1, anchorY: 0 });
  layout.layoutNow();
  expect(places(children)).toBe('20,-10 100,-40');
});

// The changes build on each other, so their order matters. Without `align` the y of 5 survives
// every layout, and a hidden child keeps its last place.
test('it runs by itself when something counts, and leaves what was moved alone until then', () => {
  const { node, layout, children } = group('40×20 40×20 40×20', { fit: 'width' });
  const [a, b, c] = children;
  stage.world.addChild(node);
  // The scale of 1.6 shows only once it counts: 40 + 64 + 40 = 144, so the first child moves to 20
  // - 72 = -52. Spacing written while switched off waits until the layout is asked for: 40 + 80 +
  // 40 + 20 = 180 puts it at 20 - 90 = -70.
  const changes: [string, () => unknown, string][] = [
    ['attached', () => {}, '-40,0 0,0 40,0'],
    ['moved', () => a.setPosition(7, 5), '7,5 0,0 40,0'],
    ['scaled', () => b.setScale(1.6), '7,5 0,0 40,0'],
    ['hidden', () => Object.assign(b, { active: false }), '-20,5 0,0 20,0'],
    ['shown', () => Object.assign(b, { active: true }), '-40,5 0,0 40,0'],
    ['counting scale', () => Object.assign(layout, { countScale: true }), '-52,5 0,0 52,0'],
    ['scaled where it counts', () => b.setScale(2), '-60,5 0,0 60,0'],
    ['switched off', () => Object.assign(layout, { enabled: false, spacing: 10 }), '-60,5 0,0 60,0'],
    ['asked for', () => layout.layoutNow(), '-70,5 0,0 70,0'],
    ['grown while off', () => c.setSize(80, 20), '-70,5 0,0 70,0'],
    ['switched on', () => Object.assign(layout, { enabled: true }), '-90,5 -20,0 70,0'],
  ];
  for (const [what, change, expected] of changes) {
    change();
    step();
    // The name of the change is compared too, so that a failure tells which one it was.
    expect([what, places(children)]).toEqual([what, expected]);
  }
});

test.each(['detached', 'attached'])('inner layouts come first, %s', (state) => {
  const outer = group('', { kind: 'column', fit: 'both', padding: 10 });
  // The inner rows become 60 and 100 wide; the outer column takes the wider one plus 2 × 10 of
  // padding, which is 120. Laid out first, it would measure them at their initial 300.
  for (const inner of ['30×20 30×20', '50×20 50×20']) outer.node.addChild(group(inner, { fit: 'both' }).node);
  if (state === 'attached') stage.world.addChild(outer.node);
  outer.layout.layoutNow();
  expect(sizes([outer.node, ...outer.node.children])).toBe('120×60 60×20 100×20');
  // The inner row grows to 100 + 30 = 130 and the outer box to 150. Detached, no layout has heard
  // of this change, so the call must queue the inner ones itself.
  outer.node.children[0].children[0].width = 100;
  outer.layout.layoutNow();
  expect(outer.node.width).toBe(150);
});

test('a child that its own Widget places takes no room and follows the box', () => {
  const { node } = group('40×20 40×60', { fit: 'both', padding: 10 });
  const corner = box('20×20');
  // Pinned only at top and bottom, it keeps its turn in the row: 40 + 40 + 2 + 20 of padding gives
  // 102. Its height follows the box instead: 80 - 20 = 60.
  const line = box('2×5');
  node.addChild(corner);
  node.addChild(line);
  pin(corner, { right: 0, top: 0 });
  pin(line, { top: 10, bottom: 10 });
  stage.world.addChild(node);
  step();
  expect([sizes([node, line]), places([corner, line])]).toEqual(['102×80 2×60', '41,30 40,0']);
});

test('settings that contradict each other are reported and stop nothing', () => {
  const { node } = group('40×20', { fit: 'width' });
  node.name = 'panel';
  // The layout wants the width of the child, the margins that of the parent, so each undoes the
  // other until the pass gives up and logs once.
  pin(node, { left: 0, right: 0 });
  const logged: string[] = [];
  setLogSink((_, text) => logged.push(text));
  stage.world.addChild(node);
  step();
  // Comes before the expectation, since a failing one would skip it and leave the sink in place
  // for later tests.
  setLogSink();
  expect(logged).toEqual(['the layout of "panel" never settles']);
});
