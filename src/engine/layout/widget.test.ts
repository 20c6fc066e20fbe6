/*
 * Checks that a Widget keeps a node at its margins within the parent's box. The tests follow the
 * moments at which this happens: before `addChild` returns, in a step after something relevant
 * changed, and inside `alignNow`. Parents have to be placed before their children throughout,
 * because margins count from the parent's resulting size.
 */
import { beforeEach, expect, test } from 'vitest';
import { step } from '../loop.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Layout } from './layout.ts';
import { Widget } from './widget.ts';

beforeEach(() => stage.reset());

/** A detached node of 50 × 30 that is not where its margins want it. */
function pinned(margins: Partial<Widget>) {
  // The 3 shows which way was left alone: with only `right` given, y is still 3 afterwards.
  const node = Object.assign(new Node(), { width: 50, height: 30, x: 3, y: 3 });
  return { node, widget: Object.assign(node.addComponent(Widget), margins) };
}
const screen = (width: number, height: number) => Object.assign(new Node(), { width, height });
const seen = ({ x, y, width, height }: Node) => `${x},${y} ${width}×${height}`;

/**
 * The parent is 200 × 100 and places count from its middle: `left: 10` gives -100 + 10 + 25 = -65.
 * Margins on both sides set the size, 200 - 10 - 30 = 160; where they exceed the parent, the width
 * stops at 0 and the node sits at its left margin, -100 + 150 = 50.
 */
const cases: [string, Partial<Widget>, string][] = [
  ['upper left', { left: 10, top: 20 }, '-65,15 50×30'],
  ['lower right', { right: 10, bottom: 20 }, '65,-15 50×30'],
  ['off the centre', { centerX: 5, centerY: -5 }, '5,-5 50×30'],
  ['stretched', { left: 10, right: 30, top: 5, bottom: 5 }, '-10,0 160×90'],
  ['one way only', { right: 0 }, '75,3 50×30'],
  ['no room left', { left: 150, right: 100 }, '50,3 0×30'],
];
test.each(cases)('%s: in place when addChild returns', (_, margins, expected) => {
  const parent = screen(200, 100);
  const { node } = pinned(margins);
  parent.addChild(node);
  // No step follows, so the alignment has to run before this call is over.
  stage.world.addChild(parent);
  expect(seen(node)).toBe(expected);
});

test('parents come first, and margins that are written while loading count', () => {
  class Notch extends Component {
    override onLoad() {
      // Attached to an active node, this child is loaded at once, before the margin is known.
      this.node.addChild(inner.node);
      // Reaches the Widget on this node as well as the one just added, so both left margins grow
      // by 45.
      for (const widget of this.node.componentsBelow(Widget)) widget.left = (widget.left ?? 0) + 45;
    }
  }
  const outer = pinned({ left: 0, right: 0 });
  const inner = pinned({ left: 0, right: 5 });
  outer.node.addComponent(Notch);
  const parent = screen(200, 100);
  parent.addChild(outer.node);
  stage.world.addChild(parent);
  // The outer node is 200 - 45 = 155 wide, and the inner one is measured against that: 155 - 45 -
  // 5 = 105.
  expect([seen(outer.node), seen(inner.node)]).toEqual(['22.5,3 155×30', '20,3 105×30']);
});

test('a moved node stays until a margin or a size changes', () => {
  const parent = screen(200, 100);
  const { node, widget } = pinned({ left: 0 });
  parent.addChild(node);
  stage.world.addChild(parent);
  // So much larger than the parent that aligning the node in it would give an x far from 8.
  const overlay = screen(1000, 1000);
  stage.world.addChild(overlay);
  // Each entry starts from the state the last one left. Hiding the node or giving it another
  // parent doesn't align it again. After that, x follows each change: -100 + 10 + 25 = -65, then
  // -150 + 10 + 25 = -115 in the wider parent, then -150 + 10 + 35 = -105 for the wider node.
  const changes: [string, () => unknown, number][] = [
    ['moved', () => Object.assign(node, { x: 8 }), 8],
    ['hidden', () => Object.assign(node, { active: false }), 8],
    ['shown again', () => Object.assign(node, { active: true }), 8],
    ['lifted elsewhere', () => overlay.addChild(node), 8],
    ['put back', () => parent.addChild(node), 8],
    ['margin written', () => Object.assign(widget, { left: 10 }), -65],
    ['parent grown', () => Object.assign(parent, { width: 300 }), -115],
    ['grown', () => Object.assign(node, { width: 70 }), -105],
    ['mirrored', () => Object.assign(widget, { right: widget.left, left: undefined }), 105],
    ['switched off', () => Object.assign(widget, { enabled: false, right: 0 }), 105],
    ['switched on', () => Object.assign(widget, { enabled: true }), 115],
  ];
  for (const [what, change, expected] of changes) {
    change();
    step();
    expect([what, node.x]).toEqual([what, expected]);
  }
});

test('asked for, it is in place in the call, after what is out of date above it', () => {
  const outer = pinned({ left: 0, right: 0 });
  const inner = pinned({ right: 0 });
  outer.node.addChild(inner.node);
  const parent = screen(200, 100);
  parent.addChild(outer.node);
  // Nothing is on the stage yet, still the outer node is stretched to 200 first, which puts the
  // inner one at 100 - 25 = 75.
  inner.widget.alignNow();
  expect([outer.node.width, inner.node.x]).toEqual([200, 75]);
  stage.world.addChild(parent);
  parent.width = 300;
  inner.widget.alignNow();
  expect([outer.node.width, inner.node.x]).toEqual([300, 125]);

  const row = screen(0, 30);
  row.addComponent(Layout).fit = 'width';
  // Its own Widget places it across, so the row doesn't count its 50 when it fits its width.
  const last = pinned({ right: 0 });
  row.addChild(last.node);
  stage.world.addChild(row);
  // The row is out of date from here on, and no step runs. The call below has to bring its width
  // to 200 before the right margin means anything.
  row.addChild(screen(200, 30));
  last.widget.alignNow();
  expect([row.width, last.node.x]).toEqual([200, 75]);
});
