/*
 * Checks the strip of quest chests in two parts: where chests, bar and fill lie for a given number
 * of quests, and how one chest goes through its states. Both write quest states straight into the
 * player's data. The strip reads them for its bar only when `questIds` is set, so `complete` comes
 * before `show` where the fill matters; the chests follow later changes through `updateView`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { instantiate, stage } from '#engine';
import { QuestStrip } from '#kit';
import { gamedef } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { connect, enter, mouse, pass, sent, useGame } from '#src/testing.ts';
import { WinMgr } from '../window/winMgr.ts';
import { QuestRewards } from './questRewards.ts';
import { RewardItemComp } from './rewardItemComp.ts';

useGame();
beforeEach(() => enter('lobbyscene'));

const complete = (quest_id: number) =>
  UserDataMgr.questData.initQuestData(
    gamedef.QuestData.create({ quest_id, status: gamedef.QuestStatus.QUEST_STATUS_COMPLETE }),
  );

/**
 * The ids are set twice on purpose: if the chest of quest 13 outlived the second call, it would
 * turn up in `chests`.
 */
function show(ids: number[], isVertical = false) {
  const strip = instantiate(<QuestStrip isVertical={isVertical} />).component(QuestRewards)!;
  stage.scene!.root.addChild(strip.node);
  strip.questIds = [13];
  strip.questIds = ids;
  return { strip, chests: strip.node.componentsBelow(RewardItemComp) };
}

// One chest takes 101 and its gap 36, a stride of 137. Two chests start at floor(-137 / 2) = -69,
// so the second lies at 68. The fill ends at the last quest reached, even if an earlier one is
// open: with only 11 done, index 1 gives 1 * 137. At index 0 it has no length and is hidden.
test.each([
  { ids: [10], done: [10], places: [0], bar: false, fill: false },
  { ids: [10, 11], done: [10], places: [-69, 68], bar: 137, fill: false },
  { ids: [10, 11, 12], done: [11], places: [-137, 0, 137], bar: 274, fill: 137 },
])('of the quests $ids with $done complete the bar is $bar, its fill $fill', ({ ids, done, places, bar, fill }) => {
  for (const id of done) complete(id);
  for (const way of ['x', 'y'] as const) {
    const { strip, chests } = show(ids, way === 'y');
    expect(chests.map(({ node }) => node[way])).toEqual(places);
    // A hidden bar yields `false` instead of the width it happens to have.
    const widths = [strip.progressBgUitrans, strip.progressUitrans].map((node) => node.active && node.width);
    expect(widths).toEqual([bar, fill]);
  }
});

test('a chest shows its reward until it is ready, then shines and is claimed, and at last lies open', () => {
  connect();
  const showWin = vi.spyOn(WinMgr, 'showWin');
  const { strip, chests } = show([11]);
  const [chest] = chests;
  const redrawn = () => {
    strip.updateView();
    pass(0.2);
    const { scoreLabel, ground, rewardIcon, bg_rewarded } = chest;
    const shines = rewardIcon.node.children.length;
    return [scoreLabel.text, ground.picture?.name, rewardIcon.picture?.name, shines, bg_rewarded.active];
  };

  expect(redrawn()).toEqual(['0/20', 'bg_reward', 'reward', 0, false]);
  mouse.tap(chest.node);
  const { Reward, Name } = QuestDataMgr.getQuestData(11)!;
  expect(showWin.mock.calls).toEqual([[WinMgr.ITEMPACK, WinMgr.None, Reward, Name, false]]);
  WinMgr.closeWin();

  complete(11);
  expect(redrawn()).toEqual(['20/20', 'bg_reward2', 'reward', 1, false]);
  mouse.tap(chest.node);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: 11 }]);

  // The running quest goes and only the record of its reward stays; the chest must still read
  // 20/20.
  UserDataMgr.questData.clear();
  UserDataMgr.questData.initRewardedQuest(gamedef.RewardedQuest.create({ quest_id: 11 }));
  expect(redrawn()).toEqual(['20/20', 'bg_reward', 'rewarded', 0, true]);
});
