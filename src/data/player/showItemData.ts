import { type cmsg, gameconf } from '#proto';
import { CardDataMgr } from '../config/cardDataMgr.ts';
import { HeroDataMgr } from '../config/heroDataMgr.ts';
import { ItemDataMgr } from '../config/itemDataMgr.ts';
import type { ItemPack } from '../config/sheets/sheet.ts';

const { ITCardHero, ITSkinHero, ITCardBuild } = gameconf.ItemType;
const { HSQTEpic, HSQTLegend, HSQTOutOfPrint } = gameconf.HeroSkinQualityType;
const { BCQTEpic, BCQTLegend, BCQTExclusive } = gameconf.BuildCardQualityType;

const COLLECTED = new Set<number | undefined>([ITCardHero, ITSkinHero, ITCardBuild]);
const REVEALED_SKINS = new Set<number | undefined>([HSQTEpic, HSQTLegend, HSQTOutOfPrint]);
const REVEALED_CARDS = new Set<number | undefined>([BCQTEpic, BCQTLegend, BCQTExclusive]);

/** Something gained that the server has turned into other items, such as a hero who is already owned. */
export type ReplaceItem = cmsg.CNotifyGetItems_ReplaceItem;

/** One gain as the reward windows show it. The `new…` lists hold what is fine enough to be revealed alone. */
export type ShowItemData = {
  newHero: ItemPack[];
  allHero: ItemPack[];
  newSkin: ItemPack[];
  allSkin: ItemPack[];
  newBuild: ItemPack[];
  allBuild: ItemPack[];
  /** What is no hero, skin or build card. */
  get_items: ItemPack[];
  replace_items: ReplaceItem[];
  /** Each is absent rather than empty. */
  heroReplaceItems?: ReplaceItem[];
  skinReplaceItems?: ReplaceItem[];
  buildReplaceItems?: ReplaceItem[];
  notOnlyCommonItem: boolean;
  /** The kind of a battle-pass reward, else 0. */
  getType: number;
  buy_bonus_multi: number;
  /** Spirits have windows of their own. Where those are missing, the reward window lists them too. */
  listsSpirits?: boolean;
};

const typeOf = (pack: ItemPack | undefined) => pack && ItemDataMgr.getItemDataById(pack.Id)?.ItemType;
const skinQuality = ({ Id }: ItemPack) => HeroDataMgr.getHeroSkinData(ItemDataMgr.getItemEffectId(Id))?.Quality;
const cardQuality = ({ Id }: ItemPack) => CardDataMgr.GetBuildCardData(ItemDataMgr.getItemEffectId(Id))?.Quality;

/** Sorts a gain by what it brings, each list in the order of the message, which stays as it is. */
export function showItemDataOf(message: cmsg.CNotifyGetItems, getType = 0): ShowItemData {
  const { get_items, replace_items, buy_bonus_multi } = structuredClone(message);
  const gained = (type: gameconf.ItemType) => get_items.filter((pack) => typeOf(pack) === type);
  const replaced = (type: gameconf.ItemType) => {
    const entries = replace_items.filter((entry) => typeOf(entry.source_item) === type);
    return entries.length ? entries : undefined;
  };
  const common = get_items.filter((pack) => !COLLECTED.has(typeOf(pack)));
  return {
    newHero: gained(ITCardHero),
    allHero: gained(ITCardHero),
    newSkin: gained(ITSkinHero).filter((pack) => REVEALED_SKINS.has(skinQuality(pack))),
    allSkin: gained(ITSkinHero),
    newBuild: gained(ITCardBuild).filter((pack) => REVEALED_CARDS.has(cardQuality(pack))),
    allBuild: gained(ITCardBuild),
    get_items: common,
    replace_items: replace_items.filter((entry) => !COLLECTED.has(typeOf(entry.source_item))),
    heroReplaceItems: replaced(ITCardHero),
    skinReplaceItems: replaced(ITSkinHero),
    buildReplaceItems: replaced(ITCardBuild),
    notOnlyCommonItem: common.length < get_items.length,
    getType,
    buy_bonus_multi,
  };
}
