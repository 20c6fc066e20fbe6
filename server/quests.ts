// The course of a player's quests. Every feature moves them through here.
import { gameconf, gamedef } from '#proto';
import type { Account, UserData } from './account.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

const { QCTReachVIPLevel } = gameconf.QuestConditionType;
const { QTBuildCardExclusive } = gameconf.QuestType;
const { QUEST_STATUS_INCOMPLETE: INCOMPLETE, QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;

export const conditionsOf = (id: number) => rows('quest', 'QuestConditionConf').filter((row) => row.QuestId === id);
export const questOf = (data: UserData, id: number) => data.quests.find((quest) => quest.quest_id === id);

/** Sets how far the player has come with a quest, and completes it at its goal. Nothing happens once it is complete. */
export function setQuestProgress(world: World, { data, session }: Account, questId: number, count: number) {
  const quest = questOf(data, questId);
  const [condition] = conditionsOf(questId);
  if (!quest || !condition || quest.status !== INCOMPLETE) return;
  const entry = { id: condition.ConditionId, count: Math.min(count, condition.Count) };
  quest.progress = [gamedef.QuestCondProgress.create(entry)];
  session?.send('CNotifyUpdateQuestProgress', { quest_id: questId, condition_id: entry.id, count: entry.count });
  if (entry.count < condition.Count) return;
  Object.assign(quest, { status: COMPLETE, complete_status_set_time: world.clock.now });
  session?.send('CNotifyUpdateQuestStatus', quest);
}

/** Offers quests anew, whatever has become of them: complete, if that is how the day or week begins with them. */
export function renewQuests(world: World, { data, session }: Account, questIds: readonly number[], isComplete = false) {
  const isRenewed = ({ quest_id }: { quest_id: number }) => questIds.includes(quest_id);
  session?.send('CNotifyRemoveQuest', {
    quests: data.quests.filter(isRenewed).map((quest) => quest.quest_id),
    rewarded_quests: data.rewarded_quests.filter(isRenewed).map((quest) => quest.quest_id),
  });
  data.rewarded_quests = data.rewarded_quests.filter((quest) => !isRenewed(quest));
  data.quests = data.quests.filter((quest) => !isRenewed(quest));
  for (const id of questIds) offer(world, { data, session }, id, isComplete);
}

export function offer(
  world: World,
  { data, session }: Pick<Account, 'data' | 'session'>,
  quest_id: number,
  isComplete = false,
) {
  const { now } = world.clock;
  const quest = gamedef.QuestData.create({
    quest_id,
    status: isComplete ? COMPLETE : INCOMPLETE,
    progress: isComplete
      ? conditionsOf(quest_id).map(({ ConditionId, Count }) => ({ id: ConditionId, count: Count }))
      : [],
    accept_time: now,
    complete_status_set_time: isComplete ? now : 0,
  });
  data.quests.push(quest);
  session?.send('CNotifyUpdateQuestData', { quest_datas: quest });
}

/** The VIP level moves the weekly gifts, once the VIP is active. */
export function countVipLevel(world: World, account: Account) {
  const { level, active_time } = account.data.vip_info;
  if (!active_time) return;
  for (const { ConditionType, QuestId } of rows('quest', 'QuestConditionConf'))
    if (ConditionType === QCTReachVIPLevel) setQuestProgress(world, account, QuestId, level);
}

/** The quests for a hero's own cards, with the heroes whose wins they count. */
const winsOfHeroes = () =>
  rows('quest', 'QuestConf').flatMap((row) =>
    row.QuestType === QTBuildCardExclusive ? conditionsOf(row.QuestId).slice(0, 1) : [],
  );

/** A win with a hero moves the quests for his own cards. */
export function countWinWith(world: World, account: Account, heroId: number) {
  for (const { QuestId, UseHero } of winsOfHeroes())
    if (UseHero?.includes(heroId)) setQuestProgress(world, account, QuestId, progressOf(account.data, QuestId) + 1);
}
const progressOf = (data: UserData, id: number) => questOf(data, id)?.progress[0]?.count ?? 0;

/** The player has won so often with each of those heroes. */
export function setWinsOfHeroes(world: World, account: Account, count: number) {
  for (const { QuestId } of winsOfHeroes()) setQuestProgress(world, account, QuestId, count);
}
