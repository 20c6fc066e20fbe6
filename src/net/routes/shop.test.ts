/*
 * Checks purchase limits, free draws and the player's own shops, all of which change both by
 * message and by the passing of time. Tests either move the server's clock by hand and call the
 * tick themselves, or let pass run the seconds. Emptying the list of heard calls between steps
 * ties each event to the step that raised it.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, pass, receive, signIn, useGame } from '#src/testing.ts';

const { RCTHero, RCTSkin, RCTBuildCard, RCTHeroSpirit } = gameconf.RecruitCategoryType;
const { STZhanGong, STDailySuperSpecialPrice, STTriggerGift } = gameconf.ShopType;

/**
 * Turns { 1: 5 } into { 1: { left_count: 5 } }, the form in which messages carry goods.
 */
const stockOf = (left: Record<number, number>) =>
  Object.fromEntries(Object.entries(left).map(([id, left_count]) => [id, { left_count }]));

useGame();
beforeEach(() => {
  signIn();
  // Without the quests that count seconds, and the shops that the server has opened.
  UserDataMgr.instance.clear();
});

test('purchases count until their period ends; the shop hears of that by its tick', () => {
  const hub = UserDataMgr.instance;
  const now = GameCore.serverTimeStamp;
  const limit = (shop_item_id: number, end_time: number) => ({ data: { shop_item_id, buy_count: 2 }, end_time });
  const counts = () => [1, 2, 3].map((id) => hub.getBuyCount(id));
  const heard = hearEvents();
  const data_types = [gamedef.UserDataType.UDTShopItemLimit];
  // An end_time of 0 means no end, so item 1 keeps its 2 purchases. Item 2 was over a second ago
  // and counts as 0, without an event from the tick.
  receive('CNotifyUserData', { data_types, shop_item_limits: [limit(1, 0), limit(2, now - 1)] });
  hub.shopLimitDataTick();
  receive('CNotifyShopItemBuyLimit', { limit_datas: [limit(3, now + 10)] });
  expect([counts(), heard.calls.splice(0)]).toMatchObject([
    [2, 0, 2],
    [['UPDATE_SHOP_LIMIT_DATA', limit(3, now + 10)]],
  ]);

  // One second past the end of item 3. The count drops at once, before any tick has run.
  GameCore.serverTimeStamp += 11;
  expect(counts()).toEqual([2, 0, 0]);
  // The first tick reports the ended period, the second finds nothing new.
  hub.shopLimitDataTick();
  hub.shopLimitDataTick();
  // Records are kept apart from limits: item 1 has a record of 4 while its count stays 2.
  receive('CNotifyShopItemBuyRecordUpdate', { data: [{ shop_item_id: 1, buy_count: 4 }, { shop_item_id: 2 }] });
  expect(heard.calls).toEqual([['UPDATE_SHOP_LIMIT_DATA'], ['UPDATE_SHOP_RECORD_DATA']]);
  expect([counts(), hub.getShopItemBuyRecord(1)?.buy_count]).toEqual([[2, 0, 0], 4]);
});

test('a draw is free when one is left, its wait is over and the level allows; red dots hear of changes only', () => {
  const hub = UserDataMgr.instance;
  const free = () => [RCTHero, RCTSkin, RCTBuildCard, RCTHeroSpirit].filter((category) => hub.recruitIsFree(category));
  const datas = [
    { category: RCTHero, total_times: 3, used_times: 3 },
    // Only for a time, so never free.
    { category: RCTSkin, total_times: 1 },
    { category: RCTBuildCard, total_times: 1, next_refresh_time: GameCore.serverTimeStamp + 2 },
  ];
  receive('CNotifyRecruitFreeData', { is_update_all: true, datas });
  expect(free()).toEqual([]);
  const heard = hearEvents();
  // The wait of 2 seconds ends on the way; the red dot is raised once and not again in the seconds
  // after.
  pass(5);
  expect([free(), heard.names.splice(0)]).toEqual([[RCTBuildCard], ['NOTIFY_WARNING_4']]);

  const more = [RCTHero, RCTHeroSpirit].map((category) => ({ category, total_times: 3, used_times: 2 }));
  // Without is_update_all the entries are merged: the hero's is replaced and the spirit's is
  // added, which makes four.
  receive('CNotifyRecruitFreeData', { datas: more });
  expect([free(), hub.recruitFreeData.length]).toEqual([[RCTHero, RCTBuildCard, RCTHeroSpirit], 4]);
  expect(heard.names).toEqual(['NOTIFY_WARNING_4', 'NOTIFY_WARNING_5']);
  // Draws are left and no wait is running, but level 7 is too low for any of the three.
  receive('CNotifyUpdateExp', { level: 7 });
  expect(free()).toEqual([]);
});

// The last column holds what is raised in addition when a good runs out; only the gift shop has
// such an event.
test.each([
  [STDailySuperSpecialPrice, 'specialSuperDailyShop', []],
  [STTriggerGift, 'tiggerGiftShop', [['NOTIFY_UPDATE_ACT_BTN', STTriggerGift]]],
] as const)('the stock of shop %i changes for all goods that it holds', (shop_type, field, whenSoldOut) => {
  const changed = ['NOTIFY_UPDATE_PERSON_SHOP', shop_type];
  const heard = hearEvents();
  const restock = (left: Record<number, number>) => {
    receive('CNotifyPersonalShopUpdateShopItemInfo', { shop_type, shop_items: stockOf(left) });
    return heard.calls.splice(0);
  };
  // No shop is held yet, so the stock is ignored and nothing is raised.
  expect(restock({ 1: 0 })).toEqual([]);
  receive('CNotifyPersonalShopUpdate', { shop: { shop_type, shop_items: stockOf({ 1: 5, 2: 5 }) } });
  // The shop does not hold good 3. The change is still told, but its count of 0 does not pass for
  // a sale to the last piece.
  expect(restock({ 3: 0 })).toEqual([changed]);
  expect(restock({ 1: 4, 2: 0 })).toEqual([changed, ...whenSoldOut]);
  expect(Object.values(UserDataMgr.activityData[field]?.shop_items ?? {}).map((good) => good.left_count)).toEqual([
    4, 0,
  ]);
});

test("the guild's shop goes to the guild's store", () => {
  const heard = hearEvents();
  receive('CNotifyPersonalShopUpdate', { shop: { shop_type: STZhanGong, shop_items: stockOf({ 1: 5 }) } });
  receive('CNotifyPersonalShopUpdateShopItemInfo', { shop_type: STZhanGong, shop_items: stockOf({ 1: 4 }) });
  expect(UserDataMgr.guildData.getShopDataItem().get(1)?.left_count).toBe(4);
  // The guild's store raises the event without the shop's type, for the full shop and for the
  // stock alike.
  expect(heard.calls).toEqual([['NOTIFY_UPDATE_PERSON_SHOP'], ['NOTIFY_UPDATE_PERSON_SHOP']]);
});
