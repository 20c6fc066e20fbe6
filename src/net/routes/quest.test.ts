/*
 * Follows quests and the sign-in calendar through the messages that change them, and checks lists,
 * red dots and the order of events. A quest is told of, completed, removed and then listed as
 * rewarded, and each stage has its own message. Time plays a part as well: pass lets seconds go by
 * for the quest that the client counts itself, and the calendar tests reckon from the server's
 * clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType as RedDot } from '#src/shell/gameEnum.ts';
import { hearEvents, pass, receive, server, signIn, useGame } from '#src/testing.ts';

const { QuestType } = gameconf;
const {
  QUEST_STATUS_INCOMPLETE: INCOMPLETE,
  QUEST_STATUS_COMPLETE: COMPLETE,
  QUEST_STATUS_COMPLETE_REWARD: REWARDED,
} = gamedef.QuestStatus;
const DAY = 86_400;
/** A daily quest: 1800 seconds online. */
const ONLINE = 32;

/**
 * Gives 0 when the tables hold no quest of that type.
 */
const firstOf = (type: gameconf.QuestType) => QuestDataMgr.getQuestIdsByType(type)?.[0] ?? 0;
const warning = (redDot: RedDot) => `NOTIFY_WARNING_${redDot}`;
const tell = (quest_id: number, status: gamedef.QuestStatus, progress: { id: number; count: number }[] = []) =>
  receive('CNotifyUpdateQuestData', { quest_datas: { quest_id, status, progress } });

useGame();
beforeEach(() => {
  // Emptied before sign-in, so that each test starts with no quests and compares whole lists.
  server.world.account('guide:2').data.quests = [];
  signIn('guide:2');
});

// Each row holds the type, the events when the quest is completed, the red dot when it is
// rewarded, and the counts for the lobby, the weekly pass and the season pass. Daily and weekly
// quests share the lobby's dot; the last four types count towards none of the three.
test.each([
  [QuestType.QTDaily, [warning(RedDot.quest_win_lobby), 'NOTIFY_QUESTCOMPLETE_DATA'], RedDot.shopDailySign, [1, 0, 0]],
  [QuestType.QTWeekly, [warning(RedDot.quest_win_lobby), 'NOTIFY_QUESTCOMPLETE_DATA'], RedDot.shopDailySign, [1, 0, 0]],
  [QuestType.QTBattlePassWeek, [warning(RedDot.pbPassWeek)], RedDot.shopDailySign, [0, 1, 0]],
  [QuestType.QTBattlePass, [warning(RedDot.pbPassSeason)], RedDot.shopDailySign, [0, 0, 1]],
  [QuestType.QTNewbie, [warning(RedDot.sevenDay)], RedDot.sevenDay, [0, 0, 0]],
  [QuestType.QTNewbieSignIn, [], RedDot.sevenDay, [0, 0, 0]],
  [QuestType.QTVIPLevelWeek, [], RedDot.shopDailySign, [0, 0, 0]],
  [QuestType.QTExpLevel, [], RedDot.quest_win_lobby, [0, 0, 0]],
])('a quest of type %i is accepted, completed and rewarded', (type, onChange, onReward, counts) => {
  const { questData } = UserDataMgr;
  const quest_id = firstOf(type);
  const completeCounts = () =>
    [RedDot.quest_win_lobby, RedDot.pbPassWeek, RedDot.pbPassSeason].map((dot) => questData.getCompleteQuestCount(dot));
  const heard = hearEvents();
  tell(quest_id, INCOMPLETE);
  expect(heard.calls.splice(0)).toEqual([['NOTIFY_QUESTDATA', quest_id, true]]);
  // names is a list of its own, which the splice of calls has not emptied.
  heard.names.length = 0;

  // Both messages report the same completion. NOTIFY_QUESTDATA comes twice, but the events of the
  // change come once and the quest is counted once.
  receive('CNotifyUpdateQuestStatus', { quest_id, status: COMPLETE });
  tell(quest_id, COMPLETE);
  expect(heard.names.splice(0)).toEqual([...onChange, 'NOTIFY_QUESTDATA', 'NOTIFY_QUESTDATA']);
  expect(completeCounts()).toEqual(counts);

  // Removal takes the quest out of the open list and the counts; the second message then enters it
  // among the rewarded.
  receive('CNotifyRemoveQuest', { quests: [quest_id] });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id } });
  expect(heard.names).toEqual([...onChange, 'NOTIFY_QUEST', 'UPDATE_REWARDED_QUEST', warning(onReward)]);
  expect([completeCounts(), questData.quests, questData.questIsRewarded(quest_id)]).toEqual([[0, 0, 0], [], true]);
  // The same message clears rewarded quests through its other field.
  receive('CNotifyRemoveQuest', { rewarded_quests: [quest_id] });
  expect(questData.questRewarded).toEqual([]);
});

test('quests that are complete at sign-in are listed first and raise nothing; unknown ones are not updated', () => {
  const { questData } = UserDataMgr;
  const ids = [QuestType.QTWeekly, QuestType.QTDaily, QuestType.QTVIPLevelWeek, QuestType.QTNewbie].map(firstOf);
  // Only the first, the weekly one, is incomplete, so sorting moves it from the front to the end.
  const quests = ids.map((quest_id, i) => ({ quest_id, status: i ? COMPLETE : INCOMPLETE }));
  const heard = hearEvents();
  receive('CNotifyUserData', { data_types: [gamedef.UserDataType.UDTQuest], quests });
  questData.sordQuests();
  // None of these four messages concerns a quest that is held, so they raise no event and leave
  // the list alone.
  receive('CNotifyUpdateQuestStatus', { quest_id: ONLINE, status: COMPLETE });
  receive('CNotifyUpdateQuestProgress', { quest_id: ONLINE, count: 1 });
  receive('CNotifyRemoveQuest', { quests: [ONLINE] });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: 987_654 } });
  expect([heard.names, questData.quests.map((quest) => quest.quest_id)]).toEqual([[], [...ids.slice(1), ids[0]]]);
  // The order of the three lists matches ids without its first entry: daily, VIP, newbie.
  const lists = () => [...questData.dailyCompleteIds, ...questData.vipCompleteIds, ...questData.sevenCompleteIds];
  expect(lists()).toEqual(ids.slice(1));
  GameCore.onLogout();
  expect(lists()).toEqual([]);
});

test('progress alone completes nothing, and the held record stays the same object', () => {
  const { questData } = UserDataMgr;
  const quest_id = firstOf(QuestType.QTWeekly);
  tell(quest_id, INCOMPLETE);
  // Fetched before the updates, to show below that they change this object and do not replace it.
  const held = questData.getQuestById(quest_id);
  tell(quest_id, INCOMPLETE, [{ id: 1, count: 1 }]);
  // Condition 1 goes from 1 to 1000, so the count replaces and is not added. Condition 2 was not
  // listed yet and is appended with 2000.
  for (const condition_id of [1, 2])
    receive('CNotifyUpdateQuestProgress', { quest_id, condition_id, count: 1000 * condition_id });
  // Id 0 reads the first condition, and an id that is not listed reads as 0.
  expect([0, 2, 3].map((id) => questData.getQuestConditonProgress(quest_id, id))).toEqual([1000, 2000, 0]);
  expect([held?.progress.length, questData.questIsComplete(quest_id)]).toEqual([2, false]);
});

test('the client counts the seconds online and completes that quest, once', () => {
  const { questData } = UserDataMgr;
  // The end of the tutorial's first spoken line is an event too.
  pass(10);
  // Five seconds short of the 1800 that the quest asks for.
  tell(ONLINE, INCOMPLETE, [{ id: 321, count: 1795 }]);
  const heard = hearEvents();
  // 1795 and 4 make 1799, one short, so nothing is raised yet.
  pass(4);
  expect([questData.getQuestConditonProgress(ONLINE), heard.names]).toEqual([1799, []]);
  // Five more would make 1804, but the count stops at 1800 and the completion is told a single
  // time.
  pass(5);
  expect(heard.calls).toEqual([
    [warning(RedDot.quest_win_lobby)],
    ['NOTIFY_QUESTCOMPLETE_DATA', QuestType.QTDaily, [ONLINE]],
    ['NOTIFY_QUESTDATA', ONLINE],
  ]);
  expect(questData.getQuestById(ONLINE)?.progress[0].count).toBe(1800);

  // Once rewarded, the quest leaves the completed list, and further seconds do not bring it back.
  receive('CNotifyUpdateQuestStatus', { quest_id: ONLINE, status: REWARDED });
  pass(2);
  expect(questData.dailyCompleteIds).toEqual([]);
  // The next day brings it again, without any progress.
  tell(ONLINE, INCOMPLETE);
  pass(2);
  // The count begins at zero again and not at the old 1800.
  expect(questData.getQuestConditonProgress(ONLINE)).toBe(2);
});

test("the quest for a hero's own card marks him until its reward is taken", () => {
  const [HERO, QUEST] = [7, 321];
  const isMarked = () => UserDataMgr.heroData.heroHasExclusiveCompleteQuest(HERO);
  tell(QUEST, COMPLETE);
  // Removing the completed quest leaves the mark in place; it goes only when the quest is listed
  // as rewarded.
  receive('CNotifyRemoveQuest', { quests: [QUEST] });
  expect(isMarked()).toBe(true);
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: QUEST } });
  expect(isMarked()).toBe(false);
});

// 0.4 days are 9.6 hours and 0.6 are 14.4, so the test's clock has to stand between those two
// hours of the day. The last row guards against comparing the day of the month alone.
test.each([
  ['never', undefined, true],
  ['this morning', 0.4, false],
  ['last night', 0.6, true],
  ['late in the last month', 12, true],
  ['a month ago to the day', 31, true],
])('who last signed in %s', (_, daysAgo, can) => {
  // An undefined daysAgo passes through, which leaves LastSignTime out of the message.
  const LastSignTime = daysAgo && GameCore.serverTimeStamp - daysAgo * DAY;
  receive('CNotifyUpdateDaySignInData', { LastSignTime });
  expect(UserDataMgr.signinData.canSigninToday).toBe(can);
});

test('days that are signed count towards rewards, and making up gets dearer', () => {
  const { signinData } = UserDataMgr;
  const heard = hearEvents();
  // Days 1 to 8 alternate between sign_type 1 and 0, four of each. Both kinds count as signed,
  // which gives 8, while buqianCount takes in one kind and gives 4.
  for (let day = 1; day <= 8; day++)
    receive('CNotifyUpdateDaySignInData', { consecutive_sign_in_days: 3, data: { day, sign_type: day % 2 } });
  expect([signinData.signedCount, signinData.buqianCount, signinData.consecutive_sign_in_days]).toEqual([8, 4, 3]);
  // A chest that waits may be listed, too.
  signinData.signData!.sign_in_count_rewards[8] = 0;
  const isDueAfter = (sign_in_count: number) => {
    receive('CNotifyUpdateSignInCountReward', { sign_in_count });
    return signinData.hasCountreward;
  };
  // After the chest for 4 days is reported another is still due; after the one for 8 none is.
  expect([4, 8].map(isDueAfter)).toEqual([true, false]);
  const redDot = [warning(RedDot.signin)];
  // Each message raises a red dot and a data event. The slice holds the pair of day 8 and the pair
  // of the first chest, whose data event has no arguments.
  expect(heard.calls.slice(-6, -2)).toEqual([redDot, ['NOTIFY_SIGNINDATA', 3, 8], redDot, ['NOTIFY_SIGNINDATA']]);
  // After 0 and 2 the next row is one higher, 1 and 3. After 6 it is 5 and not 7, so the price
  // stops rising.
  expect([0, 2, 6].map((done) => signinData.getBuqianReqData(done)?.SignInDay)).toEqual([1, 3, 5]);
});
