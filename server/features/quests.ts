import { gameconf, gamedef } from '#proto';
import type { QuestConditionConf } from '#src/data/config/sheets/quest.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account, UserData } from '../account.ts';
import { type Feature, Refusal, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { creditQuest, redrawQuests, renewGuildQuests } from '../guild/quests.ts';
import { isLent } from '../possessions.ts';
import { giveQuestPast } from '../quests/questPast.ts';
import {
  conditionsOf,
  countMatch,
  countSecondsOnline,
  isNearlyTimedOut,
  questOf,
  questRow,
  renewQuests,
  rewardDue,
  setWinsOfHeroes,
  takeReward,
} from '../quests/quests.ts';
import { renewWeekExp, withinWeekLimit } from '../quests/weekExp.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { QCTHeroCollection, QCTSkinCollection } = gameconf.QuestConditionType;
const { GRTWin } = gameconf.GameResultType;
const { ICR_QUEST_REWARD } = gamedef.ItemChangeReason;
const { QUEST_STATUS_COMPLETE } = gamedef.QuestStatus;

const NO_SUCH_QUEST = 10450;
const NOT_COMPLETE = 10451;
const REWARD_TAKEN = 10452;
const TOO_EARLY = 10461;

/** The player's quests, of whatever kind: their days and weeks, the deeds that matches are, and their rewards. */
export const quests: Feature = {
  startAccount(account, profile, world) {
    if (profile === 'normal') giveQuestPast(world, account);
    else renewQuests(world, account);
    if (world.options.heroWins) setWinsOfHeroes(world, account, world.options.heroWins);
  },

  afterSignIn({ account, world }) {
    account.onlineSince = world.clock.now;
  },
  atSignOut(account, world) {
    countSecondsOnline(world, account);
    account.onlineSince = undefined;
  },
  atMidnight(account, world) {
    renewQuests(world, account);
    renewWeekExp(world, account);
    renewGuildQuests(world, account);
  },
  atGuildChange(account, world) {
    renewGuildQuests(world, account);
  },

  afterGame(account, { mode, record }, world) {
    if (record.is_escape) return;
    // The gods' token promises no progress in the tasks of a hero whom it lends.
    const hero = isLent(account.data, record.hero_id) ? 0 : record.hero_id;
    countMatch(world, account, { mode: mode.ModeId, hero, isWon: record.result === GRTWin });
  },

  CReqQuestReward({ quest_id }, { world, account }) {
    gain(world, account, claimQuest(world, account, quest_id), ICR_QUEST_REWARD);
  },

  // It has no answer, so nobody would hear of a refusal: what can't be claimed is left out.
  CReqMultiQuestReward({ quest_ids }, { world, account }) {
    const packs = [...new Set(quest_ids)].flatMap((id) => {
      try {
        return claimQuest(world, account, id);
      } catch (error) {
        if (error instanceof Refusal) return [];
        throw error;
      }
    });
    // In one gain, or the player would have to close a window for each quest.
    if (packs.length) gain(world, account, packs, ICR_QUEST_REWARD);
  },

  CReqQuestRefreshGuildDaily(_, { world, account }) {
    redrawQuests(world, account);
  },
};

/** Marks the reward of a complete quest as taken, and tells what it is. */
function claimQuest(world: World, account: Account, questId: number): ItemPack[] {
  const { data } = account;
  const row = questRow(questId) ?? refuse(NO_SUCH_QUEST);
  const isTaken = data.rewarded_quests.some((rewarded) => rewarded.quest_id === questId);
  const quest = questOf(data, questId) ?? refuse(isTaken ? REWARD_TAKEN : NO_SUCH_QUEST);
  countSecondsOnline(world, account);
  if (quest.status !== QUEST_STATUS_COMPLETE && !isNearlyTimedOut(data, questId) && !isBookFull(data, questId))
    refuse(NOT_COMPLETE);
  if (world.clock.now < rewardDue(data, quest, row)) refuse(TOO_EARLY);

  takeReward(world, account, row);
  creditQuest(world, account, row);
  return withinWeekLimit(account, row);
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
