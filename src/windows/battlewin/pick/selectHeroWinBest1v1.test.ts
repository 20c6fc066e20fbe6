/*
 * Drives the window for a series of single games in two ways. Some tests play a whole match
 * against the test server, whose robots act for the opponent, and look at how the window and the
 * match end up. The others call scriptTable and feed in the server's messages by receive, so that
 * lists, refusals, stamps and the countdown can be checked with known heroes.
 */
import { expect, test, vi } from 'vitest';
import { logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { myUserId, scriptTable } from '#src/battle/scene/testing.ts';
import { drop, enterBattle, FOE, ME, passUntil } from '#src/battle/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { pass, receive, sent, server, tap, toasts, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { SelectHeroWinBest1v1 } from './selectHeroWinBest1v1.ts';
import type { SeriesSide } from './seriesSide.ts';

useGame();

const LADDER = 15;
const { BATTLE_ING, BATTLE_END } = logicmsg.CNotifyBestOfN1v1BattleState_State;

const win = () => WinMgr.getWin(WinMgr.SELECTHEROWIN1V1) as SelectHeroWinBest1v1;
const tick = (times: number) => Array.from({ length: times }, () => GameCore.emit(GameCore.SECOND_TICK));

/** Each hero with the stamp on him. */
const listed = ({ ctrl }: SeriesSide) =>
  ctrl.items.map((node) => {
    // A node named hero_3 with a stamp whose path ends in bg_jy gives '3 bg_jy'; without a stamp
    // it gives '3'.
    const stamp = artOf(node).find((path) => /bg_jy|icon_winner|icon_defeated/.test(path));
    return [Number(node.name.split('_')[1]), ...(stamp?.split('/').slice(-1) ?? [])].join(' ');
  });

/** A question of the test's own, of which the server knows nothing. */
function ask(role_id: number, heroIds: number[], decks: object[] = []) {
  receive('CAskSelectHero', { role_id, wait_time: 30, heroes: heroIds.map((id) => ({ id })), decks });
  pass(0.5);
}
/**
 * The lists must come before the questions, because the window reads them from BattleMgr when it
 * starts the bans.
 */
function askForBan() {
  scriptTable(LADDER);
  const list_data = [
    { user_id: myUserId(), hero_id: [3, 5, 9] },
    { user_id: FOE, hero_id: [2, 4, 7] },
  ];
  receive('CNotifyBanHeroList', { list_data });
  for (const role_id of [ME, FOE]) receive('CAskBanHero', { role_id, wait_time: { wait_time: 15 } });
  pass(0.5);
}
const state = (battle_seq: number, state: number, battle_data?: object) =>
  receive('CNotifyBestOfN1v1BattleState', { battle_seq, state, battle_data });

test('a hero is banned, then another chosen, and the battle begins with him', () => {
  const { match } = enterBattle({ modeId: LADDER, bans: true });
  passUntil(win);
  pass(0.5);
  // The second hero, because the first would be banned even without a click and prove nothing
  // about the tap.
  const [, target] = win().enemy.heroIds;
  tap(`enemy_${target}`, 0.05);
  // Twice before the answer is there.
  for (let i = 0; i < 2; i++) win().onClickBanHero();
  passUntil(() => win().frame.titleLabel.text === words_ch.selectHero_title_select);
  pass(0.5);
  const { own, enemy } = win();
  // toMatchObject compares the length of an array too, so this also proves that the second click
  // sent nothing.
  expect(sent('CReqBanHero')).toMatchObject([{ user_id: enemy.userId, hero_id: target, src_role_id: ME }]);
  expect([listed(own).at(-1), listed(enemy).at(-1)]).toEqual([expect.stringContaining('bg_jy'), `${target} bg_jy`]);

  const [, hero] = own.heroIds;
  tap(`hero_${hero}`, 0.05);
  tap('confirmHero', 0.1);
  expect(win().frame.titleLabel.text).toBe(words_ch.selectHero_title_waiting);
  passUntil(() => !WinMgr.hasPopup);
  expect(match.snapshot().roles[ME].heroId).toBe(hero);
  expect(match.snapshot().roles[FOE].heroId).not.toBe(target);
});

test.each([
  ['who does nothing', () => {}, 15],
  ['whose line drops while he bans', drop, 1],
  ['whose line drops while he chooses', drop, 26],
])('a player %s still gets into the battle, with no window over it', (_, happens, after) => {
  const { match } = enterBattle({ modeId: LADDER, bans: true });
  pass(after);
  happens();
  passUntil(() => match.waiting && !WinMgr.hasPopup && BattleMgr.selfRole?.heroData, 90);
  // Time for a late message to open the window again, which must not happen.
  pass(10);
  expect(WinMgr.getWin(WinMgr.SELECTHEROWIN1V1)).toBeUndefined();
});

test('after a lost line who has banned or chosen only waits', () => {
  enterBattle({ modeId: LADDER, bans: true });
  server.setRobots('idle');
  passUntil(win);
  pass(0.5);
  // Waits for another window object, since the old one may still be found right after the line
  // drops.
  const comeBack = () => {
    const before = win();
    drop();
    passUntil(() => win() && win() !== before);
    pass(0.5);
  };
  tap('banHero');
  comeBack();
  expect([win().banBtn.node.active, win().banBtn.interactable]).toEqual([true, false]);
  // The robot has to ban before the choice begins, but must not choose afterwards: its choice
  // would close the window instead of leaving it waiting.
  server.setRobots('normal');
  passUntil(() => win().confirmBtn.node.active);
  server.setRobots('idle');
  tap('confirmHero');
  comeBack();
  expect(win().waitingView.node.active).toBe(true);
});

test('without a click the first hero is banned; a refusal leaves the button, and each result has its stamp', () => {
  askForBan();
  expect([listed(win().own), listed(win().enemy)]).toEqual([
    ['3', '5', '9'],
    ['2', '4', '7'],
  ]);
  // No hero is chosen yet, so heroIds[0] is sent, which is 2. The server refuses that, and the
  // button stays usable for 7.
  tap('banHero');
  tap('enemy_7');
  tap('banHero');
  expect(sent('CReqBanHero').map(({ hero_id }) => hero_id)).toEqual([2, 7]);
  const list_data = [
    { user_id: myUserId(), hero_id: 3 },
    { user_id: FOE, hero_id: 7 },
  ];
  receive('CNotifyBanHeroResultList', { list_data });
  expect([listed(win().own)[0], listed(win().enemy)[2]]).toEqual(['3 bg_jy', '7 bg_jy']);

  // Far more than the 15 seconds of the question: the digits stop at 1 and the window stays, as a
  // countdown closes it only during the choice.
  tick(40);
  expect(win().frame.digits.num).toBe(1);
  ask(
    ME,
    [5, 9],
    [
      { id: 12, is_common: true },
      { id: 13, hero_id: 9 },
    ],
  );
  // Hero 3 is missing from the new question and is now added behind the offered ones; before, he
  // was stamped in his place.
  expect(listed(win().own)).toEqual(['5', '9', '3 bg_jy']);
  tap('confirmHero');
  tap('hero_9');
  tap('confirmHero');
  // Deck 13 belongs to hero 9; hero 5 has none of his own and gets the common deck 12.
  expect(sent('CReqSelectHero').map(({ hero_id, deck_id }) => [hero_id, deck_id])).toEqual([
    [5, 12],
    [9, 13],
  ]);
  expect(toasts()).toContainEqual(expect.stringMatching(/^选将错误\d+$/));
  // Of 30 seconds, the 30th tick still leaves the window open and the 31st closes it.
  tick(30);
  expect(win()).toBeDefined();
  tick(1);
  pass(0.5);
  expect(win()).toBeUndefined();
});

test('a window above this one costs nothing when the choice begins', () => {
  askForBan();
  const before = win();
  WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, []);
  ask(FOE, [1]);
  ask(ME, [3]);
  expect(win()).toBe(before);
  expect([listed(win().own), listed(win().enemy)]).toEqual([['3'], ['1']]);
});

test('the third game shows who has won, and with whom; a drawn one counts for nobody', () => {
  scriptTable(LADDER);
  const game = (battle_seq: number, win_user_id: number, own: number, theirs: number) =>
    state(battle_seq, BATTLE_END, {
      battle_seq,
      win_user_id,
      user_data: [
        { user_id: myUserId(), hero_id: own },
        { user_id: FOE, hero_id: theirs },
      ],
    });
  // The player wins with 5 against 2, then loses with 9 against 4. The third game has 0 as its
  // winner, so 6 and 8 appear in neither list.
  game(1, myUserId(), 5, 2);
  game(2, FOE, 9, 4);
  game(3, 0, 6, 8);
  ask(ME, [3, 7]);
  // Whose series it is, only the opponent's question tells.
  tap('confirmHero');
  expect([listed(win().own), sent('CReqSelectHero')]).toEqual([[], []]);
  ask(FOE, [1]);
  expect(listed(win().own)).toEqual(['3', '7', '5 icon_winner', '9 icon_defeated']);
  expect(listed(win().enemy)).toEqual(['1', '4 icon_winner', '2 icon_defeated']);
  expect([win().own, win().enemy].map(({ node }) => textsOf(node).includes('1胜'))).toEqual([true, true]);
});

test.each(['first', 'last'])("the opponent's choice closes the window when the player chooses %s", (order) => {
  scriptTable(LADDER);
  ask(FOE, [1]);
  ask(ME, [3]);
  const choose = () => {
    receive('CRespSelectHero', { hero_id: 3 });
    pass(0.3);
  };
  if (order === 'first') choose();
  else state(1, BATTLE_ING);
  // Set only after the first of the two steps, so the wait that belongs to choosing first isn't
  // counted. What must not happen is a wait at the second step, which has to close the window
  // directly.
  const waits = vi.spyOn(win(), 'gotoWaiting');
  expect(win().waitingView.node.active).toBe(order === 'first');
  if (order === 'first') state(1, BATTLE_ING);
  else choose();
  pass(0.5);
  expect([win(), waits.mock.calls.length]).toEqual([undefined, 0]);
});
