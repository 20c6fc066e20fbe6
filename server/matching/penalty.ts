import type { Account } from '../account.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

/** How often a player has turned a match down, and the second until which he may not search. */
export type Penalty = { total_cancel_count: number; punish_end_time: number };

export const isPunished = (world: World, { penalty }: Account): boolean =>
  world.clock.now < (penalty?.punish_end_time ?? 0);

export function punish(world: World, account: Account) {
  const count = (account.penalty?.total_cancel_count ?? 0) + 1;
  const step = rows('global_conf', 'GlobalConf')[0].MatchCancelPunish?.findLast((row) => row.CancelTimes <= count);
  account.penalty = { total_cancel_count: count, punish_end_time: world.clock.now + (step?.Time ?? 0) };
  tellPenalty(account);
}

/** Also one that is over: by its count the client warns of the next. */
export function tellPenalty({ penalty, session }: Account) {
  if (penalty) session?.send('CNotifyMatchCancelPunishInfo', penalty);
}
