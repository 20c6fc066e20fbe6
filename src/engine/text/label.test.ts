/*
 * Checks that box, text, size and width bound give a label the right node size, line count and
 * pieces. A helper sets the fields in the order given, and results are read straight after a
 * change, without drawing.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Label, type LabelBox } from './label.ts';

beforeEach(() => stage.reset());

/**
 * `Object.assign` runs the setters one by one, so the order of `fields` is part of what is tested.
 */
function label(fields: Partial<Label>, node = new Node()): Label {
  return Object.assign(node.addComponent(Label), { size: 20, lineHeight: 30 }, fields);
}

/**
 * Eight characters of 20 make 160: one line unwrapped, five and three at width 100, so `grow`
 * becomes 2 * 30 = 60 high.
 */
const boxes: [LabelBox, width: number, height: number, lines: number][] = [
  ['fit', 160, 30, 1],
  ['grow', 100, 60, 2],
  ['clip', 100, 50, 1],
  ['wrap', 100, 50, 2],
];
test.each(boxes)('with the box "%s" size and lines are right at once', (box, width, height, lineCount) => {
  const text = '天地玄黄宇宙洪荒';
  const node = () => Object.assign(new Node(), { width: 100, height: 50 });
  // A text that comes before its box must not have changed the width to wrap at.
  for (const made of [label({ box, text }, node()), label({ text, box }, node())]) {
    const { node, lineCount: lines } = made;
    expect([node.width, node.height, lines]).toEqual([width, height, lineCount]);
    stage.world.addChild(node);
    expect([node.width, node.height, made.lineCount]).toEqual([width, height, lineCount]);
  }
});

test('the height follows a width that changes', () => {
  const { node } = label({ box: 'grow', text: '天地玄黄' });
  node.width = 60;
  expect(node.height).toBe(60);
});

test('a line that would be wider than it may be is drawn smaller, and another as large as ever', () => {
  // At size 20 the line is 160 wide and shrinks to 20 * 100 / 160 = 12.5; at size 30, 30 * 100 /
  // 240 gives the same.
  const name = label({ widest: 100, text: '天地玄黄宇宙洪荒' });
  const look = () => [name.node.width, name.node.height, name.block.texts[0].style.size];
  expect(look()).toEqual([expect.closeTo(100), 30, expect.closeTo(12.5)]);
  name.size = 30;
  expect(look()).toEqual([expect.closeTo(100), 30, expect.closeTo(12.5)]);
  name.text = '天地';
  expect(look()).toEqual([60, 30, 30]);
});

test('typed text appears in its final place', () => {
  // The break counts as one of the six units. The second line is centred by its full width of 40,
  // at (80 - 40) / 2 - 40 = -20; 宇 alone would stand at -10.
  const typed = label({ align: 'center', text: '天地玄黄\n宇宙', visible: 6 });
  expect(typed.block.texts.map(({ text, x }) => [text, x])).toEqual([
    ['天地玄黄', -40],
    ['宇', -20],
  ]);
});

test('a text without a value is empty', () => {
  const shown = label({ text: '天' });
  shown.text = undefined;
  expect([shown.text, shown.lineCount, shown.node.width]).toEqual(['', 0, 0]);
});
