/*
 * Hands the invite panel to `measureOpening`, which prepares the friends, opens the panel twice
 * and uses the second function to check that every friend has a row.
 */
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { measureOpening, PAIRS_LADDER } from './manyFriends.ts';

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the invite panel opens with a hundred friends',
  aim: 'under 50',
  run: () =>
    measureOpening(
      () => WinMgr.showWin(WinMgr.LADDERINVITEWIN, WinMgr.None, PAIRS_LADDER),
      () => WinMgr.getWin(WinMgr.LADDERINVITEWIN)?.ctrl.items.length,
    ),
};
