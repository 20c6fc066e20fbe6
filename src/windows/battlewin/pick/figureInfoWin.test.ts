/*
 * Checks what a player sees in the identity mode while the kings choose their heroes, and how his
 * own pick window then takes over. `enter` holds the robots idle, so the kings' question stays
 * open until a test switches them to normal or feeds in a message.
 */
import { expect, test } from 'vitest';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { enterBattle, passUntil } from '#src/battle/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { pass, receive, server, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const IDENTITY = 8;
const { ShenWang, ShenWei, MoWang } = FigureZSZB;
const win = () => WinMgr.getWin(WinMgr.FIGUREINFOWIN);
const digits = () => win()?.frame.digits.num;

/** The player's seat is the first; views count from the god-king, who begins. */
function enter(figure: number) {
  server.setRobots('idle');
  // The second seat gets the god-king, unless the player is he; then it gets the demon king.
  enterBattle({ modeId: IDENTITY, seats: 5, figure: [figure, figure === ShenWang ? MoWang : ShenWang] });
  pass(0.5);
}

test('a guard reads every goal while both kings choose, and then chooses himself', () => {
  enter(ShenWei);
  server.setRobots('normal');
  const { godKing, figureTitle, winDesc } = win()!;
  expect(textsOf(godKing.node)).toContain('1号位');
  expect([figureTitle.picture?.path.at(-1), winDesc.text]).toEqual(['2', expect.stringContaining('神阵营击败其他')]);
  tap('figureBox100');
  expect(winDesc.text).toContain('1.继承神王/魔王身份');
  passUntil(() => BattleMgr.getRoleByFigure(ShenWang)?.hero_id, 40);
  expect(textsOf(godKing.node)).toContain(BattleMgr.getRoleByFigure(ShenWang)?.heroData?.Name);
  passUntil(() => WinMgr.isPopWin(WinMgr.SELECTHEROWIN), 40);
  expect(win()).toBeUndefined();
});

test('the countdown has three seconds more than the kings, and their second question begins it anew', () => {
  enter(ShenWei);
  function tick() {
    GameCore.emit(GameCore.SECOND_TICK);
    return digits();
  }
  receive('CAskSelectHero', { role_id: 102, wait_time: 2 });
  // Two seconds plus the grace of three make 5. A tick shows the count before lowering it, so 5
  // appears twice; after five ticks the count is 0, and the sixth closes the window.
  const shown = [digits(), ...Array.from({ length: 5 }, tick)];
  expect(shown).toEqual([5, 5, 4, 3, 2, 1]);
  tick();
  pass(0.5);
  expect(win()).toBeUndefined();
});

test.each([
  [MoWang, ['figureInfoItem']],
  [ShenWei, ['figureInfoItem', 'figureInfoItem']],
])('figure %i picks beside the kings who are not himself', (figure, items) => {
  enter(figure);
  server.setRobots('normal');
  passUntil(() => WinMgr.isPopWin(WinMgr.SELECTHEROWIN), 40);
  const { modeView } = WinMgr.getWin(WinMgr.SELECTHEROWIN)!;
  expect(modeView.kingRow.children.map(({ name }) => name)).toEqual(items);
  pass(0.5);
  const own = modeView.figureArea.child('myFigureView');
  // Only kings have an entry in `KING_SPELLS`, so the guard's text lacks the line about a spell.
  expect(textsOf(own!).join().includes('身份技能')).toBe(figure === MoWang);
});
