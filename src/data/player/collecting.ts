// What the stores of heroes, skins and build cards have in common.
import { UserDataMgr } from './userDataMgr.ts';

type Owned = ReadonlyMap<number, unknown>;

export const countOwned = (owned: Owned, ids: readonly number[] = []): number =>
  ids.filter((id) => owned.has(id)).length;

/** How many things are owned of each of these qualities, and under 0 in all. */
export function countByQuality(
  owned: Owned,
  rows: readonly { Id: number; Quality: number }[],
  qualities: readonly number[],
): Record<number, number> {
  const countOf = (quality: number) => rows.filter((row) => row.Quality === quality && owned.has(row.Id)).length;
  return { 0: owned.size, ...Object.fromEntries(qualities.map((quality) => [quality, countOf(quality)])) };
}

/** Tells the quests of a book how much of it is owned, and adds those that are complete to the set. */
export function checkBookQuests(questIds: readonly number[] | undefined, ownedCount: number, complete: Set<number>) {
  for (const id of questIds ?? [])
    if (UserDataMgr.questData.updateCollectionQuestProgress(id, ownedCount)) complete.add(id);
}
