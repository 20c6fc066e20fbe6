// Lists of records that the server updates entry by entry.

/** Takes the first entry that fits out of a list. */
export function removeFirst<Entry>(list: Entry[], fits: (entry: Entry) => boolean) {
  const index = list.findIndex(fits);
  if (index >= 0) list.splice(index, 1);
}

/** Puts a copy of an entry in the place of the first with its key, else at the end; gives the one that it replaced. */
export function replaceOrAppend<Entry>(
  list: Entry[],
  entry: Entry,
  keyOf: (entry: Entry) => unknown,
): Entry | undefined {
  const index = list.findIndex((held) => keyOf(held) === keyOf(entry));
  return list.splice(index < 0 ? list.length : index, 1, structuredClone(entry))[0];
}

type Quests<Quest> = { free_refresh_count: number; last_refresh_time: number; quests: Quest[] };
type QuestUpdate<Quest> = Quests<Quest> & { is_update_all: boolean; delete_quest_ids: number[] };

/** Applies an update of the ladder's or the spirits' quests to the held record: deletions first. */
export function mergeQuests<Quest>(held: Quests<Quest>, update: QuestUpdate<Quest>, keyOf: (quest: Quest) => number) {
  held.free_refresh_count = update.free_refresh_count;
  held.last_refresh_time = update.last_refresh_time;
  if (update.is_update_all) {
    held.quests = structuredClone(update.quests);
    return;
  }
  for (const id of update.delete_quest_ids) removeFirst(held.quests, (quest) => keyOf(quest) === id);
  for (const quest of update.quests) replaceOrAppend(held.quests, quest, keyOf);
}
