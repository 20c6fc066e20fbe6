// What the row of a quest says, whatever list it stands in.
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';

/** Nothing is to be said of a quest that isn't offered. */
export type QuestRowState = 'complete' | 'incomplete' | 'rewarded' | undefined;

/** A quest that is offered again is what its new record says, not taken. */
export function questRowState(questId: number): QuestRowState {
  const { questData } = UserDataMgr;
  if (questData.questIsComplete(questId)) return 'complete';
  if (questData.getQuestById(questId)) return 'incomplete';
  return questData.questIsRewarded(questId) ? 'rewarded' : undefined;
}

export const conditionText = (questId: number) => QuestDataMgr.getQuestFirstCondition(questId)?.Desc ?? '';

/** How often the reward was taken, of a quest that can be done several times; else empty. */
export function limitText(questId: number): string {
  const most = QuestDataMgr.getQuestData(questId)?.MaxCompleteCount ?? 1;
  const taken = UserDataMgr.questData.getRewardedQuestById(questId)?.rewarded_count ?? 0;
  return most > 1 ? StringUtils.Format(words_ch.bp_curweekLimit, taken, most) : '';
}

/** The first count of the open quest; what is no longer open, or `isTaken`, has reached its goal. */
export function countText(questId: number, isTaken = false): string {
  const quest = isTaken ? undefined : UserDataMgr.questData.getQuestById(questId);
  return String(quest ? (quest.progress[0]?.count ?? 0) : (QuestDataMgr.getQuestFirstCondition(questId)?.Count ?? ''));
}

/** The goal with its unit, if it has one. */
export function goalText(questId: number): string {
  const condition = QuestDataMgr.getQuestFirstCondition(questId);
  return condition ? `/${condition.Count}${findWord(`quest_condtion_${condition.ConditionType}`) ?? ''}` : '';
}

/** How much experience of the battle pass it brings. */
export function passExpOf(questId: number): number {
  const rewards = QuestDataMgr.getQuestData(questId)?.Reward ?? [];
  const isExp = (id: number) => ItemDataMgr.getItemDataById(id)?.ItemType === gameconf.ItemType.ITBattlePassExp;
  return rewards.filter(({ Id }) => isExp(Id)).reduce((sum, { Count }) => sum + Count, 0);
}
