/*
 * Sets numbers on a `NumLabel` and compares the names and positions of the digit sprites it draws.
 * Changes are drawn in the next step, so the tests call `step` before they read.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { assets, Node, Sprite, stage, step } from '#engine';
import { serveResources } from '#src/resources.ts';
import { NumLabel } from './numLabel.ts';

let label: NumLabel;

// The label takes its pictures from the bundle without waiting, so they have to be loaded before
// the first test.
beforeAll(() => {
  serveResources();
  return new Promise<void>((done) => assets.loadDir('battle', 'picture', undefined, () => done()));
});

beforeEach(() => {
  stage.reset();
  const node = new Node();
  label = node.addComponent(NumLabel);
  stage.world.addChild(node);
});

const drawn = () =>
  label.node.children.map((digit) => `${digit.component(Sprite)?.picture?.name}@${digit.x}`).join(' ');

// Characters stand 19 - 2 = 17 apart. Centred, "12" starts at -17 / 2, rounded down to -9, and
// "123" at -34 / 2 = -17; with any other anchor the first one stands at 0.
test.each([
  [12, 0.5, 'w_1@-9 w_2@8'],
  [123, 0.5, 'w_1@-17 w_2@0 w_3@17'],
  [-4, 0, 'w_-@0 w_4@17'],
  [undefined, 0.5, ''],
])('%s at anchor %s stands as %s', (num, anchorX, expected) => {
  label.node.anchorX = anchorX;
  label.num = num;
  step();
  expect(drawn()).toBe(expected);
});

test('follows number and colour once a step', () => {
  label.showZero = true;
  label.num = 5;
  label.num = 7;
  label.numColor = NumLabel.RED;
  expect(drawn()).toBe('');
  step();
  expect(drawn()).toBe('r_0@-9 r_7@8');
  // Two digits get no zero in front, though `showZero` is still on.
  label.num = 10;
  step();
  expect(drawn()).toBe('r_1@-9 r_0@8');
});
