/*
 * Checks the split of a cell number: 315 is 13 × 24 + 3.
 */
import { expect, test } from 'vitest';
import { WSQZDataMgr } from '../config/wsqzDataMgr.ts';

test('the column and row of a cell', () => {
  expect(WSQZDataMgr.getGridVec(315)).toEqual({ x: 3, y: 13 });
});
