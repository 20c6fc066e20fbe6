import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

const { ITCardBuild, ITCardHero } = gameconf.ItemType;
const LOWEST_QUALITY = 1;

/** What views need of an item, owned or only promised. Without `expire_time` it is permanent. */
export type ItemRecord = { item_id: number; count: number; expire_time?: number };

export type ItemLook = {
  name: string;
  /** Of the name. */
  color: number;
  /** The pictures behind its icon and behind its tooltip. */
  frame: string;
  tipFrame: string;
};

/** Heroes and common cards have looks of their own, all else that of its quality; an unknown item the plainest. */
export function lookOf(itemId: number): ItemLook {
  const row = ItemDataMgr.getItemDataById(itemId);
  const { Name: name = words_ch.item_unknown, QualityType: quality = LOWEST_QUALITY, EffectId = 0 } = row ?? {};
  const look = (color: number, frame: string, tipFrame: string) => ({
    name,
    color,
    frame: `base/item/${frame}`,
    tipFrame: `popup/tips/${tipFrame}`,
  });

  if (row?.ItemType === ITCardHero) {
    const rarity = HeroDataMgr.isSuperRare(EffectId) ? 1 : 0;
    return look(GameStyles.color_itemquality_hero, `quailty_hero_${rarity}`, `tips_hero_0${rarity}`);
  }
  const card = row?.ItemType === ITCardBuild ? CardDataMgr.GetBuildCardData(EffectId) : undefined;
  if (card?.Quality === gameconf.BuildCardQualityType.BCQTCommon)
    return look(GameStyles.color_itemquality_card, 'quality_card_1', 'tips_card_01');
  return look(qualityColorOf(itemId), `quality_${quality}`, `tips_0${card?.Quality ?? quality}`);
}

const qualityOf = (itemId: number) => ItemDataMgr.getItemDataById(itemId)?.QualityType ?? LOWEST_QUALITY;

/** The colour of an item's quality, whatever kind of item it is. */
export const qualityColorOf = (itemId: number): number =>
  styleOf('color_itemquality_', qualityOf(itemId)) ?? GameStyles.color_itemquality_1;

/** The same for markup, without the "#". */
export const qualityHexOf = (itemId: number): string =>
  styleOf('colorstr_itemquality_', qualityOf(itemId)) ?? GameStyles.colorstr_itemquality_1;

/** How long an item lasts, as a sentence or, `short`, only the time; empty for a permanent one. */
export function expiryOf(item: ItemRecord | undefined, short = false): string {
  if (!item?.expire_time) return '';
  const left = item.expire_time - GameCore.serverTimeStamp;
  if (left <= 0) return short ? words_ch.btn_expire : words_ch.item_expired;
  const time = DateUtils.timeRemainDesc(left, !short);
  return short ? time : StringUtils.Format(words_ch.item_expireTime, time);
}
