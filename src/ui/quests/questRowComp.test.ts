/*
 * Builds quest rows from their prefab, feeds them quest messages and checks the texts, the ticking
 * count and the link. A row doesn't hear of changes by itself, so a quest is offered before its
 * row is made, and `updateView` is called after a later change.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { pass, receive, signIn, useGame } from '#src/testing.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { WinMgr } from '../window/winMgr.ts';
import { QuestRowComp } from './questRowComp.ts';

/** An hour online, three times a week. */
const HOUR_ONLINE = 112;
const [INCOMPLETE, COMPLETE] = [1, 2];

useGame();
beforeEach(() => {
  signIn();
});

function rowOf(questId: number) {
  const row = ViewUtil.createPrefabNode('prefabs/win/activity/actSevenTaskItem')!.component(QuestRowComp)!;
  stage.world.addChild(row.node);
  row.questId = questId;
  return row;
}
/**
 * Condition ids are the quest's id times ten plus one: quest 112 reports on condition 1121.
 */
const offer = (quest_id: number, status: number, count: number) =>
  receive('CNotifyUpdateQuestData', {
    quest_datas: { quest_id, status, progress: [{ id: quest_id * 10 + 1, count }] },
  });
const look = ({ conditionDesc, progressCountLabel: count, progressTotalLabel: goal, ...row }: QuestRowComp) => [
  conditionDesc.text,
  count.text + goal.text,
  row.getBtn.node.active ? 'claim' : row.iconComplete.active ? 'done' : row.statuLabel.text,
];

// Two seconds take the count from 7 to 9 without a message. Once the quest is removed the row
// counts as rewarded, and shows the full 3600.
test('a task that can be repeated tells how often it was done, and is open again', () => {
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: HOUR_ONLINE, rewarded_count: 1 } });
  offer(HOUR_ONLINE, INCOMPLETE, 7);
  const row = rowOf(HOUR_ONLINE);
  const text = "单日在线60分钟 (本周可完成上限<color='#FFD076'>1</color>/3)";
  expect(look(row)).toEqual([text, '7/3600秒', '未完成']);
  pass(2);
  expect(row.progressCountLabel.text).toBe('9');

  receive('CNotifyRemoveQuest', { quests: [HOUR_ONLINE] });
  row.updateView();
  expect(look(row)).toEqual([text, '3600/3600秒', 'done']);
});

// Clearing the store leaves no record of the quest, so `onTick` skips its redraw and the 7 stands.
test('the seconds wait while the line is restored', () => {
  offer(HOUR_ONLINE, INCOMPLETE, 7);
  const row = rowOf(HOUR_ONLINE);
  UserDataMgr.questData.clear();
  pass(2);
  expect(row.progressCountLabel.text).toBe('7');
});

// Quest 112 has no link and returns early. Quest 34 accounts for the single clearing and for the
// link `[1, 3]`.
test('only a row with a link closes the windows and leads on', () => {
  const leave = vi.spyOn(WinMgr, 'clear');
  const follow = vi.spyOn(ViewUtil, 'questLinkto').mockImplementation(() => {});
  for (const id of [HOUR_ONLINE, 34]) {
    offer(id, COMPLETE, 1);
    rowOf(id).linkTo();
  }
  expect([leave.mock.calls.length, follow.mock.calls]).toEqual([1, [[[1, 3]]]]);
});
