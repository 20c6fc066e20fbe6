// The days and weeks after which things are renewed. They end at midnight on this machine's wall clock.
import { gameconf } from '#proto';
import type { QuestConf } from '#src/data/config/sheets/quest.ts';
import { moment, rows, runsAt } from '../tables.ts';

const { QTBattlePass, QTBattlePassWeek } = gameconf.QuestType;
const { QRTDayReset, QRTWeekReset } = gameconf.QuestResetType;
const WEEK = 7 * 24 * 60 * 60;
const SUNDAY = 0;
const MONDAY = 1;

/** The midnight that began a day, or one so many days later. */
export function midnightOf(time: number, daysLater = 0): number {
  const day = new Date(time * 1000);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() + daysLater).getTime() / 1000;
}

/** The last midnight with which a week began. */
function startOfWeek(now: number, firstDay: number): number {
  return midnightOf(now, -((new Date(now * 1000).getDay() - firstDay + 7) % 7));
}

/** What has begun last, at a moment: the day, the week, the season of the battle pass and its week. */
export type Calendar = ReturnType<typeof calendarAt>;
export function calendarAt(now: number) {
  const season = rows('user', 'BattlePassSeasonConf').find(runsAt(now));
  const seasonStart = season ? moment(season.StartTime) : 0;
  const sunday = startOfWeek(now, SUNDAY);
  return {
    midnight: midnightOf(now),
    monday: startOfWeek(now, MONDAY),
    sunday,
    seasonStart,
    seasonId: season?.SeasonId ?? 0,
    /** From 1. Rounded, as clocks are put forward and back. */
    passWeek: Math.round((sunday - startOfWeek(seasonStart, SUNDAY)) / WEEK) + 1,
  };
}

/** Whether what a player does now counts for a quest: tasks of the battle pass have their season and week. */
export function countsIn({ seasonId, passWeek }: Calendar, { BattlePassSeason, BattlePassWeek }: QuestConf): boolean {
  return (BattlePassSeason?.includes(seasonId) ?? true) && (BattlePassWeek?.includes(passWeek) ?? true);
}

/** Since when a quest has been the same; 0 for one that never comes back. */
export function periodOf(calendar: Calendar, quest: QuestConf): number {
  const { midnight, monday, sunday, seasonStart } = calendar;
  if (quest.QuestType === QTBattlePass) return seasonStart;
  if (quest.QuestType === QTBattlePassWeek) return countsIn(calendar, quest) ? sunday : seasonStart;
  if (quest.ResetType === QRTDayReset) return midnight;
  return quest.ResetType === QRTWeekReset ? monday : 0;
}
