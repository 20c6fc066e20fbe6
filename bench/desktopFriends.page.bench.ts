/*
 * Times the opening of the desktop's friends window through `measureOpening`, which gets one
 * function to open it and one to count the friends listed.
 */
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { measureOpening } from './manyFriends.ts';

/** Of the groups. */
const TITLES = 4;

export const bench: Bench = {
  name: "Milliseconds of the longest frame while a desktop's friends window opens with a hundred friends",
  aim: 'under 50',
  // Group titles are items of the same list: 104 items mean 100 friends. Before the window exists
  // the count is -4.
  run: () =>
    measureOpening(
      () => WinMgr.showFriendWinPC(),
      () => (WinMgr.getWin(WinMgr.FRIEND_WIN_PC)?.groups.mainCtrl.items.length ?? 0) - TITLES,
    ),
};
