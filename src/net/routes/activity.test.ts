/*
 * Checks VIP, cards, gifts, the seven days, first recharge, battle pass and arena from the
 * outside. The tests feed server messages through receive, then read the result from UserDataMgr
 * or from the events caught by hearEvents. Time is steered by setting GameCore.serverTimeStamp.
 * Many expected numbers come from the game's config and the 'normal' account, so a change to
 * either can break them without a change in the code.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils, readSeconds } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, receive, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
// Vitest runs a function returned from beforeEach as a cleanup, so void keeps signIn's result from
// being returned.
beforeEach(() => void signIn('normal'));

const DAY = 86_400;
const complete = (quest_id: number) =>
  receive('CNotifyUpdateQuestStatus', { quest_id, status: gamedef.QuestStatus.QUEST_STATUS_COMPLETE });

describe('VIP', () => {
  const rise = (level: number, exp = 0) => receive('CNotifyUpdateVipLevelInfo', { level, exp, active_time: 50 });

  // The columns are the label, whether a battle is on, the window reported as open, and whether
  // the upgrade window is queued. The rise itself is recorded in all four rows.
  test.each([
    ['in the lobby', false, '', true],
    ['in a battle', true, '', false],
    ['over a draw', false, WinMgr.GET_DRAWITEM, false],
    ['over a draw of spirits', false, WinMgr.HeroSpiritDrawWin, false],
  ])('a rise %s is noted, and queued only where it disturbs nothing', (_, isInGame, top, isQueued) => {
    const queue = vi.spyOn(WinMgr, 'showWinInQueue');
    vi.spyOn(WinMgr, 'isPopWin').mockImplementation((path) => path === top);
    GameCore.isInGame = isInGame;
    rise(3);
    // The 50 is the active_time that rise sends; it is noted because the account had none before.
    expect(UserDataMgr.vipData).toMatchObject({ vipUpgradeInfo: { oldLevel: 1, newLevel: 3 }, vipActiveInfo: 50 });
    expect(queue.mock.calls).toEqual(isQueued ? [[WinMgr.vipUpgradeWin, WinMgr.None]] : []);
  });

  test('mere experience moves the bar, which is full at the top', () => {
    const vip = UserDataMgr.vipData;
    const { names } = hearEvents();
    const bar = () => [vip.getCurExp(), vip.getTotalExp()];
    rise(1, 100);
    // The level stays at 1, so no upgrade is recorded and just the experience event goes out.
    expect([names, vip.vipUpgradeInfo, bar()]).toEqual([['NOTIFY_UPDATEVIPEXP'], undefined, [100, 4000]]);
    // At level 11 the bar counts from that level's start: 104,000 shows as 1000, so 103,000 belong
    // to the levels below. At level 12 it stays full at 896,999.
    rise(11, 104_000);
    expect(bar()).toEqual([1000, 896_999]);
    rise(12, 1_000_000);
    expect(bar()).toEqual([896_999, 896_999]);
  });

  test('a level lists what is new, and still has what lower ones gave', () => {
    const vip = UserDataMgr.vipData;
    expect(vip.vipConfigData[2]).toMatchObject({
      FreeSpeakerTimes: 0,
      FreeRecruitSpiritTimes: 1,
      HideReward: [901001, 90005],
    });
    rise(3);
    // Sets how many free speaker uses are already spent today, then asks whether another is free.
    // Level 3 has two: after 1 used the answer is true, after 2 it is false, though the entry
    // checked above lists 0 new ones.
    const isFreeAfter = (used: number) => {
      receive('CNotifyUpdateUserCounter', {
        value: { [gamedef.UserCounterType.UCT_TODAY_FREE_SPEAKER_USED_TIMES]: used },
      });
      return vip.getIsFreeTumpet();
    };
    expect([1, 2].map(isFreeAfter)).toEqual([true, false]);
    expect([97, 98].map((id) => vip.getVipLevelByQuestId(id))).toEqual([3, 1]);
    expect(vip.getReward(1).map(({ Id }) => Id)).toEqual([100099, 4444449]);
    expect(vip.getVIPActiveReward(1).map(({ Count }) => Count)).toEqual([1, 1, undefined]);
  });

  test('a weekly gift is due while its quest is neither held nor rewarded; an own gift until it is taken', () => {
    const vip = UserDataMgr.vipData;
    // With quest 96 gone and not yet rewarded, the weekly gift of level 2 is due, although the
    // account is still at level 1. Recording the quest as rewarded clears the mark.
    receive('CNotifyRemoveQuest', { quests: [96] });
    expect(vip.getVipRedPoint(2)).toBe(true);
    receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: 96 } });
    expect(vip.getVipRedPoint(2)).toBe(false);
    // Reaching level 2 brings the mark back for the level's own gift, until a claim time, here 60,
    // is stored.
    rise(2);
    expect(vip.getVipRedPoint(2)).toBe(true);
    vip.updateIsGetReward(2, 60);
    expect(vip.getVipRedPoint(2)).toBe(false);
  });

  test('ornaments serve the levels above their own, unless the exact level is asked for', () => {
    const vip = UserDataMgr.vipData;
    const levels = [7, 8, 9, 10, 11, 12];
    const _ = undefined;
    // Backgrounds exist for levels 10 and 12, so 11 falls back to that of 10, while 7 to 9 lie
    // below the first and get nothing. Passing false, as in the last check, turns this fallback
    // off.
    expect(levels.map((level) => vip.getUserTipsBgByVipLevel(level)?.viplevel)).toEqual([_, _, _, 10, 10, 12]);
    expect(levels.map((level) => vip.getLoginCardItemInfo(level)?.viplevel)).toEqual([_, 8, 8, 8, 8, 12]);
    expect(levels.map((level) => vip.getPostCardItemInfo(level)?.viplevel)).toEqual([_, _, 9, 9, 9, 9]);
    expect(levels.map((level) => vip.getLoginCardItemInfo(level, false)?.viplevel)).toEqual([_, 8, _, _, _, 12]);
  });
});

describe('activities', () => {
  test('cards count their days from midnight, when their reward comes anew', () => {
    const activity = UserDataMgr.activityData;
    const midnight = DateUtils.getDateZero(GameCore.serverTimeStamp);
    // The remaining days are measured from midnight, not from the current time, which gives
    // exactly 2.5. A reward taken at midnight itself counts as today's.
    const card = { active_time: 1, expire_time: midnight + 2.5 * DAY, last_get_reward_time: midnight };
    receive('CNotifyWeekCardUpdate', { week_card: card });
    // An active_time of 0 means the card isn't running, so 0 days remain despite the later
    // expire_time. A reward taken one second before midnight belongs to yesterday.
    receive('CNotifyMonthCardUpdate', { month_card: { ...card, active_time: 0, last_get_reward_time: midnight - 1 } });
    expect([activity.getRemainWeekDay(), activity.isTodayWeekReward]).toEqual([2.5, true]);
    expect([activity.getRemainMonthDay(), activity.isTodayMonthReward]).toEqual([0, false]);
    receive('CNotifyMonthCardUpdate', { month_card: { ...card, expire_time: midnight + 30 * DAY } });
    expect([activity.getRemainMonthDay(), activity.isTodayMonthReward]).toEqual([30, true]);
  });

  test('the gift on offer is the first that is neither sold out nor over', () => {
    const now = GameCore.serverTimeStamp;
    // JavaScript visits integer keys in ascending order, so 7 comes first although 12 is written
    // first. Item 7 has no left_count and counts as sold out; 9 is still on offer in the very
    // second of its end_time, and 12 has no end.
    const shop_items = { 12: { left_count: 1 }, 7: {}, 9: { left_count: 1, end_time: now } };
    receive('CNotifyPersonalShopUpdate', { shop: { shop_type: gameconf.ShopType.STTriggerGift, shop_items } });
    expect(UserDataMgr.activityData.hasTiggerGift).toBe(9);
    GameCore.serverTimeStamp++;
    expect(UserDataMgr.activityData.hasTiggerGift).toBe(12);
    // While the function is closed the answer is -1, even with item 12 still available.
    vi.spyOn(UserDataMgr.instance, 'checkIsFunctionOpen').mockReturnValue(false);
    expect(UserDataMgr.activityData.hasTiggerGift).toBe(-1);
  });

  test('a task of the seven days counts from its day on', () => {
    const activity = UserDataMgr.activityData;
    expect(activity.getSevenDailyDays().map((day) => [day, activity.getSevenDailyQuestData(day).length])).toEqual(
      [0, 6, 5, 4, 3, 2, 1].map((day) => [day, 10]),
    );
    const { questMap } = UserDataMgr.questData;
    // Quest 237 alone is left, so no other task can turn the mark red.
    receive('CNotifyRemoveQuest', { quests: [...questMap.keys()].filter((id) => id !== 237) });
    complete(237);
    // Each call moves the clock on by a day and leaves it there. The array below is filled from
    // left to right, so it holds the state after one day and after two: the finished task shows
    // from the second.
    const isRedTomorrow = () => {
      GameCore.serverTimeStamp += DAY;
      return activity.isSevenDailyDayRed;
    };
    expect([isRedTomorrow(), isRedTomorrow()]).toEqual([false, true]);
  });

  test('the first recharge is offered until it is made, and shown until its rewards are gone', () => {
    const activity = UserDataMgr.activityData;
    const state = () => [activity.isActiveFirstCharge, activity.isShowFirstRecharge];
    expect(state()).toEqual([true, true]);
    // Finishing quest 176 ends the offer, but the entry stays visible until 176, 177 and 178 are
    // gone.
    complete(176);
    expect(state()).toEqual([false, true]);
    receive('CNotifyRemoveQuest', { quests: [176, 177, 178] });
    expect(activity.isShowFirstRecharge).toBe(false);
  });
});

describe('the battle pass', () => {
  // Each level takes 1000, so level 10 starts at 9000 and 9400 shows 400. A total of 12,000 would
  // show 3000 and is capped at 1000. At level 50 the sum gives 0, yet the bar is full, and no
  // further preview follows.
  test.each([
    [10, 9400, 400, 15],
    [10, 12_000, 1000, 15],
    [50, 49_000, 1000, undefined],
  ])('at level %i with %i the bar shows %i of 1000', (level, total, exp, nextPreview) => {
    const { calls } = hearEvents();
    receive('CNotifyUpdateBattlePassLevelInfo', { level, exp: total });
    expect(UserDataMgr.bpData.getExpNextLevel()).toEqual({ exp, expTotal: 1000 });
    expect(UserDataMgr.bpData.getNextClientRewardTypeByLv(level)?.Level).toBe(nextPreview);
    expect(calls).toEqual([['NOTIFY_UPDATEBATTLEPASS'], ['NOTIFY_WARNING_21']]);
  });

  test('rewards that are taken are told by level; the advanced pass makes more of them due', () => {
    receive('CNotifyUpdateBattlePassLevelInfo', { level: 1, exp: 0 });
    // Listening starts after the level message, so its events don't mix with those of the reward.
    const { calls } = hearEvents();
    const get_type = cmsg.CReqBattlePassGetReward_GetType.ALL;
    receive('CRespBattlePassGetReward', { rewards: { 1: { reward_time: 5 } }, get_type });
    // The key '1' of the rewards arrives at listeners as the number 1, in a set.
    expect(calls).toEqual([['NOTIFY_UPDATEBATTLEPASS', new Set([1])], ['NOTIFY_WARNING_21']]);
    expect([UserDataMgr.bpData.getType, UserDataMgr.bpData.canReward]).toEqual([get_type, false]);
    // Holding item 10016 is what opens the advanced pass, so a reward is due again at the same
    // level.
    receive('CNotifyUpdateItem', { items: [{ item_id: 10016, count: 1 }] });
    expect(UserDataMgr.bpData.canReward).toBe(true);
  });

  test("weeks turn on Sunday at the hour of the season's start", () => {
    const season = UserConfMgr.getBpSeasonData(UserDataMgr.bpData.currentSeason);
    const thursday = readSeconds('2026-06-04 10:00:00');
    // Only the start is replaced, so the test doesn't depend on the configured season.
    vi.spyOn(UserConfMgr, 'getBpSeasonData').mockReturnValue(season && { ...season, startTs: thursday });
    const weekAt = (time: string) => {
      GameCore.serverTimeStamp = readSeconds(time);
      return UserDataMgr.bpData.currentWeek;
    };
    // The first week is short: it runs from Thursday to Sunday at 10:00 and ends on that very
    // second. The following Saturday still lies in week 2.
    expect(['2026-06-07 09:59:59', '2026-06-07 10:00:00', '2026-06-13 10:00:00'].map(weekAt)).toEqual([1, 2, 2]);
  });

  test("the week's experience doesn't reach the next account", () => {
    receive('CNotifyUpdateBattlePass', { data: { week_exp: { total_exp: 300 } } });
    expect(UserDataMgr.bpData.currentWeekExp).toBe(300);
    UserDataMgr.instance.forgetAccount();
    expect(UserDataMgr.bpData.currentWeekExp).toBe(0);
  });
});

test('an arena run lasts from its start to its reward', () => {
  const ARENA_MODE = 4;
  const arena_type = gameconf.GameArenaType.GAT1v1;
  const arena = UserDataMgr.arenaData;
  const { names } = hearEvents();
  expect(arena.isjoin(ARENA_MODE)).toBe(false);
  const { ARENA_STATUS_START, ARENA_STATUS_END, ARENA_STATUS_REWARD } = gamedef.ArenaStatus;
  // Joining is asked by game mode, the reward by arena type. A run that has ended still counts as
  // joined, and REWARD closes both.
  const states = [ARENA_STATUS_START, ARENA_STATUS_END, ARENA_STATUS_REWARD].map((status) => {
    receive('CNotifyUpdateArenaData', { arena_base_data: { arena_type, status } });
    return `${arena.isjoin(ARENA_MODE)} ${arena.canReward(arena_type)}`;
  });
  expect(states).toEqual(['true false', 'true true', 'false false']);
  // Three messages for one arena type update a single record, and each sends its own event.
  expect([arena.data.length, names]).toEqual([1, ['ARENA_DATA', 'ARENA_DATA', 'ARENA_DATA']]);
});
