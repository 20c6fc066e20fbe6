/*
 * Checks the geometry and the tree rules of nodes without a stage: small trees are built by hand
 * and read back at once, as places, boxes, child order and layers are right without a frame having
 * run.
 */
import { expect, test } from 'vitest';
import { Node } from './node.ts';

const at = (x: number, y: number, more: Partial<Node> = {}) => Object.assign(new Node(), { x, y, ...more });
/**
 * Adding 0 turns -0 into 0, which `toEqual` would tell apart.
 */
const rounded = (p: { x: number; y: number }) => [Math.round(p.x * 1000) / 1000 + 0, Math.round(p.y * 1000) / 1000 + 0];

// Each expected place is the inner node's (10, 0) scaled, then turned, then moved: in the last
// case 10 times 3 is 30, and a turn by -90 makes it (0, -30).
test.each([
  ['plain', { x: 100, y: 50 }, [110, 50]],
  ['turned', { x: 100, y: 50, angle: 90 }, [100, 60]],
  ['mirrored', { x: 100, y: 50, scaleX: -2 }, [80, 50]],
  ['turned and scaled', { x: 0, y: 0, angle: -90, scaleX: 3, scaleY: 2 }, [0, -30]],
])('points convert both ways right after attaching: %s', (_, parent, expected) => {
  const outer = at(parent.x, parent.y, parent);
  const inner = at(10, 0);
  outer.addChild(inner);
  expect(rounded(inner.toWorld({ x: 0, y: 0 }))).toEqual(expected);
  expect(rounded(inner.toLocal(inner.toWorld({ x: 7, y: -3 })))).toEqual([7, -3]);
});

test('a scale of nothing gives places, not NaN', () => {
  const flat = at(5, 5, { scaleX: 0 });
  expect(flat.toLocal({ x: 9, y: 8 })).toEqual({ x: 0, y: 3 });
  expect(flat.worldBox()).toEqual({ x: 5, y: 5, width: 0, height: 0 });
});

test('the box on screen follows size, anchor and transforms', () => {
  const parent = at(100, 0, { scaleX: 2, scaleY: 2 });
  const child = at(0, 0, { width: 40, height: 20, anchorX: 0, anchorY: 1 });
  parent.addChild(child);
  // With anchor (0, 1) the child reaches from 0 to 40 across and from -20 to 0 upwards; doubled
  // and moved by 100, its lower left corner is (100, -40).
  expect(child.worldBox()).toEqual({ x: 100, y: -40, width: 80, height: 40 });
});

test('children are inserted counted without themselves, too large means last', () => {
  const parent = new Node();
  const [a, b, c] = ['a', 'b', 'c'].map((name) => new Node(name));
  for (const child of [a, b, c]) parent.addChild(child);
  const order = () => parent.children.map((n) => n.name).join('');
  parent.insertChild(a, 1);
  expect(order()).toBe('bac');
  // Without b the list is a, c, so 99 is clamped to 2.
  b.siblingIndex = 99;
  expect(order()).toBe('acb');
  new Node().addChild(c);
  expect(order()).toBe('ab');
  expect(() => a.addChild(parent)).toThrow('below itself');
});

test('a node follows the layer of its parent until it has its own', () => {
  const parent = at(0, 0, { layer: 8 });
  const child = new Node();
  parent.addChild(child);
  expect(child.layer).toBe(8);
  child.layer = 16;
  expect([child.layer, parent.layer]).toEqual([16, 8]);
});
