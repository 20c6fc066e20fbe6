// What the reward window lists of a gain.
import { device } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import type { ReplaceItem, ShowItemData } from '#src/data/player/showItemData.ts';

const { ITHeroSpirit, ITWeekCard, ITMonthCard } = gameconf.ItemType;

const UNLISTED = new Set<number | undefined>([ITHeroSpirit, ITWeekCard, ITMonthCard]);

/** A hero, skin or build card by its own id, as it was gained, and what it became if the player had it already. */
export type CardEntry = { id: number; item?: ItemPack; became?: ItemPack };

/** New ones and replaced ones, mixed if there are any of the latter. */
export function cardEntriesOf(gained: readonly ItemPack[], replaced: readonly ReplaceItem[] = []): CardEntry[] {
  const idOf = (pack: ItemPack | undefined) => ItemDataMgr.getItemEffectId(pack?.Id ?? 0);
  const entries = [
    ...gained.map((item) => ({ id: idOf(item), item })),
    ...replaced.map(({ source_item: item, new_items: [became] }) => ({ id: idOf(item), item, became })),
  ];
  return replaced.length ? shuffled(entries) : entries;
}

/** The plain items, those that were replaced as what they became. */
export function itemsOf({ get_items, replace_items, listsSpirits }: ShowItemData): ItemPack[] {
  const kept = get_items.filter(({ Id }) => !replace_items.some(({ source_item }) => source_item?.Id === Id));
  const all = [...kept, ...replace_items.flatMap(({ new_items }) => new_items)];
  const isListed = (type: gameconf.ItemType | undefined) =>
    !UNLISTED.has(type) || (type === ITHeroSpirit && listsSpirits);
  return summed(all.filter(({ Id }) => isListed(ItemDataMgr.getItemDataById(Id)?.ItemType)));
}

/** All that the advanced pass of a season gives up to a level. */
export function advanceRewardsOf(season: number, level: number): ItemPack[] {
  const levels = [...(UserConfMgr.getBpSeasonLevelMap(season)?.values() ?? [])];
  return summed(levels.filter(({ Level }) => Level <= level).flatMap(({ AdvanceReward = [] }) => AdvanceReward));
}

/** One pack for each item, where it first appears. */
function summed(packs: readonly ItemPack[]): ItemPack[] {
  const counts = new Map<number, number>();
  for (const { Id, Count } of packs) counts.set(Id, (counts.get(Id) ?? 0) + Count);
  return [...counts].map(([Id, Count]) => ({ Id, Count }));
}

export const shuffled = <T>(list: readonly T[]): T[] =>
  list
    .map((entry) => ({ entry, lot: device.random() }))
    .sort((a, b) => a.lot - b.lot)
    .map(({ entry }) => entry);
