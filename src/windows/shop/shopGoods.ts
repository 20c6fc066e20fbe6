import { gameconf } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabData } from '#src/ui/controls/tabGroup.ts';

const { STNormal, STSpecialPrice, STSpecialPriceGift, STSeckill } = gameconf.ShopType;
const { first, recommend, diamond, gold, special, dailyspecial, secKill, hidden } = ShopTagType;

/** The names of the nodes that the tabs show. */
export type ContentName =
  'firstcontent' | 'commoncontent' | 'specialcontent' | 'specialdailycontent' | 'seckillcontent';

/** The shop's areas that unlock by level. */
const FUNCTIONS = { special: 21, daily: 22 };

const isOpen = (area: keyof typeof FUNCTIONS) => UserDataMgr.instance.checkIsFunctionOpen(FUNCTIONS[area]);
const hasTag = ({ ClientTags }: ShopItem, tag: ShopTagType) => !!ClientTags?.includes(tag);

/** Also in the very second of its end, in which the grid is filled anew. */
const isOver = (good: ShopItem) => !ShopDataMgr.isSellForever(good) && ShopDataMgr.getSellRemainTime(good) <= 0;

/** Whether a good of the normal shop lies in the grid of a currency; one to come is announced there. */
const isListed = (good: ShopItem, tab: ShopTagType) =>
  good.ShopType === STNormal && hasTag(good, tab) && !hasTag(good, hidden) && !hasTag(good, first) && !isOver(good);

const isOffered: Partial<Record<ShopTagType, (good: ShopItem) => boolean>> = {
  [first]: (good) => hasTag(good, first) && ShopDataMgr.canSell(good),
  [recommend]: (good) => hasTag(good, recommend) && ShopDataMgr.canSell(good),
  [diamond]: (good) => isListed(good, diamond),
  [gold]: (good) => isListed(good, gold),
  [special]: (good) =>
    good.ShopType === STSpecialPrice && ShopDataMgr.canSell(good) && ShopDataMgr.isInSpecialDuration(good),
  [dailyspecial]: (good) => good.ShopType === STSpecialPriceGift && ShopDataMgr.canSell(good),
  [secKill]: (good) => good.ShopType === STSeckill && ShopDataMgr.canShow(good),
};

/** What a tab offers now, in the order of the table. */
export const goodsOn = (tab: ShopTagType): ShopItem[] => ShopDataMgr.shopItems.filter((good) => isOffered[tab]?.(good));

/** The tabs that have something to show. */
export function openTabs(): TabData<ContentName>[] {
  const has = (tab: ShopTagType) => goodsOn(tab).length > 0;
  const tab = (value: ShopTagType, label: string, params: ContentName, isShown = true, needWarning = false) =>
    isShown ? [{ value, label, params, needWarning }] : [];
  return [
    ...tab(first, words_ch.shoptab_1, 'firstcontent'),
    ...tab(recommend, words_ch.shoptab_3, 'commoncontent', has(recommend)),
    ...tab(diamond, words_ch.shoptab_4, 'commoncontent'),
    // Also while all of them are past their sale.
    ...tab(gold, words_ch.shoptab_7, 'commoncontent', ShopDataMgr.getShopItemsByTag(gold).length > 0),
    ...tab(special, words_ch.shoptab_5, 'specialcontent', has(special) && isOpen('special')),
    ...tab(dailyspecial, words_ch.shoptab_8, 'specialdailycontent', has(dailyspecial) && isOpen('daily'), true),
    ...tab(secKill, words_ch.shoptab_6, 'seckillcontent', has(secKill), true),
  ];
}
