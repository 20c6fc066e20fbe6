/*
 * Runs the hero tasks of each ladder, the rewards for ranks and the change of seasons. A task
 * begins OPEN, becomes COMPLETE by a win with its hero and REWARDED once it is claimed. Midnight
 * replaces the whole list while a refresh replaces just the OPEN places; both go through newTasks,
 * which reads the season from the world's clock. Changes made in play are written to the account's
 * data first and then sent to its session, either as a full list or as the one task that changed.
 */
import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account, UserData } from '../account.ts';
import { listedHeroes } from '../battle/hosting/heroOffer.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { currentLadders, rankRow } from '../ladder.ts';
import { isLent } from '../possessions.ts';
import { rows, runsAt } from '../tables.ts';
import type { World } from '../world.ts';

type Tasks = gamedef.UserLadderHeroDailyQuestData;

const { GRTWin } = gameconf.GameResultType;
const {
  LADDER_HERO_QUEST_STATUS_INCOMPLETE: OPEN,
  LADDER_HERO_QUEST_STATUS_COMPLETE: COMPLETE,
  LADDER_HERO_QUEST_STATUS_REWARD: REWARDED,
} = gamedef.LadderHeroQuestStatus;
const { ICR_LADDER_HERO_DAILY_QUEST_REWARD, ICR_LADDER_RANK_REWARD } = gamedef.ItemChangeReason;

const NOT_COMPLETE = 10451;
const TASK_REWARD_TAKEN = 10452;
const NOTHING_TO_REFRESH = 10460;
const RANK_REWARD_TAKEN = 10823;
const RANK_NOT_REACHED = 10824;
const SEASON_IS_OVER = 10826;
const NO_SUCH_TASK = 10860;
const NO_FREE_REFRESH = 10861;
const NO_REFRESH_ITEM = 10862;

/** A day's tasks; the first names a hero that the player lacks. */
const REWARDS: readonly ItemPack[] = [
  { Id: 4_444_449, Count: 20 },
  { Id: 100_099, Count: 500 },
  { Id: 4_222_229, Count: 20 },
];

const settings = () => rows('global_conf', 'GlobalConf')[0];

/** In a new season a player starts from the bottom, with the decks that he had. */
function beginSeasons({ data, session }: Account, { clock }: World) {
  const seasons = rows('mode', 'LadderSeasonConf').filter(runsAt(clock.now));
  for (const { ladder_type, season_id, used_decks } of currentLadders(data)) {
    // A ladder without a running season keeps the one it has and is skipped. With season 2 stored
    // and season 3 running, a new entry for 3 is made.
    const now = seasons.find((row) => row.LadderType === ladder_type)?.SeasonId ?? season_id;
    if (now === season_id) continue;
    const ladder = gamedef.LadderData.create({ ladder_type, season_id: now, rank: 1, used_decks });
    // The entry of the old season stays in the list, so CReqLadderRankReward can still find it by
    // its season_id.
    data.ladder_datas.push(ladder);
    session?.send('CNotifyUpdateLadderData', { ladder_data: ladder });
  }
}

/** What a ladder gives: each day for a win with a named hero, and once a season for each rank. */
export const ladderTasks: Feature = {
  startAccount({ data }, _, world) {
    for (const tasks of data.ladder_hero_daily_quest_data) tasks.quests = newTasks(world, data, tasks);
  },

  atMidnight(account, world) {
    const { data, session } = account;
    beginSeasons(account, world);
    for (const tasks of data.ladder_hero_daily_quest_data) {
      Object.assign(tasks, { free_refresh_count: 0, last_refresh_time: world.clock.now });
      // With an empty list newTasks sees nothing as done or known: yesterday's finished tasks go
      // too, claimed or not, and their heroes may be drawn again.
      tasks.quests = newTasks(world, data, { ...tasks, quests: [] });
      session?.send('CNotifyLadderHeroDailyQuestUpdate', { ...tasks, is_update_all: true });
    }
  },

  afterGame({ data, session }, { mode, record }) {
    const tasks = data.ladder_hero_daily_quest_data.find(({ ladder_type }) => ladder_type === mode.LadderType);
    const task = tasks?.quests.find(({ hero_id }) => hero_id === record.hero_id);
    // A task that is COMPLETE or REWARDED stays as it is, so a second win with the same hero
    // changes nothing. A win with a lent hero does not count.
    if (!tasks || task?.status !== OPEN || record.result !== GRTWin || isLent(data, task.hero_id)) return;
    task.status = COMPLETE;
    session?.send('CNotifyLadderHeroDailyQuestUpdate', { ...tasks, quests: [task] });
  },

  // What is done stays: nobody wants to lose a reward to a refresh.
  CReqLadderHeroDailyQuestRefresh({ is_free, ladder_type }, { world, account }) {
    const tasks = tasksOf(account, ladder_type);
    // Stands before the count and the payment, so a refresh that could change nothing costs
    // nothing. An empty list is refused as well, since every is true for it.
    if (tasks.quests.every(({ status }) => status !== OPEN)) refuse(NOTHING_TO_REFRESH);
    const { LadderHeroDailyQuestFreeRefreshTimes: free = 0, LadderHeroDailyQuestRefreshItem: price } = settings();
    if (is_free) {
      // With one free refresh a day, the first passes because 0 >= 1 is false, and the second is
      // refused until midnight sets the count back to 0. Without the setting none is free.
      if (tasks.free_refresh_count >= free) refuse(NO_FREE_REFRESH);
      tasks.free_refresh_count++;
    } else pay(account, price ? [price] : [], NO_REFRESH_ITEM);
    tasks.quests = newTasks(world, account.data, tasks);
    tasks.last_refresh_time = world.clock.now;
    account.session?.send('CNotifyLadderHeroDailyQuestUpdate', { ...tasks, is_update_all: true });
  },

  CReqLadderHeroDailyQuestReward({ ladder_type, hero_id }, { world, account }) {
    const tasks = tasksOf(account, ladder_type);
    const task = tasks.quests.find((one) => one.hero_id === hero_id) ?? refuse(NO_SUCH_TASK);
    if (task.status !== COMPLETE) refuse(task.status === REWARDED ? TASK_REWARD_TAKEN : NOT_COMPLETE);
    task.status = REWARDED;
    account.session?.send('CNotifyLadderHeroDailyQuestUpdate', { ...tasks, quests: [task] });
    gain(world, account, task.rewards, ICR_LADDER_HERO_DAILY_QUEST_REWARD);
  },

  CReqLadderRankReward({ ladder_type, rank, season_id }, { world, account }) {
    const isAsked = (one: { ladder_type: number; season_id: number }) =>
      one.ladder_type === ladder_type && one.season_id === season_id;
    // Looks through past seasons as well, so the refusal comes only when the player has no entry
    // for that ladder and season.
    const ladder = account.data.ladder_datas.find(isAsked) ?? refuse(SEASON_IS_OVER);
    // At rank 5 the rewards of ranks 1 to 5 can be asked for, and 6 is refused.
    if (!rankRow(rank) || ladder.rank < rank) refuse(RANK_NOT_REACHED);
    if (ladder.rank_rewards[rank]) refuse(RANK_REWARD_TAKEN);
    const rewards = rows('mode', 'LadderSeasonRewardConf').find(
      (row) => row.LadderType === ladder_type && row.SeasonId === season_id && row.Rank === rank,
    );
    // The time of the claim is also the mark that makes the check above refuse a second one.
    ladder.rank_rewards[rank] = world.clock.now;
    gain(world, account, rewards?.Reward ?? [], ICR_LADDER_RANK_REWARD);
  },
};

const tasksOf = ({ data }: Account, ladderType: number): Tasks =>
  data.ladder_hero_daily_quest_data.find((tasks) => tasks.ladder_type === ladderType) ?? refuse(NO_SUCH_TASK);

/** Keeps the tasks that are done, and puts other heroes in the places of the rest. */
function newTasks(world: World, { heros }: UserData, { ladder_type, quests }: Tasks): Tasks['quests'] {
  const seasons = rows('mode', 'LadderSeasonConf').filter((row) => row.LadderType === ladder_type);
  const season = seasons.find(runsAt(world.clock.now));
  // Holds the heroes of OPEN tasks too, so a refresh brings new names and never repeats a hero
  // whose task is kept.
  const known = quests.map(({ hero_id }) => hero_id);
  const pool = world.shuffled((season?.Hero ?? listedHeroes()).filter((id) => !known.includes(id)));
  const owns = (id: number) => heros.some(({ hero_id }) => hero_id === id);
  const lacking = pool.filter((id) => !owns(id));
  const owned = pool.filter(owns);
  return REWARDS.map((reward, place) => {
    const done = quests[place];
    if (done && done.status !== OPEN) return done;
    // The first place draws from the heroes that the player lacks and the others from those he
    // owns, each turning to the other pile when its own is empty. As shift removes what it
    // returns, the next place gets another hero: lacking [7] and owned [3, 5] give 7, 3 and 5.
    const hero_id = (place ? owned : lacking).shift() ?? (place ? lacking : owned).shift();
    return gamedef.LadderHeroDailyQuest.create({ hero_id, status: OPEN, rewards: [reward] });
  });
}
