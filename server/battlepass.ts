// The season of the battle pass, and the weeks in which its tasks give experience.
import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account, UserData } from './account.ts';
import { itemRow } from './possessions.ts';
import { moment, rows } from './tables.ts';

const { ITBattlePassExp } = gameconf.ItemType;
const { UCT_BATTLE_PASS_WEEK_EXP } = gamedef.UserCounterType;

const WEEK = 7 * 24 * 60 * 60;

/** The season of the player's record. A new one reaches him with his next sign-in. */
export const seasonOf = ({ battle_pass }: UserData) =>
  rows('user', 'BattlePassSeasonConf').find((row) => row.SeasonId === battle_pass.season_id);

/** The running week of the season, from 1; 0 without a season. Weeks turn on Sundays. */
export function passWeek(data: UserData, now: number): number {
  const season = seasonOf(data);
  if (!season) return 0;
  const start = new Date(moment(season.StartTime) * 1000);
  const sunday = start.setDate(start.getDate() - start.getDay()) / 1000;
  return Math.floor((now - sunday) / WEEK) + 1;
}

/** The midnight with which the next week begins. */
export function nextPassWeek(now: number): number {
  const today = new Date(now * 1000);
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + 7 - today.getDay()).getTime() / 1000;
}

/** What the task of a week gives: of the experience only what the week still allows. It counts from then on. */
export function rewardWithinWeek(account: Account, packs: readonly ItemPack[]): ItemPack[] {
  const { battle_pass: pass } = account.data;
  const { WeekMaxExp = 0 } = seasonOf(account.data) ?? {};
  pass.week_exp ??= gamedef.BattlePass_WeekExp.create();
  const { week_exp: week } = pass;
  const given = packs.map(({ Id, Count }) => {
    if (itemRow(Id).ItemType !== ITBattlePassExp) return { Id, Count };
    const allowed = Math.max(0, Math.min(Count, WeekMaxExp - week.total_exp));
    week.total_exp += allowed;
    return { Id, Count: allowed };
  });
  tellWeekExp(account);
  return given.filter(({ Count }) => Count);
}

export function tellWeekExp({ data, session }: Account) {
  const value = { [UCT_BATTLE_PASS_WEEK_EXP]: data.battle_pass.week_exp?.total_exp ?? 0 };
  session?.send('CNotifyUpdateUserCounter', { value });
}
