/*
 * Tests the windows that come between the end of a battle and its result: the winning camp and the
 * poster of the best winner. One test walks through the whole sequence after a real match; the
 * others open a single window over a running battle, with roles altered to suit.
 */
import { expect, test, vi } from 'vitest';
import { cmsg, gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { enterBattle, FOE, ME, passTo, passUntil } from '#src/battle/testing.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { finger, pass, server, useGame } from '#src/testing.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { UNNAMED_WINDOWS } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const { GRTWin } = gameconf.GameResultType;
const [FACTIONS, IDENTITY] = [5, 8];
const HEROES = [1, 2, 5, 8, 12];

/**
 * Robots stay idle, so nobody changes the battle before the test does; it counts as begun from the
 * first round on.
 */
function enter(modeId: number, figure?: number[]) {
  server.setRobots('idle');
  enterBattle({ modeId, seats: 5, heroes: HEROES, figure, noSwap: true });
  passTo(() => BattleMgr.gameRound > 0);
}
/**
 * The time after the tap lets the window close and the next one open.
 */
function touchAway() {
  finger.tap({ x: -700, y: -400 });
  pass(0.6);
}
const shown = () => WinMgr.lastPopup!;

test.each([
  [FACTIONS, undefined, UNNAMED_WINDOWS.camp],
  [IDENTITY, [1, 2, 3, 4, 100], UNNAMED_WINDOWS.campZszb],
])('the winners of mode %i come first, then the best of them, then the result', (modeId, figure, camp) => {
  enter(modeId, figure);
  server.endBattle('normal', GRTWin);
  passUntil(() => WinMgr.hasPopup);
  pass(1);
  expect(WinMgr.lastPopupName).toBe(camp);
  expect(textsOf(shown())).toContain(HeroDataMgr.getHeroCard(HEROES[0])?.Name);
  touchAway();
  expect(WinMgr.lastPopupName).toBe(WinMgr.MVP_WIN);
  // The statistics appear after the entry effect has reported back, hence the wait.
  pass(2);
  expect(textsOf(shown())).toContain('击败敌人:');
  touchAway();
  expect(WinMgr.lastPopupName).toBe(WinMgr.GAME_RESULT);
});

test('an heir stands beside who he was, who has left shows his hero alone, who has none a back', () => {
  enter(IDENTITY, [100, 1, 3, 2, 4]);
  const [heir, gone, hidden] = [ME, FOE, FOE + 1].map((id) => BattleMgr.getRoleById(id)!);
  // He began as 100 and is now 3, so his node must carry both pictures, while the title goes by
  // the new figure.
  heir.figure = 3;
  TableDataMgr.instance.leave(gone.userId);
  // A hero id of 0 stands for a role that has not shown its hero.
  vi.spyOn(hidden, 'hero_id', 'get').mockReturnValue(0);
  const win = WinMgr.showWin(UNNAMED_WINDOWS.campZszb, WinMgr.None, [heir, gone, hidden], heir.figure);
  pass(0.5);
  const [first, second, third] = win!.userContent.children;
  expect(artOf(win!.node).some((path) => path.includes('zszb/zszb_3'))).toBe(true);
  expect(artOf(first)).toEqual(expect.arrayContaining(['battle/zszb/f_100', 'battle/zszb/f_3']));
  expect(second.children.map(({ name }) => name)).toEqual(['heroItem']);
  expect(artOf(third)[0]).toBe('battle/hero/back');
});

test('of another player the poster shows the name only, and the figures even without its effect', () => {
  enter(FACTIONS);
  // Reports back at once and without a node, as if the effect could not be had.
  vi.spyOn(EfeMgr, 'playEffOnce').mockImplementation((_path, _parent, done) => done?.(undefined));
  const other = BattleMgr.getRoleById(FOE)!;
  const mvp = cmsg.CNotifyGameOver_Result.create({
    seat_id: other.seat,
    statistics_datas: { 1: 23 },
    game_title: ['2'],
  });
  other.hero_id = HEROES[1];
  const win = WinMgr.showWin(WinMgr.MVP_WIN, WinMgr.None, mvp, FACTIONS)!;
  pass(0.5);
  const name = TableDataMgr.instance.getTableUserInfo(other.userId)?.user_info?.nickname;
  expect(textsOf(win.player.node)).toEqual([name]);
  // Captions and values alternate, so the odd places are the values; the record holds nothing but
  // key 1, the second of the five.
  expect(textsOf(win.mvpInfoView.mvpInfo).filter((_, i) => i % 2)).toEqual(['0', '23', '0', '0', '0']);

  // Who still lies face down has no hero.
  WinMgr.clear();
  vi.spyOn(other, 'hero_id', 'get').mockReturnValue(0);
  const hidden = WinMgr.showWin(WinMgr.MVP_WIN, WinMgr.None, mvp, FACTIONS)!;
  pass(0.5);
  expect(artOf(hidden.hero.node)).toEqual(['battle/hero/back']);
  touchAway();
  // Opened by itself, the poster has no result window to follow it.
  expect(WinMgr.hasPopup).toBe(false);
});
