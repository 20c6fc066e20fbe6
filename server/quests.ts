// The course of a player's quests: what moves them, and what their rewards do. Every feature moves them through here.
import { gameconf, gamedef } from '#proto';
import type { QuestConditionConf, QuestConf } from '#src/data/config/sheets/quest.ts';
import type { Account, UserData } from './account.ts';
import { refuse } from './feature.ts';
import { gain } from './gains.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

const { QuestConditionType: Condition } = gameconf;
const { QUEST_STATUS_INCOMPLETE: INCOMPLETE, QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;

const NO_SUCH_QUEST = 10450;
const NOT_COMPLETE = 10451;
const REWARD_TAKEN = 10452;

export const questRow = (id: number): QuestConf | undefined =>
  rows('quest', 'QuestConf').find((row) => row.QuestId === id);
const conditionsOf = (id: number) => rows('quest', 'QuestConditionConf').filter((row) => row.QuestId === id);
const questOf = (data: UserData, id: number) => data.quests.find((quest) => quest.quest_id === id);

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

/** Brings a quest to its goal. */
export const completeQuest = (world: World, account: Account, questId: number) =>
  setQuestProgress(world, account, questId, Number.POSITIVE_INFINITY);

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

function offer(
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

/** Hands out the reward of a complete quest; one that can be done again is then offered again. */
export function claimQuest(world: World, account: Account, questId: number) {
  const { data, session } = account;
  const quest = questOf(data, questId);
  const held = data.rewarded_quests.find((rewarded) => rewarded.quest_id === questId);
  const row = questRow(questId) ?? refuse(NO_SUCH_QUEST);
  if (!quest) refuse(held ? REWARD_TAKEN : NO_SUCH_QUEST);
  if (quest.status !== COMPLETE && !isBookFull(data, questId)) refuse(NOT_COMPLETE);

  const { now } = world.clock;
  const rewarded = held ?? gamedef.RewardedQuest.create({ quest_id: questId, first_rewarded_time: now });
  rewarded.rewarded_count++;
  rewarded.last_rewarded_time = now;
  data.quests.splice(data.quests.indexOf(quest), 1);
  if (!held) data.rewarded_quests.push(rewarded);
  session?.send('CNotifyRemoveQuest', { quests: [questId] });
  session?.send('CNotifyUpdateRewardedQuestData', { datas: rewarded });
  gain(world, account, row.Reward ?? [], gamedef.ItemChangeReason.ICR_QUEST_REWARD);
  if (rewarded.rewarded_count < (row.MaxCompleteCount ?? 1)) offer(world, account, questId);
}

/** The clients count how much of a book is owned, so a claim is held against that. */
function isBookFull(data: UserData, questId: number): boolean {
  const conditions = conditionsOf(questId);
  return conditions.length > 0 && conditions.every((condition) => ownedOfBook(data, condition) >= condition.Count);
}

function ownedOfBook(data: UserData, { ConditionType, Param = [] }: QuestConditionConf): number {
  const hasHero = (id: number) => data.heros.some((hero) => hero.hero_id === id);
  // A hero's first look comes with him.
  const hasSkin = (id: number) =>
    data.skins.some((skin) => skin.skin_id === id) ||
    rows('heroes', 'HeroCardConf').some((hero) => hero.OriginSkin === id && hasHero(hero.Id));
  const inBook = <Book extends { Id: number }>(books: Book[]) => books.find(({ Id }) => Id === Param[0]);
  if (ConditionType === Condition.QCTHeroCollection)
    return inBook(rows('heroes', 'HeroCollectionConf'))?.HeroIds?.filter(hasHero).length ?? 0;
  if (ConditionType === Condition.QCTSkinCollection)
    return inBook(rows('hero_skin', 'HeroSkinCollectionConf'))?.SkinIds?.filter(hasSkin).length ?? 0;
  return 0;
}
