/*
 * Tests the login days and the daily tasks with their score chests in the seven days window.
 * openSevenDays prepares a role of a chosen age with its quests incomplete; set and take then send
 * the messages by which a server would advance or reward a quest. The tests compare the texts, the
 * order of rows and the claims sent.
 */
import { expect, test } from 'vitest';
import { host, Toggle } from '#engine';
import { gamedef } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, nodeNamed, pass, receive, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ActSevenLoginRewardItem } from './actSevenLoginRewardItem.ts';
import { ActSevenScoreItem } from './actSevenScoreItem.ts';
import { ActSevenTaskView } from './actSevenTaskView.ts';

useGame();

const { QUEST_STATUS_INCOMPLETE: INCOMPLETE, QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;
const DAY = 86_400;
const MINUTE = 60;

/** Opens the seven days of a role that has seen so many midnights, and done nothing. */
function openSevenDays(midnights: number) {
  const { data } = signIn();
  // Places the role's start one minute before a midnight: 1 gives yesterday at 23:59, which has
  // seen one midnight, and 2 the day before that.
  const user_info = {
    ...data.user,
    complete_info_time: DateUtils.getDateZero(GameCore.serverTimeStamp) - midnights * DAY + DAY - MINUTE,
  };
  receive('CNotifyUpdateUserBaseInfo', { user_info });
  for (let id = 180; id <= 263; id++) set(id, INCOMPLETE);
  tap(words_ch.lobby_sevenDays);
}
const set = (quest_id: number, status: gamedef.QuestStatus, count?: number) => {
  // The condition's id is the quest's with a 1 appended, so 257 reports under 2571. Without a
  // count no progress is sent.
  const progress = count === undefined ? [] : [{ id: quest_id * 10 + 1, count }];
  receive('CNotifyUpdateQuestData', { quest_datas: { quest_id, status, progress } });
};
function take(quest_id: number) {
  // A taken quest first leaves the open ones and is then reported as rewarded; it takes both
  // messages to stand for a claim.
  receive('CNotifyRemoveQuest', { quests: [quest_id] });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id, rewarded_count: 1 } });
}

test('a login day is claimed by its card and by its thing, each time with one request', () => {
  host.profile = 'phone';
  openSevenDays(2);
  take(180);
  set(181, COMPLETE);
  set(182, COMPLETE);
  const days = nodeNamed('actSevenLoginView').componentsBelow(ActSevenLoginRewardItem);
  const texts = () => days.map(({ labStatus }) => labStatus.text);
  // The first is taken and the next two can be claimed. The fourth is the first incomplete one and
  // so promises tomorrow; the later ones stay blank.
  expect(texts()).toEqual(['', '点击领取', '点击领取', '明日奖励', '', '', '']);
  finger.tap(days[1].itemIcon.children[0]);
  finger.tap(days[2].button.node);
  // This day is not complete, so its tap must add no request to the two expected.
  finger.tap(days[3].button.node);
  pass(0.5);
  expect(sent('CReqQuestReward').map(({ quest_id }) => quest_id)).toEqual([181, 182]);
  for (const id of [181, 182, 183, 184, 185, 186]) take(id);
  // With all seven taken, no incomplete day is left to carry the promise.
  expect(texts()).toEqual(Array(7).fill(''));
});

test('tasks are listed by day, first those to claim, last those taken; their score opens the chests', () => {
  openSevenDays(1);
  set(190, COMPLETE);
  take(195);
  tap(words_ch.act_seven_tab2);
  const view = nodeNamed('actSevenTaskView').component(ActSevenTaskView)!;
  const ids = () => view.actTaskCtrl.items.map((row) => row.component(QuestRowComp)?.questId);
  // 190 leads as complete and 195 ends as taken. Those between keep the order of the day's data,
  // which here runs downwards.
  expect(ids()).toEqual([190, 196, 194, 193, 192, 191, 189, 188, 187, 195]);
  const days = view.actSevenDayItem.children;
  // One midnight has passed, so two days are open.
  expect(days.map((day) => day.component(Toggle)?.interactable)).toEqual([true, true, ...Array(5).fill(false)]);
  // A closed day ignores the tap; the list below starts with a task of the second day.
  finger.tap(days[2]);
  finger.tap(days[1]);
  pass(0.1);
  expect(ids()[0]).toBe(206);

  set(257, COMPLETE, 100);
  for (const id of [258, 259, 260, 261, 262, 263]) set(id, INCOMPLETE, 150);
  const chests = view.actSevenNewBieItem.componentsBelow(ActSevenScoreItem);
  // The first chest is full at 100. The second runs from 100 to 200, so 150 gives 0.5. Later bars
  // start at 200 or above, and their negative share is raised to 0.
  expect(chests.map(({ progress }) => progress.progress)).toEqual([1, 0.5, 0, 0, 0, 0, 0]);
  expect(view.lbScore.text).toBe('150');
  for (const { node } of chests.slice(0, 2)) finger.tap(nodeNamed('chest', node));
  // Both chests were tapped, but the second is still incomplete and sends nothing.
  expect(sent('CReqQuestReward').map(({ quest_id }) => quest_id)).toEqual([257]);
  take(263);
  // The label follows the last chest, so taking 263 alone lifts the score shown.
  expect(view.lbScore.text).toBe('700');
});

test('a refused claim can be tried again, and a reconnect leaves both tabs as they were', () => {
  const account = signIn();
  tap(words_ch.lobby_sevenDays);
  const days = nodeNamed('actSevenLoginView').componentsBelow(ActSevenLoginRewardItem);
  const due = days.find(({ state }) => state === 'complete')!;
  // Makes the server refuse the next claim, so the first tap of the loop fails and the second
  // succeeds.
  server.answerNext('CReqQuestReward', 10461);
  for (const _ of [1, 2]) {
    finger.tap(due.button.node);
    pass(0.5);
  }
  // Two requests show that the refusal released the claim for another try.
  expect([sent('CReqQuestReward').length, due.state]).toEqual([2, 'rewarded']);
  WinMgr.getWin(WinMgr.GET_ITEM)?.onClose();
  pass(0.5);

  tap(words_ch.act_seven_tab2);
  const view = nodeNamed('actSevenTaskView').component(ActSevenTaskView)!;
  const looks = () => [...days.map(({ labStatus }) => labStatus.text), view.lbScore.text];
  // Taken before the line drops, to be compared after 8 seconds in which the client signs in
  // again.
  const before = looks();
  account.session?.drop();
  pass(8);
  expect([GameCore.isLogin, looks()]).toEqual([true, before]);
});
