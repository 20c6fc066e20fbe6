// The course of a player's quests. Every feature moves them through here.
import { gameconf, gamedef } from '#proto';
import type { QuestConditionConf, QuestConf } from '#src/data/config/sheets/quest.ts';
import type { Account, UserData } from '../account.ts';
import { rows } from '../tables.ts';
import { calendarAt, countsIn, midnightOf, periodOf } from './periods.ts';

const {
  QCTGetNewbieScore,
  QCTGetQuestScore,
  QCTLogin,
  QCTPlayGame,
  QCTReachLevel,
  QCTReachVIPLevel,
  QCTTodayOnlineTime,
  QCTWinGame,
} = gameconf.QuestConditionType;
const { QTBuildCardExclusive, QTGuildDaily } = gameconf.QuestType;
const { QUEST_STATUS_INCOMPLETE: INCOMPLETE, QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;

/** All that quests ask of a world is its time. */
export type Timed = { readonly clock: { readonly now: number } };
/** Without a session the player hears nothing. */
type Player = Pick<Account, 'data' | 'session'>;
/** How a match was played. */
export type Deed = { mode: number; hero: number; isWon: boolean };

export const questRow = (id: number) => rows('quest', 'QuestConf').find((row) => row.QuestId === id);
export const conditionsOf = (id: number) => rows('quest', 'QuestConditionConf').filter((row) => row.QuestId === id);
export const questOf = (data: UserData, id: number) => data.quests.find((quest) => quest.quest_id === id);
const progressOf = (data: UserData, id: number) => questOf(data, id)?.progress[0]?.count ?? 0;

// ---- progress ----

/** The player has done something so many times: moves every quest that asks for it, now and in this way. */
export function countQuests(world: Timed, account: Player, type: gameconf.QuestConditionType, by = 1, match?: Deed) {
  for (const { QuestId, GameMode, UseHero } of askingFor(world, type)) {
    const isMeant = !match || ((GameMode?.includes(match.mode) ?? true) && (UseHero?.includes(match.hero) ?? true));
    if (isMeant) setQuestProgress(world, account, QuestId, progressOf(account.data, QuestId) + by);
  }
}

export function countMatch(world: Timed, account: Player, match: Deed) {
  countQuests(world, account, QCTPlayGame, 1, match);
  if (match.isWon) countQuests(world, account, QCTWinGame, 1, match);
}

/** Moves the quests that ask for a level to the player's; those of the VIP once that is active. */
export function countLevels(world: Timed, account: Player) {
  const { user, vip_info: vip } = account.data;
  for (const { QuestId } of askingFor(world, QCTReachLevel)) setQuestProgress(world, account, QuestId, user.level);
  if (!vip.active_time) return;
  for (const { QuestId } of askingFor(world, QCTReachVIPLevel)) setQuestProgress(world, account, QuestId, vip.level);
}

/** The player has won so often with each hero whose wins bring a card of his own. */
export function setWinsOfHeroes(world: Timed, account: Player, count: number) {
  for (const { QuestId, QuestType } of rows('quest', 'QuestConf'))
    if (QuestType === QTBuildCardExclusive) setQuestProgress(world, account, QuestId, count);
}

function askingFor(world: Timed, type: gameconf.QuestConditionType): QuestConditionConf[] {
  const calendar = calendarAt(world.clock.now);
  const counts = (quest: QuestConf | undefined) => quest && countsIn(calendar, quest);
  return rows('quest', 'QuestConditionConf').filter(
    (row) => row.ConditionType === type && counts(questRow(row.QuestId)),
  );
}

/** Sets how far the player has come with a quest, and completes it at its goal. Nothing happens once it is complete. */
export function setQuestProgress(world: Timed, { data, session }: Player, questId: number, count: number) {
  const quest = questOf(data, questId);
  const [condition] = conditionsOf(questId);
  if (!quest || !condition || quest.status !== INCOMPLETE) return;
  const entry = { id: condition.ConditionId, count: Math.min(count, condition.Count) };
  if (entry.count === progressOf(data, questId)) return;
  quest.progress = [gamedef.QuestCondProgress.create(entry)];
  session?.send('CNotifyUpdateQuestProgress', { quest_id: questId, condition_id: entry.id, count: entry.count });
  if (entry.count < condition.Count) return;
  Object.assign(quest, { status: COMPLETE, complete_status_set_time: world.clock.now });
  session?.send('CNotifyUpdateQuestStatus', quest);
}

// ---- seconds online, which the client counts too ----

/** The client is a little ahead where the line is slow. */
const TOLERANCE = 5;

/** Adds the seconds that have passed since the last time. The client has counted them itself, so it isn't told. */
export function countSecondsOnline(world: Timed, account: Account) {
  const { now } = world.clock;
  const { data, onlineSince = now } = account;
  account.onlineSince = now;
  for (const { QuestId } of askingFor(world, QCTTodayOnlineTime)) {
    const seconds = now - Math.max(onlineSince, questOf(data, QuestId)?.accept_time ?? now);
    setQuestProgress(world, { data, session: undefined }, QuestId, progressOf(data, QuestId) + seconds);
  }
}

const isTimed = (id: number) => conditionsOf(id).some((row) => row.ConditionType === QCTTodayOnlineTime);
export const isNearlyTimedOut = (data: UserData, id: number) =>
  isTimed(id) && progressOf(data, id) + TOLERANCE >= conditionsOf(id)[0].Count;

// ---- rewards ----

/** When the reward can be taken at the earliest: so many days after the deed, and after the role was made. */
export function rewardDue({ user }: UserData, quest: gamedef.QuestData, row: QuestConf): number {
  return Math.max(
    midnightOf(quest.complete_status_set_time, row.RewardDelayDay ?? 0),
    midnightOf(user.complete_info_time, row.RewardReqMinCreateRoleDay ?? 0),
  );
}

/** Marks the reward of a quest as taken. Its score counts for others, and if it can be done again it is offered again. */
export function takeReward(world: Timed, account: Player, row: QuestConf) {
  const { data, session } = account;
  const { now } = world.clock;
  const isIt = ({ quest_id }: { quest_id: number }) => quest_id === row.QuestId;
  const held = data.rewarded_quests.find(isIt);
  const rewarded = held ?? gamedef.RewardedQuest.create({ quest_id: row.QuestId, first_rewarded_time: now });
  rewarded.rewarded_count++;
  rewarded.last_rewarded_time = now;
  if (!held) data.rewarded_quests.push(rewarded);
  // In this order, or the client shows no quest as taken.
  withdraw(account, [row.QuestId]);
  session?.send('CNotifyUpdateRewardedQuestData', { datas: rewarded });
  const canBeRepeated = rewarded.rewarded_count < (row.MaxCompleteCount ?? 1);
  if (canBeRepeated && countsIn(calendarAt(now), row)) offer(world, account, row.QuestId);
  if (row.Score) countQuests(world, account, QCTGetQuestScore, row.Score);
  if (row.NewbieScore) countQuests(world, account, QCTGetNewbieScore, row.NewbieScore);
}

// ---- offers ----

/**
 * Offers each quest whose day, week or season has begun since it was offered last, and lets the new day count. Those of
 * a guild only go: it hands them out itself.
 */
export function renewQuests(world: Timed, account: Account) {
  const { data, session } = account;
  if (session) countSecondsOnline(world, account);
  const calendar = calendarAt(world.clock.now);
  const due = rows('quest', 'QuestConf').filter(
    (row) => row.IsAutoAccept && offeredAt(data, row.QuestId) < periodOf(calendar, row),
  );
  const isDue = ({ quest_id }: { quest_id: number }) => due.some((row) => row.QuestId === quest_id);
  // The client counts the seconds of whatever quest is open, so none may be that is past its week.
  const isOver = (row: QuestConf) => isTimed(row.QuestId) && !countsIn(calendar, row);
  const over = rows('quest', 'QuestConf').filter(isOver);
  const goes = (quest: gamedef.QuestData) =>
    isDue(quest) || (quest.status === INCOMPLETE && over.some((row) => row.QuestId === quest.quest_id));

  session?.send('CNotifyRemoveQuest', {
    quests: data.quests.filter(goes).map((quest) => quest.quest_id),
    rewarded_quests: data.rewarded_quests.filter(isDue).map((quest) => quest.quest_id),
  });
  data.quests = data.quests.filter((quest) => !goes(quest));
  data.rewarded_quests = data.rewarded_quests.filter((quest) => !isDue(quest));
  const back = due.filter((row) => !over.includes(row) && row.QuestType !== QTGuildDaily);
  for (const row of back) offer(world, account, row.QuestId);

  for (const { quest_id } of data.quests) if (isOfOneDay(quest_id)) setQuestProgress(world, account, quest_id, 0);
  countQuests(world, account, QCTLogin);
  countLevels(world, account);
}

/** Before any time, if it never was. */
function offeredAt(data: UserData, id: number): number {
  const rewarded = data.rewarded_quests.find((quest) => quest.quest_id === id);
  return questOf(data, id)?.accept_time ?? rewarded?.last_rewarded_time ?? -1;
}

/** Has to be done within one day, but comes only once. */
function isOfOneDay(id: number): boolean {
  const type = conditionsOf(id)[0]?.ConditionType;
  return type === QCTTodayOnlineTime || (type === QCTGetQuestScore && !questRow(id)?.ResetType);
}

/** Takes quests away with all that was done for them. */
export function withdraw({ data, session }: Player, ids: readonly number[]) {
  if (!ids.length) return;
  data.quests = data.quests.filter((quest) => !ids.includes(quest.quest_id));
  session?.send('CNotifyRemoveQuest', { quests: ids });
}

export function offer(world: Timed, { data, session }: Player, quest_id: number) {
  const quest = gamedef.QuestData.create({ quest_id, status: INCOMPLETE, accept_time: world.clock.now });
  data.quests.push(quest);
  session?.send('CNotifyUpdateQuestData', { quest_datas: quest });
}
