/*
 * Checks what happens between the message that ends a battle and the moment the player leaves its
 * scene. The tests script a battle, feed in server messages and let time pass in steps around the
 * handler's pause. Most of them go through endWith, which also sends the message to leave the
 * table, so that reaching the lobby proves that the held messages were let go. The others look at
 * the guide hint and at the stored reward.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { nodeNamed, pass, receive, useGame } from '#src/testing.ts';
import { GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { GAME, isHeld, myUserId, scriptBattle, TABLE } from './testing.ts';

useGame();

const { GRTWin, GRTLose } = gameconf.GameResultType;

/** None of the windows opens; gives what each was asked with. */
function endWith(mode_id: number, result: gameconf.GameResultType | undefined) {
  // Since nothing opens, no window can end the hold, and the handler has to do it by itself.
  const queued = vi.spyOn(WinMgr, 'showWinInQueue').mockImplementation(() => {});
  // With an undefined result the list lacks the player, who then gets no windows at all but must
  // still come out of the battle.
  const own = result === undefined ? [] : [{ user_id: myUserId(), seat_id: 1, result, is_mvp: true }];
  receive('CNotifyGameOver', { mode_id, results: [...own, { user_id: 102, seat_id: 2, result: GRTLose }] });
  // Arrives under the hold, so it takes effect only once the hold has ended.
  receive('CNotifyTableLeave', { table_id: TABLE, leave_user_id: myUserId() });
  // The handler pauses for 1.5 seconds. At 1.4 nothing may have been asked for yet; at 1.4 + 0.5 =
  // 1.9 all of it has been.
  pass(1.4);
  expect([isHeld(), queued.mock.calls]).toEqual([true, []]);
  pass(0.5);
  return queued.mock.calls;
}

test.each([
  ['a match', 3, GRTWin, 'gameResult'],
  ['a win in the arena', 4, GRTWin, 'arenaUpgradeWin gameResult'],
  ['a loss there', 4, GRTLose, 'gameResult'],
  ['a battle of factions', 5, GRTWin, 'campWin mvpWin gameResult'],
  ['one without winners', 5, GRTLose, 'gameResult'],
  ['a battle of identities', 8, GRTWin, 'campZszbWin mvpWin gameResult'],
  ['a match without a result for the player', 3, undefined, ''],
])('%s asks for its windows, and ends in the lobby even if none opens', (_, mode, result, windows) => {
  scriptBattle();
  expect(
    endWith(mode, result)
      .map(([path]) => path.split('/').at(-1))
      .join(' '),
  ).toBe(windows);
  expect(stage.scene?.name).toBe('lobbyscene');
});

test('a hint that nobody has read goes before the result comes', () => {
  scriptBattle();
  GuidePromptComp.explain(nodeNamed('heroSelf'), 100_001, {});
  pass(0.5);
  const hint = nodeNamed('guidePrompt');
  receive('CNotifyGameOver', { mode_id: 3, results: [{ user_id: myUserId(), seat_id: 1, result: GRTWin }] });
  // Two seconds outlast the pause of 1.5, after which the hint is hidden and the result is open.
  pass(2);
  expect([WinMgr.isPopWin(WinMgr.GAME_RESULT), hint.active]).toEqual([true, false]);
});

test('the messages wait as long as a window is open', () => {
  scriptBattle();
  // Stands for a window that stays open: each look of the handler finds it and keeps the hold,
  // here for more than ten seconds.
  const isOpen = vi.spyOn(WinMgr, 'hasPopup', 'get').mockReturnValue(true);
  endWith(3, GRTWin);
  pass(10);
  expect(stage.scene?.name).toBe('battlescene1v1');
  isOpen.mockRestore();
  // The handler looks every half second, so one second is enough for it to notice that the window
  // is gone.
  pass(1);
  expect(stage.scene?.name).toBe('lobbyscene');
});

test("in the tutorial the step's rewards are shown but for experience, and the last window ends the hold", () => {
  scriptBattle();
  const { guideData } = UserDataMgr.instance;
  const [hero, card, exp, gold] = [300_001, 200_001, 10_001, 100_099].map((Id) => ({ Id, Count: 1 }));
  // Read before the spy below takes over, so the step is a real one with only its rewards
  // exchanged.
  const step = GuideConf.getGuideDataByIndexedId(10_001)!;
  // An unfinished guide sends the handler into its tutorial branch instead of the usual result
  // windows.
  vi.spyOn(guideData, 'isFinishAll', 'get').mockReturnValue(false);
  vi.spyOn(GuideConf, 'getGuideDataByIndexedId').mockReturnValueOnce({ ...step, Reward: [card, exp, gold, hero] });
  const finished = vi.spyOn(guideData, 'finishCurrentGuide').mockImplementation(() => {});
  // The gold goes into the result window, the hero comes before the card although the step lists
  // it last, and the experience appears nowhere. Only the last call carries the handler that ends
  // the hold.
  expect(endWith(14, GRTWin)).toMatchObject([
    [WinMgr.GAME_RESULT, 0, { result: GRTWin }, undefined, 0, [gold]],
    [WinMgr.NEWGET, 0, [hero], undefined],
    [WinMgr.NEWGET, 0, [card], expect.any(HandlerData)],
  ]);
  expect(finished).toHaveBeenCalledOnce();
});

test('only the reward of this game is kept', () => {
  scriptBattle();
  // The id is one below that of this game. BigInt keeps the subtraction exact however long the id
  // is.
  receive('CNotifyUserPersonalGameReward', { game_id: String(BigInt(GAME) - 1n) });
  expect(BattleMgr.curGameResultReward).toBeUndefined();
  receive('CNotifyUserPersonalGameReward', { game_id: GAME });
  expect(BattleMgr.curGameResultReward?.game_id).toBe(GAME);
});
