import { gamedef } from '#proto';
import type { Account } from '../account.ts';
import { countMatch, type Deed, questRow, renewQuests, rewardDue, type Timed, takeReward } from './quests.ts';
import { renewWeekExp, withinWeekLimit } from './weekExp.ts';

const { QUEST_STATUS_COMPLETE } = gamedef.QuestStatus;

const EARLIER_DAYS = 3;
const DAY = 24 * 60 * 60;
const MATCHES_OF_A_DAY: Deed[] = [
  { mode: 3, hero: 12, isWon: true },
  { mode: 15, hero: 12, isWon: false },
  { mode: 3, hero: 18, isWon: false },
  { mode: 3, hero: 18, isWon: false },
];

/**
 * Gives a new account the quests of somebody who has been there for some days: every list has something open, complete
 * and taken. What the rewards brought is long spent.
 */
export function giveQuestPast(world: Timed, account: Account) {
  for (let daysAgo = EARLIER_DAYS; daysAgo >= 0; daysAgo--) {
    const then = { clock: { now: world.clock.now - daysAgo * DAY } };
    renewQuests(then, account);
    renewWeekExp(then, account);
    for (const match of MATCHES_OF_A_DAY) countMatch(then, account, match);
    takeMost(then, account);
  }
}

/** Each third reward is left, so that something can be claimed everywhere. */
function takeMost(world: Timed, account: Account) {
  const { data } = account;
  const next = () =>
    data.quests.find((quest) => {
      const row = questRow(quest.quest_id);
      const isLeft = quest.quest_id % 3 === 2;
      return row && !isLeft && quest.status === QUEST_STATUS_COMPLETE && rewardDue(data, quest, row) <= world.clock.now;
    });
  // What is taken completes the chests.
  for (let quest = next(); quest; quest = next()) {
    const row = questRow(quest.quest_id);
    if (!row) return;
    takeReward(world, account, row);
    withinWeekLimit(account, row);
  }
}
