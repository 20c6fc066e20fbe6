import { clamp } from '#engine';
import type { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { LadderSeasonRewardConf } from '#src/data/config/sheets/mode.ts';

/** The place of the reward at which a rank stands: the last that it has reached, or the first of all. */
export function currentReward(rewards: readonly LadderSeasonRewardConf[], rank: number): number {
  return rewards.findIndex((row, i) => (i < rewards.length - 1 ? rank < rewards[i + 1].Rank : rank === row.Rank));
}

/** How far a player has come from a reward to the next; none beyond his rank. */
export function progressTo(
  next: LadderSeasonRewardConf,
  { Rank }: LadderSeasonRewardConf,
  { rank, star }: gamedef.LadderData,
): number {
  if (rank !== Rank) return rank > Rank ? 1 : 0;
  const starsOf = (rank: number) => ModeDataMgr.getLadderScoreByRank(rank)?.TotalStar ?? 0;
  const way = starsOf(next.Rank) - starsOf(Rank);
  return way > 0 ? clamp((star - starsOf(Rank)) / way, 0, 1) : 0;
}
