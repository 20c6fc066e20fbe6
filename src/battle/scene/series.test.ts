/*
 * Plays a best-of series against the local server, from the first win to the choice of the next
 * hero and the series result. The helpers run in order: winning the first game leaves the fallen
 * foe on the table, and choosing then waits for the window and starts the second game. Robots are
 * switched between idle and normal along the way, so that the table holds still while it is
 * compared.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { isShown, pass, server, tap, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { cardOf } from '../../../server/battle/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { differences } from '../selfplay/compare.ts';
import { dropAndResume, FOE, ME, passUntil, passUntilFreePlay, startBattle } from '../testing.ts';
import { StackCardArea } from '../views/cards/stackCardArea.ts';
import { hand, tapCard, tapHero } from '../views/controls/testing.ts';
import { myUserId } from './testing.ts';

useGame();

const SERIES = 16;
const [RAGE, ATTACK] = [100007, 100078];
const CLOAK = 1016;

/**
 * One entry for each game known to the client, undefined while a game has no winner yet.
 */
const winners = () => [...BattleMgr.bestOfN1v1BattleState.values()].map(({ battle_data }) => battle_data?.win_user_id);

function play(name: string, target?: number) {
  tapCard(hand().filter((card) => card.startsWith(name))[0]);
  // A target may have been selected along with the card, and is then not tapped again.
  if (target && !BattleMgr.selectedRoleIds.length) tapHero(target);
  tap('confirm_btn');
  pass(1);
}

/** The first game ends in the middle of a card, in a combo, with equipment worn. */
function winFirstGame() {
  // The foe starts with a single hit point, so one hit ends the game.
  const battle = startBattle({ modeId: SERIES, hands: [[CLOAK, cardOf(ATTACK), cardOf(RAGE)], []], hp: [0, 1] });
  play('旅人斗篷');
  passUntilFreePlay();
  play('进攻', FOE);
  passUntil(() => BattleMgr.selfRole?.isInCombo);
  passUntilFreePlay();
  server.setRobots('idle');
  play('愤怒', FOE);
  return battle;
}

/** The fallen hero is still seen before the window opens. */
function chooseNext() {
  passUntil(() => BattleMgr.getRoleById(FOE)?.isDead);
  pass(0.5);
  // Both halves matter: the death is already shown, while no popup hides it yet.
  expect([BattleMgr.getRoleById(FOE)?.isDead, WinMgr.hasPopup]).toEqual([true, false]);
  passUntil(() => WinMgr.getWin(WinMgr.SELECTHEROWIN1V1), 3);
  pass(0.5);
  tap('confirmHero');
  // Not the hero of the last game.
  expect(artOf(WinMgr.lastPopup!)).toContain('battle/hero/selecting_hero');
  server.setRobots('normal');
  passUntil(() => isShown('battle_2'), 3);
  server.setRobots('idle');
}

test('the second game begins with its banner, new heroes and a clean table; a resume knows the first', () => {
  const { match } = winFirstGame();
  chooseNext();
  expect(BattleMgr.selfRole?.heroCard?.strengthLabel?.num).toBeUndefined();
  pass(4);
  // A function, since the same view is taken twice, before and after the resume. An empty first
  // entry means that client and server agree.
  const sight = () => [
    differences(match.snapshot()),
    stage.world.componentBelow(StackCardArea)?.cardPrefabs,
    BattleMgr.roles.map((role) => role.isInCombo || role.pkIsWin || role.isDead),
    [WinMgr.hasPopup, isShown('comboInfo'), isShown('dying')],
    winners(),
  ];
  const clean = [[], [], [false, false], [false, false, false], [myUserId(), undefined]];
  expect(sight()).toEqual(clean);
  const { [ME]: me, [FOE]: foe } = match.snapshot().roles;
  // The heroes of the first game, 2 and 5, must both be gone, and the cloak worn then must not
  // carry over.
  expect([me.heroId === 2, foe.heroId === 5, me.equipment, me.hand.length]).toEqual([false, false, [], 3]);
  dropAndResume();
  expect(sight()).toEqual(clean);
});

test('a series that is ended from outside has its result and its result window', () => {
  winFirstGame();
  chooseNext();
  // The second game goes to the foe, so each side has one win and the result lists two games.
  server.endBattle('normal', gameconf.GameResultType.GRTLose);
  passUntil(() => WinMgr.getWin(WinMgr.GAME_RESULT));
  expect(winners()).toEqual([myUserId(), BattleMgr.getRoleById(FOE)?.userId]);
  expect(BattleMgr.bestOfN1v1BattleResult?.battle_data).toHaveLength(2);
});

test('who has lost one game is warned that leaving is flight', () => {
  startBattle({ modeId: SERIES });
  // Set directly on the model, so no game has to be played to its end for the warning.
  BattleMgr.selfRole!.isDead = true;
  tap('settingBtn');
  tap('quit');
  expect(textsOf(WinMgr.lastPopup)).toContain('逃跑');
});
