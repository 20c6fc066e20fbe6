// What holds for every purchase, whether it costs gold, diamonds or real money.
import { gameconf } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account, UserData } from '../account.ts';
import type { Run } from '../adventure/run.ts';
import { priceOn } from '../adventure/shop.ts';
import { refuse } from '../feature.ts';
import { times } from '../gains.ts';
import { requireGuild } from '../guild/guilds.ts';
import { inBag, itemInBag, itemRow, passSeason } from '../possessions.ts';
import { moment, rows, runsAt } from '../tables.ts';
import type { World } from '../world.ts';
import { checkLimits } from './limits.ts';
import { checkOffered } from './ownOffers.ts';
import { inPresentRound } from './rounds.ts';

const { ItemType, ShopType } = gameconf;

const NOT_OPEN_YET = 1003;
const LEVEL_TOO_LOW = 1015;
const NO_SUCH_GOOD = 10404;
const WRONG_COUNT = 10405;
const TOO_MANY_AT_ONCE = 10406;
const WRONG_PRICE_TYPE = 10407;
const WRONG_PRICE = 10408;
const NOT_ON_SALE = 10411;
const ALREADY_OWNED = 10414;
const NO_SEASON = 10422;
const PASS_LEVEL_TOO_LOW = 10423;
const NO_ADVANCE_PASS = 10424;
const NO_SUCH_MAP_SHOP = 11070;
const SOLD_ON_MAP = 11071;
const GOODS_HAVE_CHANGED = 11074;
const NO_RUN = 11106;

const PRIVILEGES: readonly number[] = [ItemType.ITBattlePassAdvance, ItemType.ITGodsToken];
/** Of use only while the season of the pass runs. */
const OF_SEASON: readonly number[] = [ItemType.ITBattlePassAdvance, ItemType.ITBattlePassExp];
const OPEN_SHOPS = [
  ShopType.STNormal,
  ShopType.STSpecialPrice,
  ShopType.STSeckill,
  ShopType.STDailySuperSpecialPrice,
  ShopType.STSpecialPriceGift,
  ShopType.STRecharge,
  ShopType.STBattlePass,
  ShopType.STTriggerGift,
  ShopType.STZhanGong,
];
export type Purchase = {
  goodId: number;
  count: number;
  /** For one piece, as the client has shown it. */
  price: number;
  priceType: gameconf.ShopBuyPriceType;
  /** The adventure for which it is bought, and the shop there if it is one of its own. */
  run?: Run;
  mapShopId?: number;
};

/** The good of a purchase, if it can be had now, so often and at that price. Whether the player has the money is open. */
export function checkPurchase(world: World, account: Account, purchase: Purchase): ShopItemConf {
  const { goodId, count, price, priceType, run } = purchase;
  const { now } = world.clock;
  const good = rows('shop', 'ShopItemConf').find((row) => row.Id === goodId) ?? refuse(NO_SUCH_GOOD);
  if (!run && good.ItemPack?.some(({ Id }) => itemRow(Id).ItemType === ItemType.ITOGExpelMapItem)) refuse(NO_RUN);
  const isOnMap = !!run && good.ShopType === ShopType.STOGExpel;
  if (isOnMap) checkShelf(run, purchase);
  else if (!OPEN_SHOPS.includes(good.ShopType)) refuse(NOT_OPEN_YET);
  if (!isWithin(now, good.SellStartTime, good.SellEndTime)) refuse(NOT_ON_SALE);
  if (!count) refuse(WRONG_COUNT);
  if (good.MaxBuyCount && count > good.MaxBuyCount) refuse(TOO_MANY_AT_ONCE);
  if (priceType !== good.ShopBuyPriceType) refuse(WRONG_PRICE_TYPE);
  const isSpecial = good.SpecialPrice && isWithin(now, good.SpecialPriceStartTime, good.SpecialPriceEndTime);
  if (price !== (isOnMap ? priceOn(run, good) : isSpecial ? good.SpecialPrice : good.Price)) refuse(WRONG_PRICE);
  checkLimits(world, account, good, count);
  if (good.ShopType === ShopType.STZhanGong) requireGuild(account);
  checkOffered(account, good, count, now);
  if (account.data.user.level < (good.MinLevelReq ?? 0)) refuse(LEVEL_TOO_LOW);
  checkPass(account.data, good, now);
  if (good.ItemPack?.some(({ Id }) => isHeld(account.data, Id))) refuse(ALREADY_OWNED);
  return good;
}

/** Refuses what the shop on the map doesn't have, or no longer. */
function checkShelf({ active_info }: Run, { goodId, count, mapShopId }: Purchase) {
  const shop = active_info.shops.find(({ shop_id }) => shop_id === mapShopId) ?? refuse(NO_SUCH_MAP_SHOP);
  const { left_count } = shop.shop_items[goodId] ?? refuse(GOODS_HAVE_CHANGED);
  if (left_count < count) refuse(SOLD_ON_MAP);
}

function checkPass(data: UserData, good: ShopItemConf, now: number) {
  const { BattlePassAdvanceReq, ItemPack = [], MinBattlePassLevelReq = 0 } = good;
  const season = passSeason(data.battle_pass.season_id);
  const isOfSeason = ItemPack.some(({ Id }) => OF_SEASON.includes(itemRow(Id).ItemType));
  if (isOfSeason && !(season && runsAt(now)(season))) refuse(NO_SEASON);
  if (data.battle_pass.level < MinBattlePassLevelReq) refuse(PASS_LEVEL_TOO_LOW);
  if (BattlePassAdvanceReq && !itemInBag(data, ItemType.ITBattlePassAdvance)) refuse(NO_ADVANCE_PASS);
}

/** Whether an item is a privilege that the player has now, so that another would be money wasted. */
function isHeld(data: UserData, itemId: number): boolean {
  return !!inBag(data, itemId) && PRIVILEGES.includes(itemRow(itemId).ItemType);
}

/** A period without a start or an end is open on that side. */
function isWithin(now: number, start?: string, end?: string): boolean {
  const at = (date: string) => moment(inPresentRound(date, now));
  return (!start || at(start) <= now) && (!end || now < at(end));
}

/** What a purchase gives: with luck several times as much. */
export function contentsOf(world: World, { ItemPack = [], ItemBonusMulti: bonus }: ShopItemConf, count: number) {
  const buy_bonus_multi = bonus && world.random() * 100 < bonus.Prob ? bonus.Multi : 0;
  return { packs: times(ItemPack, count * (buy_bonus_multi || 1)), buy_bonus_multi };
}
