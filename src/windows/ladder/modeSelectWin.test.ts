/*
 * Opens the window of mode cards through the window manager and judges it by what the player would
 * see: active cards, texts, red dots, places and popups. The tests sign in first and then call
 * `open`, which lets time pass so that the entrance is over, unless a test asks for less.
 */
import { expect, test, vi } from 'vitest';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { doubleTap, nodeNamed, pass, shownBelow, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { signInAtLevel } from '../lobby/testing.ts';
import type { ModeSelectWin } from './modeSelectWin.ts';
import { ladderWin, ownRecord } from './testing.ts';

useGame();

function open(filter: number, seconds = 1.2) {
  const win = WinMgr.showWin(WinMgr.MODESELECTWIN, WinMgr.None, filter) as ModeSelectWin;
  pass(seconds);
  return win;
}

// Names are compared in list order, and only casual modes offer the room buttons. A filter without
// modes, here 99, gives an empty list and no error.
test.each([
  [ModeFilterType.LADDER, ['单人天梯', '双人天梯'], false],
  [ModeFilterType.COMMMON, ['单人匹配', '势力战', '双人匹配', '身份战'], true],
  [ModeFilterType.ARENA, ['竞技场'], false],
  [99, [], false],
])('filter %i shows %j, and the room buttons: %s', (filter, names, hasRooms) => {
  signIn();
  const { ctrl, createNode, findNode } = open(filter);
  expect(ctrl.items.filter((node) => node.active).map((node) => node.name)).toEqual(names);
  expect([createNode.active, findNode.active]).toEqual([hasRooms, hasRooms]);
});

test('the room buttons open their windows', () => {
  signIn();
  open(ModeFilterType.COMMMON);
  // The spy comes after `open`, so the mode window itself is real and only the two taps are
  // recorded.
  const show = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  tap('创建房间');
  tap('findTable');
  expect(show.mock.calls).toEqual([WinMgr.CREATE_TABLE, WinMgr.TALBESEARCH].map((path) => [path, WinMgr.None]));
});

test('a locked card says why and is deaf; an open one leads to its mode', () => {
  signInAtLevel(12);
  const win = open(ModeFilterType.COMMMON);
  expect(textsOf(nodeNamed('势力战'))).toContain('20级解锁');
  tap('势力战');
  expect([WinMgr.lastPopupName, toasts()]).toEqual([WinMgr.MODESELECTWIN, []]);
  // The list of modes comes under the finger.
  doubleTap('单人匹配');
  expect([ladderWin().title.text, win.node.active]).toEqual(['单人匹配', false]);
});

test('a red dot leads on to the ladder on which something can be claimed', () => {
  signIn();
  const { ctrl } = open(ModeFilterType.LADDER);
  const dots = () => ctrl.items.map((card) => shownBelow(card).some(({ name }) => name === 'warning'));
  // Taken before the claims below, because the dots are read from the live cards.
  const before = dots();
  for (const { LadderType, Rank } of ModeDataMgr.LadderSeasonRewards)
    if (LadderType === 1) ownRecord(1).rank_rewards[Rank] = 1;
  pass(1);
  expect([before, dots()]).toEqual([
    [true, true],
    [false, true],
  ]);
});

test('the cards slide in each time, and rest at the same places even if they were cut short', () => {
  signIn();
  const { ctrl, node } = open(ModeFilterType.COMMMON, 0.1);
  const sight = () => ctrl.items.map(({ x, opacity }) => [Math.round(x), opacity]);
  // The middle of each card's slot: card 0 rests at half an item width, card 1 at one and a half.
  const atRest = [0, 1, 2, 3].map((index) => [(index + 0.5) * ctrl.itemWidth, 255]);
  for (let round = 0; round < 2; round++) {
    // Switching the node off and on starts the entrance anew while the last one still runs. The
    // cards must return to the places noted when they were added, not to where they were
    // interrupted.
    node.active = false;
    node.active = true;
    pass(0.1);
    expect(sight().every(([x, opacity], index) => x > atRest[index][0] && opacity < 255)).toBe(true);
  }
  pass(1);
  expect(sight()).toEqual(atRest);
});
