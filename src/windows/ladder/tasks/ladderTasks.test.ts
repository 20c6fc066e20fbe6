/*
 * Plays through the ladder's task window against a test server: the progress of rank rewards, the
 * refreshing of tasks, a hero gained meanwhile, and the claim after a win. The window tests sign
 * in, open a ladder and tap nodes by name, then compare what was sent with what is shown. The
 * account's `data` belongs to the server, while the client's knowledge is read from `UserDataMgr`.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { nodeNamed, pass, receive, sent, server, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { allNamed, windowOnTop } from '#src/windows/deck/testing.ts';
import { ladderOf } from '../../../../server/ladder.ts';
import { DUO_LADDER, openLadder, ownRecord, SOLO_LADDER } from '../testing.ts';
import { currentReward, progressTo } from './rankRewards.ts';

useGame();

/**
 * These are ladder types, while `SOLO_LADDER` and `DUO_LADDER` are ids of modes.
 */
const SOLO = 1;
const DUO = 2;
const { LADDER_HERO_QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.LadderHeroQuestStatus;

test('the bars of a season fill up to the stars of the rank at which the player stands', () => {
  signIn();
  const record = { ...ownRecord(SOLO), rank: 5, star: 10 };
  const rewards = ModeDataMgr.getLadderReward(record.season_id, SOLO);
  const at = rewards.findIndex(({ Rank }) => Rank === 5);
  // Rank 5 stands at its own row, rank 0 at the first because it is below the second row's rank.
  // Rank 99 passes all rows and differs from the last one, hence -1.
  expect([currentReward(rewards, 5), currentReward(rewards, 0), currentReward(rewards, 99)]).toEqual([at, 0, -1]);
  // The row before is full since 5 is above its rank, and the row after is empty. Only the
  // player's own row is measured by stars, here a third of the way.
  const bars = [at - 1, at, at + 1].map((i) => progressTo(rewards[i + 1], rewards[i], record));
  expect(bars).toEqual([1, 1 / 3, 0]);
});

test('the last rank reward is claimed once, and takes the red dots with it', () => {
  const { data } = signIn('rich');
  const held = ladderOf(data, DUO)!;
  // Server and client each hold a record, so both are marked. This leaves a single reward to
  // claim.
  for (const { rank_rewards } of [held, ownRecord(DUO)])
    for (let rank = 2; rank <= held.rank; rank++) rank_rewards[rank] = 1;
  const dots = () => allNamed('warning').length;
  openLadder(DUO_LADDER);
  const onLadder = dots();
  tap('天梯任务', 1);
  tap('段位奖励', 1);
  expect([dots(), allNamed('ready').length]).toEqual([1, 1]);
  // Two taps may send only one request.
  tapTwice('ready');
  expect([sent('CReqLadderRankReward').length, windowOnTop()]).toEqual([1, 'getItem']);
  tap('take', 1);
  expect([dots(), allNamed('ready').length]).toEqual([0, 0]);
  tap('back', 1);
  expect(dots()).toBe(onLadder - 1);
});

test('tasks are refreshed for free, then for an item that is offered for sale when it lacks', () => {
  const { data } = signIn('normal');
  openLadder(DUO_LADDER);
  tap('天梯任务', 1);
  const heroes = () => UserDataMgr.ladderData.getQuestType(DUO)!.quests.map(({ hero_id }) => hero_id);
  const first = heroes();
  expect(textsOf(nodeNamed('price'))).toEqual(['免费']);
  tap('refresh');
  tapTwice('confirm');
  expect([sent('CReqLadderHeroDailyQuestRefresh').length, textsOf(nodeNamed('price'))]).toEqual([1, ['x1']]);
  // None of the first heroes may come back after the refresh.
  expect(heroes().some((id) => first.includes(id))).toBe(false);

  // With a count of one, the paid refresh uses up the item and its entry disappears. The next tap
  // then lacks it and opens the quick-buy window instead of the question.
  data.items.find(({ item_id }) => item_id === 10054)!.count = 1;
  tap('refresh');
  tap('confirm', 1);
  expect(data.items.some(({ item_id }) => item_id === 10054)).toBe(false);
  tap('refresh');
  expect(WinMgr.isPopWin(WinMgr.QUICKBUY)).toBe(true);

  const yesterday = heroes();
  server.world.clock.turnDay();
  pass(0.5);
  // The quick-buy window was opened above, so the search is limited to the task window.
  expect(textsOf(nodeNamed('price', nodeNamed('ladderTaskWin')))).toEqual(['免费']);
  expect(heroes()).not.toEqual(yesterday);
});

test('who gains the hero of a task behind the window is no longer led to him', () => {
  signIn('normal');
  openLadder(SOLO_LADDER);
  tap('天梯任务', 1);
  const missing = () => textsOf(WinMgr.lastPopup).filter((text) => text.includes('获取神灵')).length;
  const before = missing();
  const { quests } = UserDataMgr.ladderData.getQuestType(SOLO)!;
  // Gives the player the heroes of all tasks at once; the open view must redraw itself on this
  // notice.
  receive('CNotifyUpdateHeroCard', { hero: quests.map(({ hero_id }) => ({ hero_id })) });
  expect([before > 0, missing()]).toEqual([true, 0]);
});

test('a win with the named hero lights up his reward', () => {
  const account = signIn('normal');
  openLadder(DUO_LADDER);
  tap('天梯任务', 1);
  // The leading comma skips the first task, so this is the `quests[1]` checked below.
  const [, task] = account.data.ladder_hero_daily_quest_data.find(({ ladder_type }) => ladder_type === DUO)!.quests;
  const mode = ModeDataMgr.getModeByid(DUO_LADDER)!;
  const record = gamedef.UserGameRecord.create({ hero_id: task.hero_id, result: 1 });
  // No game is played. The server's features are handed a finished one directly, with the hero of
  // the task in its record.
  for (const feature of server.world.features) feature.afterGame?.(account, { mode, record }, server.world);
  pass(0.5);
  expect(UserDataMgr.ladderData.getQuestType(DUO)!.quests[1].status).toBe(COMPLETE);
  tapTwice('claim');
  expect(sent('CReqLadderHeroDailyQuestReward')).toHaveLength(1);
  expect(windowOnTop()).toBe('getItem');
});
