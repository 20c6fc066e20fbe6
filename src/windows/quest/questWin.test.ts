/*
 * Plays through the quest window in the test game: claiming single quests and all at once, the
 * running online time, a new day, a reconnect, and the level gifts. Before each test the window is
 * opened on its daily tab. The tests then tap, push server messages or change the simulated
 * server, and compare the rows from top to bottom with their states. Reward popups lie over the
 * window and have to be taken away with `leaveRewards` before it can be used again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  tapTwice,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ActLevelItem } from './actLevelItem.ts';
import { DailyQuestItemComp } from './dailyQuestItemComp.ts';

/**
 * The quest whose progress is counted in seconds online.
 */
const ONLINE = 32;

useGame();
beforeEach(() => {
  enterLobby();
  WinMgr.showWin(WinMgr.QUEST, WinMgr.None);
  pass(0.5);
});

const root = () => WinMgr.getWin(WinMgr.QUEST)!.node;
/**
 * Collected anew at each call, because the list builds new rows when it is redrawn.
 */
const rows = () => root().componentsBelow(DailyQuestItemComp);
/** The rows from the top, each with its state. */
const list = () => [...rows()].sort((a, b) => b.node.y - a.node.y).map(({ questId, state }) => `${questId} ${state}`);
const rowOf = (id: number) => rows().find(({ questId }) => questId === id)!;
/**
 * The first text below `day` is the day's score.
 */
const score = () => textsOf(nodeNamed('day'))[0];
const gifts = () => root().componentsBelow(ActLevelItem);
/**
 * Takes rewards until the quest window is on top again, however many popups a claim has brought.
 */
const leaveRewards = () => {
  while (WinMgr.lastPopup !== root()) {
    tap('take');
    pass(0.5);
  }
};

test('a claimed quest comes back at the bottom, and its score moves bar and chests', () => {
  expect([list()[0], score()]).toEqual(['35 complete', '55']);
  const button = rowOf(35).getBtn.node;
  // A double tap must send one request, not two.
  tapTwice(button);
  expect(sent('CReqQuestReward')).toEqual([expect.objectContaining({ quest_id: 35 })]);
  leaveRewards();
  // The claimed quest brings 15 points (55 to 70). Its row goes from the top to the bottom, and
  // the next complete one moves up.
  expect([list()[0], list().at(-1), score()]).toEqual(['38 complete', '35 rewarded', '70']);

  // With slow answers the second tap must not repeat the first request. The second message
  // expected below is the follow-up from `onGain`, for chest 14, which the scores of the first
  // claim have filled.
  server.delay = 700;
  for (const _ of [1, 2]) tap('getAll', 1.2);
  pass(2);
  // The claimed scores have filled another chest.
  expect(sent('CReqMultiQuestReward').map(({ quest_ids }) => quest_ids)).toEqual([
    expect.arrayContaining([11, 13, 38]),
    [14],
  ]);
  tap('take');
  pass(0.5);
  // With nothing left to claim the button is dead, and an incomplete quest heads the list.
  expect([WinMgr.lastPopup, canPress('getAll'), list()[0]]).toEqual([root(), false, '32 incomplete']);
});

test('the seconds online run, and complete their quest without the server', () => {
  // Starts just short of the goal: two seconds show the count running, and three more take it past
  // the goal.
  receive('CNotifyUpdateQuestProgress', { quest_id: ONLINE, condition_id: 321, count: 1796 });
  const count = () => Number(rowOf(ONLINE).progressCountLabel.text);
  const before = count();
  pass(2);
  expect(count()).toBe(before + 2);
  pass(3);
  expect([list()[0], rowOf(ONLINE).getBtn.node.active]).toEqual([`${ONLINE} complete`, true]);
});

test('at midnight the open window shows the new day', () => {
  // The new day starts with a score of 0 and a list built anew, without the window being reopened.
  server.world.clock.turnDay();
  pass(0.5);
  expect([list().length, list()[0], score()]).toEqual([10, '31 complete', '0']);
});

test('the list is whole after a reconnect, and a refused claim can be tried again', () => {
  const before = list();
  server.world.account('normal').session?.drop();
  // Long enough for the client to reconnect and draw the list again.
  pass(7);
  expect(list()).toEqual(before);
  // The next joint claim is refused with this code, and so is the first single one below.
  server.answerNext('CReqMultiQuestReward', 10451);
  tap('getAll');
  server.answerNext('CReqQuestReward', 10451);
  // The first round is refused, the second accepted. `sent` keeps earlier requests, so the
  // expected number grows with the rounds.
  for (const requests of [1, 2]) {
    finger.tap(rowOf(35).getBtn.node);
    pass(0.5);
    expect(sent('CReqQuestReward')).toHaveLength(requests);
  }
  leaveRewards();
  // That single reward doesn't bring the others of the refused tap.
  expect([list().at(-1), sent('CReqMultiQuestReward').length]).toEqual(['35 rewarded', 1]);
});

test('a level has a free gift and one to buy; the daily tab then knows what happened meanwhile', () => {
  tap('等级礼包');
  const [first, second] = gifts();
  expect([first.levelReq, first.canReward, second.canReward]).toEqual([5, false, true]);
  finger.tap(second.btnGet.node);
  pass(0.5);
  leaveRewards();
  finger.tap(second.btnBuy.node);
  pass(0.5);
  // Buying goes through a confirmation that names the price; the order follows with the tap on
  // `confirm`.
  expect(textsOf(WinMgr.lastPopup).join()).toContain('88');
  tap('confirm');
  leaveRewards();
  expect([second.isAllRewarded, second.mask.active]).toEqual([true, true]);

  // Arrives while the level tab is open, where the daily list isn't touched. Going back has to
  // redraw it with the new state.
  receive('CNotifyUpdateQuestStatus', { quest_id: 36, status: 2 });
  tap('每日任务');
  expect(list()).toContain('36 complete');
});

test('a level for which nothing is sold has only its free gift', () => {
  // Set before the tab is opened, as the goods are looked up when the gifts are built.
  vi.spyOn(ShopDataMgr, 'canSell').mockReturnValue(false);
  tap('等级礼包');
  expect(gifts().map(({ btnGet, btnBuy }) => [btnGet.node.activeInTree, btnBuy.node.activeInTree])[1]).toEqual([
    true,
    false,
  ]);
});

test('what a level does not reach yet stays closed', () => {
  // Puts the player below the second gift's level before the entries are built, since they settle
  // their lock then.
  GameCore.myUserData!.baseInfo!.level = 5;
  tap('等级礼包');
  const locked = gifts()[1];
  finger.tap(locked.btnBuy.node);
  pass(0.5);
  // The quest window is still on top, so the tap on the locked good opened no confirmation.
  expect([locked.lock.active, WinMgr.lastPopup]).toEqual([true, root()]);
});

test('the way to a quest leads to its mode', () => {
  // The status label of an unfinished quest works as a link, here to the ladder window.
  finger.tap(rowOf(36).statuLabel.node);
  pass(1);
  expect(WinMgr.getWin(WinMgr.LADDERWIN)).toBeDefined();
});
