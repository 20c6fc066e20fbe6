// Titles that a player earns by what he has become. Those of the VIP levels are among their rewards.
import { gameconf } from '#proto';
import type { UserData } from './account.ts';
import { collected, type Possession, permanent, receive } from './possessions.ts';

const countForGood = (records: readonly { expire_time: number }[]) =>
  records.filter(({ expire_time }) => !expire_time).length;

/** By the title's id. */
const IS_EARNED: Partial<Record<number, (data: UserData) => boolean>> = {
  2: ({ heros }) => countForGood(heros) >= 10,
  3: ({ user }) => user.level >= 6,
  4: ({ build_cards }) => countForGood(build_cards) >= 20,
};

/** Gives a player the titles that are due to him, without a word. */
export function earnTitles(data: UserData, now: number): Possession[] {
  const due = permanent(gameconf.ItemType.ITTitle).filter(
    (item) => IS_EARNED[item.EffectId ?? 0]?.(data) && !collected(data, item),
  );
  return due.flatMap(({ Id }) => receive(data, { Id, Count: 1 }, now));
}
