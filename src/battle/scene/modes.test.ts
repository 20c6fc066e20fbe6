// What only other modes and the real server send.

import { expect, test, vi } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, isShown, pass, receive, toasts, useGame } from '#src/testing.ts';
import { plain } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { FOE, ME, passUntil } from '../testing.ts';
import { isHeld, myUserId, roleRecord, scriptBattle, scriptTable, TABLE } from './testing.ts';

useGame();

const { DRTWin, DRTLose, DRTDraw } = gameconf.DuelResultType;
const [FACTIONS, ADVENTURE, SERIES] = [5, 9, 15];

const setHeroes = (...ids: number[]) => {
  // Ids are given out by position: the first goes to the player, the second to the next role,
  // which is the foe. An id of 0 means that no hero is set yet.
  for (const [index, hero_conf_id] of ids.entries()) receive('CNotifySetHero', { id: ME + index, hero_conf_id });
};

test.each([
  ['known', 10_000],
  ['unknown', 999],
])('a boss who is %s enters before the heroes, and the hold ends', (_, bossId) => {
  scriptTable();
  TableDataMgr.instance.gameMode = FACTIONS;
  // The mark has to be on the role before its hero arrives, since setting the heroes begins the
  // entrance.
  BattleMgr.getRoleById(FOE)!.isBoss = true;
  setHeroes(0, bossId);
  // During the entrance the player's spell area stays hidden, and it shows only when the hold is
  // over.
  expect([isHeld(), isShown('spellAreaSelf')]).toEqual([true, false]);
  // Also has to happen for id 999, for which there may be nothing to play: a hold that never ended
  // would stop the battle.
  passUntil(() => !isHeld(), 10);
  expect(isShown('spellAreaSelf')).toBe(true);
});

test('a series keeps its bans and results, and each of its games has an entry', () => {
  scriptTable(SERIES);
  // Keeps the window shut; the test needs only the arguments it is asked with.
  const opened = vi.spyOn(WinMgr, 'openSelecBest1V1').mockImplementation(() => {});
  const heard = hearEvents();
  receive('CNotifyBanHeroList', { list_data: [{ user_id: FOE, hero_id: [5, 6] }] });
  receive('CAskBanHero', { wait_time: { wait_time: 20 } });
  // Has no user, so hero 5 must not show up among the results below.
  receive('CNotifyBanHeroResult', { data: { hero_id: 5 } });
  receive('CNotifyBanHeroResult', { data: { user_id: FOE, hero_id: 6 } });
  receive('CNotifyBanHeroResultList', { list_data: [{ user_id: myUserId(), hero_id: 3 }] });
  expect(opened.mock.calls).toMatchObject([[undefined, { wait_time: { wait_time: 20 } }]]);
  // The ban list and the ban results are kept in separate maps. Hero 6 comes from the single
  // result and hero 3 from the list.
  expect([BattleMgr.banHeroMap.get(FOE)?.hero_id, ...BattleMgr.banHeroId.values()]).toEqual([[5, 6], 6, 3]);
  // One event for the valid single result and one for the whole list, none for the result without
  // a user.
  expect(heard.names.filter((name) => name === GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO)).toHaveLength(2);

  for (const battle_seq of [1, 2, 3]) {
    receive('CNotifyBestOfN1v1BattleState', { battle_seq });
    // Empty heroes at the start of a game must not begin an entrance, and so there is no hold yet.
    setHeroes(0, 0);
    expect(isHeld()).toBe(false);
    setHeroes(battle_seq, 5);
    // In the second and third game the player fell at the end of the one before, so this also
    // checks that a new hero brings the role back to life.
    expect([isHeld(), BattleMgr.selfRole?.isDead]).toEqual([true, false]);
    passUntil(() => isShown(`battle_${battle_seq}`), 1);
    passUntil(() => !isHeld(), 5);
    // Leaves a dead role behind for the next round of the loop.
    receive('CNotifyDead', { role_id: ME });
    pass(1);
  }
  receive('CNotifyBestOfN1v1BattleResult', { battle_data: [{ battle_seq: 2, win_user_id: FOE }] });
  // The final result replaces the entry which the state message made for game 2.
  expect(BattleMgr.bestOfN1v1BattleState.get(2)?.battle_data?.win_user_id).toBe(FOE);
});

test("the player's duel is stamped under a hold, those of others are told, winner first", () => {
  scriptBattle();
  for (const [index, id] of [103, 104].entries()) {
    receive('CNotifyCreateRole', { role: roleRecord(id) });
    receive('CNotifySetHero', { id, hero_conf_id: 3 + index });
    // Lets each arrival settle before the next role is created.
    pass(0.5);
  }
  const [third, fourth] = [103, 104].map((id) => BattleMgr.getRoleById(id)?.heroNameDesc);
  // Puts the higher role first and gives it the first result. A group of 103 with lose and win
  // therefore means that 104 lost and 103 won.
  const pair = (groupId: number, roleId: number, result: number, otherResult: number) => [
    { groupId, roleId: roleId + 1, result },
    { groupId, roleId, result: otherResult },
  ];
  const data = [...pair(3, 103, DRTDraw, DRTDraw), ...pair(2, 103, DRTLose, DRTWin), ...pair(1, ME, DRTLose, DRTWin)];
  // The entry of group 4 has no counterpart. It must neither cause a message nor overwrite the
  // player's win in group 1.
  receive('CNotifyDuelResult', { data: [...data, { groupId: 4, roleId: ME, result: DRTLose }] });
  // In group 2 the loser was sent first, yet the winner is named first. A draw keeps the order in
  // which it was sent. The player's own duel isn't told here.
  expect(toasts().map(plain)).toEqual([`对决结果：${third} 击败了 ${fourth}`, `对决结果：${fourth} 平局 ${third}`]);
  expect([isHeld(), BattleMgr.selfRole?.duelResult, BattleMgr.selfRole?.duelTargetId]).toEqual([true, DRTWin, FOE]);
  passUntil(() => !isHeld(), 2);
});

test('a won stage of the adventure tells its stories before the result, and leads back to the adventure', () => {
  scriptBattle();
  // Stories are queued only for a stage other than 0.
  TableDataMgr.instance.stageId = 10_207;
  // Only listens in: the windows really open, so their order and their closing are tested too.
  const queued = vi.spyOn(WinMgr, 'showWinInQueue');
  const results = [{ user_id: myUserId(), seat_id: 1, result: gameconf.GameResultType.GRTWin }];
  receive('CNotifyGameOver', { mode_id: ADVENTURE, results });
  receive('CNotifyTableLeave', { table_id: TABLE, leave_user_id: myUserId() });
  // Closes each story as it comes up, since the result stays in the queue behind them.
  passUntil(() => {
    if (WinMgr.isPopWin(WinMgr.StoryWin)) WinMgr.getWin(WinMgr.StoryWin)?.onClose();
    return WinMgr.getWin(WinMgr.GAME_RESULT);
  }, 5);
  expect(queued.mock.calls).toMatchObject([
    [WinMgr.StoryWin, WinMgr.None, { Id: 7 }, true, undefined],
    [WinMgr.StoryWin, WinMgr.Hide, { Id: 8 }, true, undefined],
    [WinMgr.GAME_RESULT, WinMgr.None, results[0]],
  ]);
  // With the last window closed the hold ends at the next look, and the waiting message to leave
  // the table is carried out.
  WinMgr.getWin(WinMgr.GAME_RESULT)?.onClose();
  passUntil(() => stage.scene?.name === 'adventurescene', 2);
});
