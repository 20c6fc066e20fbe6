import type { cmsg } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { shuffled } from '#src/ui/items/rewardEntries.ts';

/** What one view of a draw shows: a single thing, and what it was turned into if the player had it already. */
export type DrawResultEntry = { item: ItemPack; new_items?: ItemPack[] };

/** One entry for each single thing of a draw, mixed if any of them was turned into something else. */
export function createRecuirtItems({
  get_items,
  replace_items,
}: Pick<cmsg.CNotifyGetItems, 'get_items' | 'replace_items'>) {
  const single = ({ Id, Count }: ItemPack, new_items?: readonly ItemPack[]): DrawResultEntry[] =>
    Array.from({ length: Count }, () => ({
      item: { Id, Count: 1 },
      new_items: new_items?.map((pack) => ({ Id: pack.Id, Count: pack.Count / Count })),
    }));
  const entries = [
    ...get_items.flatMap((pack) => single(pack)),
    ...replace_items.flatMap(({ source_item, new_items }) => (source_item ? single(source_item, new_items) : [])),
  ];
  return replace_items.length ? shuffled(entries) : entries;
}
