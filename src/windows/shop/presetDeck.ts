import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

const { ITCardBuild, ITCardHero } = gameconf.ItemType;
const DECK_SIZE = 8;

export type PresetDeck = { name: string; cards: number[]; hero_id: number };
/** What a pack shows, and the deck that it makes once the player has all of it. */
export type Preset = { goods: ItemPack[]; cards: number[]; deck?: PresetDeck };

/** Reads a pack of one hero and his cards; whatever else is in it doesn't count. */
export function readPreset(good: ShopItem): Preset {
  const entries = (ShopDataMgr.getShopItemPack(good) ?? []).flatMap((pack) => {
    const { EffectId = 0, ItemType } = ItemDataMgr.getItemDataById(pack.Id) ?? {};
    return ItemType === ITCardBuild || ItemType === ITCardHero ? [{ pack, id: EffectId, ItemType }] : [];
  });
  const idsOf = (type: gameconf.ItemType) => entries.filter(({ ItemType }) => ItemType === type).map(({ id }) => id);
  const cards = idsOf(ITCardBuild);
  const owned = cards.filter((id) => UserDataMgr.buildCardData.hasCard(id));
  const hero = idsOf(ITCardHero).findLast((id) => UserDataMgr.heroData.hasHero(id));
  const isComplete = owned.length === DECK_SIZE && hero !== undefined;
  return {
    goods: entries.map(({ pack }) => pack),
    cards,
    deck: isComplete ? { name: deckNameOf(good), cards: owned, hero_id: hero } : undefined,
  };
}

/** A pack is called by its deck's name and by its hero, with a line between them. */
export const deckNameOf = ({ Name }: ShopItem): string => Name.split('-')[0];

/** Whether the player has that very deck already. */
export const isMade = ({ cards, hero_id }: PresetDeck): boolean =>
  UserDataMgr.deckData
    .getHeroDeck(hero_id)
    .some((deck) => deck.cards.length === cards.length && deck.cards.every((id, i) => id === cards[i]));
