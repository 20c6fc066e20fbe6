import { clamp } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { LadderSeasonConf } from '#src/data/config/sheets/mode.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** From this rank on the ladder window counts stars instead of lighting them. */
export const TOP_RANK = 20;

/** A place on the ladder as it is shown. */
export type Standing = {
  rank: number;
  mainRank: number;
  name: string;
  /** Stars that the rank holds; the last rank has no end, and 0. */
  slots: number;
  lit: number;
  /** The stars since `TOP_RANK` began. */
  counter: string;
};

/** Without a record the player stands at the bottom; a rank that the table lacks is taken from the stars. */
export function standingOf({ rank, star } = { rank: 1, star: 0 }): Standing {
  const row = ModeDataMgr.getLadderScoreByRank(rank) ?? ModeDataMgr.getLadderScoreByStar(star);
  const { Rank = 1, MainRank = 1, Name = '', TotalStar = 0 } = row ?? {};
  const slots = (ModeDataMgr.getLadderScoreByRank(Rank + 1)?.TotalStar ?? TotalStar) - TotalStar;
  const beyond = Math.max(0, star - (ModeDataMgr.getLadderScoreByRank(TOP_RANK)?.TotalStar ?? 0));
  const lit = clamp(star - TotalStar, 0, slots);
  return { rank: Rank, mainRank: MainRank, name: Name, slots, lit, counter: `x${beyond}` };
}

/** When a season runs; nothing for a mode without seasons. */
export function seasonLineOf(season: LadderSeasonConf | undefined): string {
  if (!season) return '';
  const [from, to] = [season.StartTime, season.EndTime].map((time) => DateUtils.timeStrFormat(time, 'yyyy/MM/dd'));
  return `${words_ch.LadderWin}：${from} - ${to}`;
}

export const emblemOf = (mainRank: number) => `UI/ladder/duanwei/duanwei${mainRank}`;
