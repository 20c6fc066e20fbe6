/*
 * Sets both ids on a real head view and reads back the ids kept and the pictures loaded: missing
 * ids give way to defaults, and an unknown head keeps its id.
 */
import { expect, test } from 'vitest';
import { useGame } from '#src/testing.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { UserHeadComp } from './userHeadComp.ts';

useGame();

test.each([
  [0, undefined, [900001, 'avatar/1', 100077, 'avatar/100077']],
  [999999, 901103, [999999, 'avatar/0', 901103, 'avatar/901003']],
])('the head %s in the border %s', (headId, borderId, shown) => {
  const view = Object.assign(ViewUtil.createUserHead()!.component(UserHeadComp)!, { headId, borderId });
  expect([view.headId, view.headImg.resName, view.borderId, view.borderImg.resName]).toEqual(shown);
});
