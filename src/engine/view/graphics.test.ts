/*
 * Checks how `Graphics` groups shapes into steps, by writing each step as its kind followed by the
 * parts of its path.
 */
import { expect, test } from 'vitest';
import { Node } from '../tree/node.ts';
import { Graphics } from './graphics.ts';

test('the same shapes can be stroked and filled; the next ones begin a path of their own', () => {
  const graphics = new Node().addComponent(Graphics);
  const drawn = () =>
    graphics.steps.map((step) => `${'fill' in step ? 'fill' : 'stroke'} ${step.path.map((part) => part.kind)}`);
  graphics.rect(0, 0, 40, 20);
  graphics.stroke();
  // Nothing was added since the stroke, so both steps share one path; the `moveTo` below begins
  // another.
  graphics.fill();
  graphics.moveTo(0, 0);
  graphics.lineTo(9, 0);
  graphics.stroke();
  expect(drawn()).toEqual(['stroke rect', 'fill rect', 'stroke moveTo,lineTo']);
  graphics.clear();
  graphics.circle(0, 0, 5);
  graphics.fill();
  expect(drawn()).toEqual(['fill circle']);
});
