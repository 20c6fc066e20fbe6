// The ways in which what a player owns changes before his eyes. Every feature gives and takes through them.
import { gameconf, type gamedef } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account, UserData } from './account.ts';
import type { Run } from './adventure/run.ts';
import { awaitEnds } from './expiry.ts';
import { refuse } from './feature.ts';
import { tellFreeSpirits } from './freeDraws.ts';
import {
  collected,
  composablesOf,
  inBag,
  itemRow,
  onMap,
  type Possession,
  permanent,
  receive,
  vipRow,
} from './possessions.ts';
import { countLevels } from './quests/quests.ts';
import { offerLevelGifts } from './shop/ownOffers.ts';
import { earnTitles } from './titles.ts';
import type { World } from './world.ts';

const { CurrencyType, ItemType, OGExpelItemType } = gameconf;

const TOO_FEW_DIAMONDS = 10417;
const TOO_LITTLE_GOLD = 10418;
const TOO_FEW_ITEMS = 10419;
/** What a run's own money and its sanity lack. */
const TOO_FEW_ON_MAP: Partial<Record<number, number>> = {
  [OGExpelItemType.OGEITCoin]: 11073,
  [OGExpelItemType.OGEITSanValue]: 11111,
};

/** A duplicate is worth this part of what composing it costs. */
const DUPLICATE_SHARE = 1 / 4;
/** By which an active VIP gets more for one. */
const RETURN_BONUS = {
  [ItemType.ITCardHero]: 'HeroReturnBonus',
  [ItemType.ITSkinHero]: 'SkinReturnBonus',
  [ItemType.ITCardBuild]: 'BuildCardReturnBonus',
} as const;

export const times = (packs: readonly ItemPack[], factor: number): ItemPack[] =>
  packs.map(({ Id, Count }) => ({ Id, Count: Count * factor }));

/**
 * Gives things to a player, and tells him: first the records that have changed, then the gain, which his client shows
 * unless there is a `buy_param`. Heroes, skins and build cards that he has already turn into their pieces. What belongs
 * to the adventure goes to the bag of the run.
 */
export function gain(
  world: World,
  account: Account,
  packs: readonly ItemPack[],
  change_reason: gamedef.ItemChangeReason,
  { run, ...purchase }: { run?: Run; buy_param?: number; buy_bonus_multi?: number } = {},
) {
  const { data, session } = account;
  // An unknown item throws before anything has changed, and so does a thing of the adventure without a run.
  const items = packs.map(({ Id }) => itemRow(Id));
  if (!run && items.some((item) => item.ItemType === ItemType.ITOGExpelMapItem))
    throw new Error('things of the adventure are given only on a run');
  const { exp: expBefore, level: levelBefore } = data.user;
  const changed = new Set<Possession>();
  const take = (pack: ItemPack) => {
    for (const record of receive(data, pack, world.clock.now, run)) changed.add(record);
  };

  const get_items: ItemPack[] = [];
  const replace_items = [];
  for (const [i, { Id, Count }] of packs.entries()) {
    const pieces = piecesFor(data, items[i]);
    const isOwned = collected(data, items[i])?.expire_time === 0;
    const kept = pieces ? Math.min(Count, isOwned ? 0 : 1) : Count;
    if (kept) {
      get_items.push({ Id, Count: kept });
      take({ Id, Count: kept });
    }
    if (pieces && Count > kept) {
      const new_items = times([pieces], Count - kept);
      replace_items.push({ source_item: { Id, Count: Count - kept }, new_items });
      new_items.forEach(take);
    }
  }

  // Before the base record, or the client would see no rise of the level.
  const { exp, level } = data.user;
  if (exp !== expBefore)
    session?.send('CNotifyUpdateExp', { why: change_reason, total_exp: exp, change_exp: exp - expBefore, level });
  tellRecords(world, account, changed);
  if (run) tellMapItems(account, run, (item) => changed.has(item));
  const totals = data.items.filter((item) => changed.has(item));
  session?.send('CNotifyGetItems', { change_reason, get_items, replace_items, items: totals, ...purchase });
  offerLevelGifts(world, account, levelBefore, level);
}

/** Gives a hero, skin or build card that his client presents by itself: only the records are told. */
export function gainQuietly(world: World, account: Account, itemId: number, count = 1) {
  const changed = new Set(receive(account.data, { Id: itemId, Count: count }, world.clock.now));
  tellRecords(world, account, changed);
  // With a hero comes his head.
  const items = account.data.items.filter((item) => changed.has(item));
  if (items.length) account.session?.send('CNotifyUpdateItem', { items });
}

/** What the level of an active VIP adds to an amount. */
export function vipBonus(
  data: UserData,
  privilege: 'CoinBonus' | 'SignInBonus' | (typeof RETURN_BONUS)[keyof typeof RETURN_BONUS],
  amount: number,
): number {
  return data.vip_info.active_time ? Math.floor((amount * (vipRow(data)?.[privilege] ?? 0)) / 100) : 0;
}

/** The VIP experience of a draw or a payment. It comes last, as the news of a new level would cover what was gained. */
export function gainVipExp(world: World, account: Account, exp: number) {
  gainQuietly(world, account, permanent(ItemType.ITVipExp)[0].Id, exp);
}

/** What one duplicate of an item turns into; nothing for a thing that can be owned many times, or for a time. */
function piecesFor(data: UserData, { ItemType: type, EffectId, ValidTime }: ItemConf): ItemPack | undefined {
  const sheet = composablesOf(type);
  if (!sheet || ValidTime) return;
  // What can't be composed counts as the dearest of its kind.
  const dearest = sheet.flatMap((row) => row.ComposeReqItem?.[0] ?? []).reduce((a, b) => (b.Count > a.Count ? b : a));
  const { Id, Count } = sheet.find((row) => row.Id === EffectId)?.ComposeReqItem?.[0] ?? dearest;
  const worth = Math.ceil(Count * DUPLICATE_SHARE);
  return { Id, Count: worth + vipBonus(data, RETURN_BONUS[type as keyof typeof RETURN_BONUS], worth) };
}

function tellRecords(world: World, account: Account, changed: Set<Possession>) {
  const { data, session } = account;
  for (const title of earnTitles(data, world.clock.now)) changed.add(title);
  awaitEnds(world, account, changed);
  const { week_card, month_card } = data;
  if (changed.has(data.vip_info) || changed.has(data.user)) countLevels(world, account);
  if (!session) return;
  const among = <Record extends Possession>(list: Record[]) => list.filter((record) => changed.has(record));
  const [hero, skins, build_cards] = [among(data.heros), among(data.skins), among(data.build_cards)];
  const [spirits, title] = [among(data.hero_spirits), among(data.title)];
  if (hero.length) session.send('CNotifyUpdateHeroCard', { hero });
  if (skins.length) session.send('CNotifyUpdateSkin', { skins });
  if (build_cards.length) session.send('CNotifyUpdateBuildCard', { build_cards });
  if (spirits.length) session.send('CNotifyHeroSpiritUpdate', { spirits });
  if (title.length) session.send('CNotifyUpdateTitle', { title });
  if (changed.has(data.user)) session.send('CNotifyUpdateUserBaseInfo', { user_info: data.user });
  if (changed.has(data.vip_info)) {
    tellFreeSpirits(world, account);
    session.send('CNotifyUpdateVipLevelInfo', data.vip_info);
  }
  if (changed.has(data.battle_pass)) session.send('CNotifyUpdateBattlePassLevelInfo', data.battle_pass);
  if (changed.has(data.deck_data)) session.send('CNotifyDeckMaxCount', data.deck_data);
  if (week_card && changed.has(week_card)) session.send('CNotifyWeekCardUpdate', { week_card });
  if (month_card && changed.has(month_card)) session.send('CNotifyMonthCardUpdate', { month_card });
}

/** Tells of some things in the bag of a run. One that is used up leaves it. */
export function tellMapItems({ session }: Account, run: Run, isMeant: (item: gamedef.OGExpelMapItem) => boolean) {
  const { items } = run.active_info;
  const meant = items.filter(isMeant);
  if (!meant.length) return;
  const gone = meant.filter((item) => !item.count);
  for (const item of gone) items.splice(items.indexOf(item), 1);
  session?.send('CNotifyOGExpelUpdateItem', {
    map_id: run.base_data.map_id,
    delete_item_ids: gone.map((item) => item.id),
    items: meant.filter((item) => item.count),
  });
}

/**
 * Takes money and items from a player and tells him; if he lacks any of it, refuses the request and takes nothing. On
 * a run its own things are paid out of its bag.
 */
export function pay(account: Account, costs: readonly ItemPack[], ifItemsLack = TOO_FEW_ITEMS, run?: Run) {
  const { data, session } = account;
  for (const { Id } of costs) {
    const total = costs.reduce((sum, cost) => (cost.Id === Id ? sum + cost.Count : sum), 0);
    if (owned(data, Id, run) >= total) continue;
    const currency = currencyOf(Id);
    if (currency) refuse(currency === CurrencyType.CURTGold ? TOO_LITTLE_GOLD : TOO_FEW_DIAMONDS);
    refuse(TOO_FEW_ON_MAP[itemRow(Id).OGEItemType ?? 0] ?? ifItemsLack);
  }

  for (const { Id, Count } of costs) {
    const [currency, item] = [currencyOf(Id), onMap(run, Id) ?? inBag(data, Id)];
    if (currency) data.user.currency[currency] -= Count;
    else if (item) item.count -= Count;
  }
  if (costs.some(({ Id }) => currencyOf(Id))) session?.send('CNotifyUpdateUserBaseInfo', { user_info: data.user });
  const items = data.items.filter((item) => costs.some(({ Id }) => Id === item.item_id));
  if (items.length) session?.send('CNotifyUpdateItem', { items });
  if (run) tellMapItems(account, run, (item) => costs.some(({ Id }) => Id === item.id));
  const gone = items.filter((item) => !item.count);
  for (const item of gone) data.items.splice(data.items.indexOf(item), 1);
  if (gone.length) session?.send('CNotifyDeleteItem', { item_id: gone.map((item) => item.item_id) });
}

function currencyOf(itemId: number): gameconf.CurrencyType | undefined {
  const item = itemRow(itemId);
  return item.ItemType === ItemType.ITCurrency ? item.EffectId : undefined;
}

function owned(data: UserData, itemId: number, run?: Run): number {
  const currency = currencyOf(itemId);
  return (currency ? data.user.currency[currency] : (onMap(run, itemId) ?? inBag(data, itemId))?.count) ?? 0;
}
