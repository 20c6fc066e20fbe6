import { gameconf, gamedef } from '#proto';
import type { QuestConditionConf } from '#src/data/config/sheets/quest.ts';
import type { Account, UserData } from '../account.ts';
import { type Feature, Refusal, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { conditionsOf, countWinWith, offer, questOf, setWinsOfHeroes } from '../quests.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { QCTHeroCollection, QCTSkinCollection } = gameconf.QuestConditionType;
const { GRTWin } = gameconf.GameResultType;
const { QUEST_STATUS_COMPLETE } = gamedef.QuestStatus;

const NO_SUCH_QUEST = 10450;
const NOT_COMPLETE = 10451;
const REWARD_TAKEN = 10452;

/** The rewards of quests, of whatever kind. */
export const quests: Feature = {
  startAccount(account, _, world) {
    if (world.options.heroWins) setWinsOfHeroes(world, account, world.options.heroWins);
  },

  afterGame(account, { mode, record }, world) {
    // A win in a room is no feat: there one chooses one's opponents.
    if (record.result === GRTWin && !mode.IsAllowCreateTable) countWinWith(world, account, record.hero_id);
  },

  CReqQuestReward({ quest_id }, { world, account }) {
    claimQuest(world, account, quest_id);
  },

  // It has no answer, so nobody would hear of a refusal: what can't be claimed is left out.
  CReqMultiQuestReward({ quest_ids }, { world, account }) {
    for (const id of new Set(quest_ids))
      try {
        claimQuest(world, account, id);
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
      }
  },
};

/** Hands out the reward of a complete quest; one that can be done again is then offered again. */
function claimQuest(world: World, account: Account, questId: number) {
  const { data, session } = account;
  const quest = questOf(data, questId);
  const held = data.rewarded_quests.find((rewarded) => rewarded.quest_id === questId);
  const row = rows('quest', 'QuestConf').find(({ QuestId }) => QuestId === questId) ?? refuse(NO_SUCH_QUEST);
  if (!quest) refuse(held ? REWARD_TAKEN : NO_SUCH_QUEST);
  if (quest.status !== QUEST_STATUS_COMPLETE && !isBookFull(data, questId)) refuse(NOT_COMPLETE);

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
  if (ConditionType === QCTHeroCollection)
    return inBook(rows('heroes', 'HeroCollectionConf'))?.HeroIds?.filter(hasHero).length ?? 0;
  if (ConditionType === QCTSkinCollection)
    return inBook(rows('hero_skin', 'HeroSkinCollectionConf'))?.SkinIds?.filter(hasSkin).length ?? 0;
  return 0;
}
