/*
 * Checks the point arithmetic of the workshop against the game's own table, so a change of prices
 * or limits there can fail these rows.
 */
import { expect, test } from 'vitest';
import workshop from '../../../resources/config/workshop.json';
import { affordable, type DesignNumbers, isPayable } from './designPoints.ts';

const [conf] = workshop.WorkshopGlobalConf;
const numbers = (atk = 0, hp = 0, strength = 0, intellect = 0, speed = 0): DesignNumbers => ({
  atk,
  hp,
  strength,
  intellect,
  speed,
});

// Each row gives a title, the numbers owned, the one asked for, the wish and what comes of it; a
// refused wish returns the owned number.
test.each([
  ['all points buy 10 attack', numbers(), 'atk', 12, 10],
  ['what is left over is kept', numbers(9, 2), 'hp', 5, 5],
  ['14 points buy one attack', numbers(8, 3), 'atk', 12, 9],
  ['the attributes are full', numbers(1, 0, 10, 5), 'speed', 1, 0],
  ['one attribute makes room for another', numbers(1, 0, 9, 5), 'speed', 3, 1],
  ['the points end before the attributes are full', numbers(9, 3), 'speed', 4, 2],
  ['less is always possible', numbers(10), 'atk', 0, 0],
  ['a negative number gives no points back', numbers(3), 'atk', -5, 3],
  ['half a point is none', numbers(3), 'atk', 1.5, 3],
] as const)('%s', (_, owned, name, wanted, got) => {
  expect(affordable(name, wanted, owned, conf)).toBe(got);
});

// The first two rows differ by one health, so the last affordable point lies between them.
test.each([
  [numbers(5, 10, 5, 5, 5), true],
  [numbers(5, 11, 5, 5, 5), false],
  [numbers(1, 1, 16), false],
])('the points pay for %o: %s', (design, isPaid) => {
  expect(isPayable(design, conf)).toBe(isPaid);
});
