/*
 * Follows a player's rank through the ladder window's rank block and the window that announces a
 * rank change. Records are set directly or arrive as server messages, and the helpers turn the
 * popup on top into short strings, such as "高级4 ***." for a rank with three of four stars lit.
 * `film` samples such a string over time, so that animations can be compared as lists of frames.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type Node, Skeleton } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { nodeNamed, pass, receive, shownBelow, signIn, tap, useGame } from '#src/testing.ts';
import { artOf, hear, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { LadderUpgradeWin } from './ladderUpgradeWin.ts';
import { CASUAL, ladderWin, openLadder, ownRecord, SOLO_LADDER, startSight } from './testing.ts';

useGame();
beforeEach(() => {
  signIn();
  pass(1);
});

/**
 * Searches the last popup only, so the same helpers serve the ladder window and the rank change
 * window.
 */
const named = (name: string) => shownBelow(WinMgr.lastPopup as Node).filter((node) => node.name === name);
/** A sign for each slot from the left: lit, fading or dark. */
const stars = () =>
  named('bg_start')
    .map(({ x, y }) => named('start').find((star) => star.x === x && star.y === y)?.opacity ?? 0)
    .map((opacity) => (opacity === 255 ? '*' : opacity ? '~' : '.'))
    .join('');
/**
 * The block's last text is left out. At the top rank there are no star slots, so `stars` is empty
 * and `trim` removes the space that the join leaves.
 */
const rankSight = () => [...textsOf(nodeNamed('rankBlock')).slice(0, -1), stars()].join(' ').trim();
/** What `look` gives while a second and a half pass, without repeats. */
function film(look: () => unknown): unknown[] {
  // Frames are compared by identity, so `look` has to return a primitive. Only repeats in a row
  // are dropped; a sight that comes back later is listed again.
  const frames = [look()];
  for (let i = 0; i < 45; i++) {
    pass(1 / 30);
    if (look() !== frames.at(-1)) frames.push(look());
  }
  return frames;
}
/**
 * The current record is copied and not changed, so the game learns of the new rank through the
 * message alone.
 */
const announce = (rank: number, star: number) =>
  receive('CNotifyUpdateLadderData', { ladder_data: { ...ownRecord(), rank, star } });

// Stars are totals over all ranks. At the top the counter is what exceeds 67: 75 reads x8 and 100
// reads x33. An unknown rank such as 99 is placed by its stars, 16 being the first star of 中级1,
// and a surplus as in rank 2 with 50 fills the slots and no more.
describe('the rank block', () => {
  test.each([
    [1, 1, '入门1 *.'],
    [13, 36, '高级4 ***.'],
    [20, 75, 'x8 巅峰'],
    [21, 100, 'x33 巅峰'],
    [99, 16, '中级1 *..'],
    [2, 50, '入门2 **'],
  ])('rank %i with %i stars reads "%s"', (rank, star, sight) => {
    Object.assign(ownRecord(), { rank, star });
    openLadder(SOLO_LADDER);
    expect(rankSight()).toBe(sight);
  });

  test('without a record the player stands at the bottom and may start; the first record is shown', () => {
    // Kept before `init([])` empties the store, since the later message is built from it.
    const record = ownRecord();
    UserDataMgr.ladderData.init([]);
    openLadder(SOLO_LADDER);
    expect([rankSight(), startSight().usable]).toEqual(['入门1 ..', true]);
    receive('CNotifyUpdateLadderData', { ladder_data: { ...record, rank: 2, star: 2 } });
    expect(rankSight()).toBe('入门2 ..');
  });

  // Columns are the old and new rank with stars, the sight right after the message, and the frames
  // that must follow. In the third row 16 stars light one slot of 中级1, but the block first shows
  // none, so that the star can be seen to come.
  test.each([
    ['stars come one by one', [7, 15], [7, 17], '中级1 ...', ['~..', '*~.', '**.']],
    ['stars go from the right', [7, 17], [7, 15], '中级1 **.', ['*~.', '~..', '...']],
    ['a higher rank begins empty', [6, 14], [7, 16], '中级1 ...', ['~..', '*..']],
    ['a lower rank begins full', [4, 6], [3, 5], '入门3 **', ['*~', '*.']],
    ['the counter counts', [20, 70], [20, 71], 'x4 巅峰', []],
  ])('%s', (_, [rank, star], [newRank, newStar], first, later) => {
    Object.assign(ownRecord(), { rank, star });
    openLadder(SOLO_LADDER);
    announce(newRank, newStar);
    expect(rankSight()).toBe(first);
    // The first frame is the sight that was just checked. Of the rest, the listed ones must come
    // in this order, while others may lie between them. The counter has no stars, so nothing
    // changes and both last frames are undefined.
    const seen = film(stars).slice(1);
    expect(seen.filter((frame) => later.includes(frame as never))).toEqual(later);
    expect([seen.at(-1), ownRecord().star, GameCore.oldLadder]).toEqual([later.at(-1), newStar, undefined]);
  });

  test('a new record waits until its mode is selected; the emblem stays when it has come in', () => {
    openLadder(CASUAL);
    announce(4, 7);
    expect(ownRecord().rank).toBe(1);
    tap(`mode ${SOLO_LADDER}`, 2);
    expect([ownRecord().rank, rankSight()]).toEqual([4, '初级1 *..']);
    const emblem = nodeNamed('emblem').component(Skeleton);
    expect([emblem?.data?.path.at(-1), emblem?.clip]).toEqual(['2', 'loop']);
  });

  test('stars lie on an arc, tell when they are done, and are whole when a change is cut short', () => {
    openLadder(SOLO_LADDER);
    const { ladderStars } = ladderWin().ladderUserInfoNode;
    const ends = hear(ladderStars, 'starTweenComplete');
    Object.assign(ladderStars, { maxCount: 3, count: 1 });
    // Angles are measured from the negative y axis, so the middle one of three slots lies at 0 and
    // its neighbours 24 degrees to each side.
    expect(named('bg_start').map(({ x, y }) => Math.round((Math.atan2(x, -y) * 180) / Math.PI))).toEqual([-24, 0, 24]);
    ladderStars.updateCurrentCount(3);
    // Going from one star to three is still under way after 0.55 seconds and has ended by 0.65,
    // with one event for the whole change.
    pass(0.55);
    expect(ends).toHaveLength(0);
    pass(0.1);
    expect(ends).toHaveLength(1);
    for (const [count, sight] of [
      [0, '...'],
      [3, '***'],
    ] as const) {
      // The second call comes 0.1 seconds into the change and has the same target; it must leave
      // whole stars at once, not fading ones.
      ladderStars.updateCurrentCount(count);
      pass(0.1);
      ladderStars.updateCurrentCount(count);
      expect(stars()).toBe(sight);
    }
    pass(1);
    // Still the one event from before: the changes that were cut short have not reported an end.
    expect(ends).toHaveLength(1);
  });
});

// The emblem leaves and enters only on a rise to another main rank, as from 3 to 4. A fall, as
// from 4 to 3, swaps the loops directly, and within a main rank the loop just goes on.
test.each([
  [[5, 11], [6, 13], '*..', ['2 loop']],
  [[3, 5], [4, 6], '...', ['1 exit', '2 enter', '2 loop']],
  [[4, 6], [3, 5], '*.', ['2 loop', '1 loop']],
  [[7, 17], [7, 17], '**.', ['3 loop']],
  [[20, 81], [21, 82], 'x15', ['6 loop']],
])('the rank change window goes from %j to %j', ([oldRank, oldStar], [rank, star], sight, clips) => {
  // The window starts from `oldLadder` and ends at the player's own record, so both must be set
  // before it opens.
  GameCore.oldLadder = { rank: oldRank, star: oldStar, ladder_type: 1 };
  Object.assign(ownRecord(), { rank, star });
  const closed = vi.fn();
  const win = WinMgr.showWin(WinMgr.LADDERUPGRADE, WinMgr.None, 1, new HandlerData(closed)) as LadderUpgradeWin;
  const emblem = win.mainRank.node.component(Skeleton);
  pass(0.1);
  expect(film(() => `${emblem?.data?.path.at(-1)} ${emblem?.clip}`)).toEqual(clips);
  // The top rank has no stars, so its counter is read instead. The set below drops the second
  // picture when the rank stays the same.
  expect([stars() || textsOf(nodeNamed('topStar'))[0], win.mainRank.node.opacity]).toEqual([sight, 255]);
  expect(artOf(nodeNamed('ranks')).flatMap((path) => path.match(/\d+$/) ?? [])).toEqual([
    ...new Set([`${oldRank}`, `${rank}`]),
  ]);
  tap('close');
  expect([closed.mock.calls, WinMgr.hasPopup]).toEqual([[[]], false]);
});
