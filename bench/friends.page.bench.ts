/*
 * Times the opening of the phone's friends window through `measureOpening`; the count it is given
 * is undefined until the window exists.
 */
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { measureOpening } from './manyFriends.ts';

export const bench: Bench = {
  name: "Milliseconds of the longest frame while a phone's friends window opens with a hundred friends",
  aim: 'under 50',
  run: () =>
    measureOpening(
      () => WinMgr.showWin(WinMgr.SOCIAL, WinMgr.None),
      () => WinMgr.getWin(WinMgr.SOCIAL)?.ctrl.items.length,
    ),
};
