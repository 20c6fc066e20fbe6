/*
 * Stores purchase limits, free draws and three kinds of personal shop. A shop arrives whole first,
 * and later messages carry only the stock that is left, which is written into the shop already
 * held. The guild's shop lives in the guild store, which looks after its own updates, while the
 * other two lie in the activity store and are restocked here.
 */
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

type Stock = cmsg.CNotifyPersonalShopUpdateShopItemInfo;

const { STZhanGong, STDailySuperSpecialPrice, STTriggerGift } = gameconf.ShopType;

/** Purchases, free draws, and the shops whose goods are the player's own. */
export const shopRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYSHOPITEMBUYLIMIT]: onNotifyShopBuyLimit,
  [ProtoBufId.CMSG_CNOTIFYSHOPITEMBUYRECORDUPDATE]: onNotifyShopItemBuyRecord,
  [ProtoBufId.CMSG_CNOTIFYRECRUITFREEDATA]: onUpdateRecruitFreedata,
  [ProtoBufId.CMSG_CRESPPERSONALSHOP]: onPersonalShop,
  [ProtoBufId.CMSG_CNOTIFYPERSONALSHOPUPDATE]: onNotifyUpdatePersonShop,
  [ProtoBufId.CMSG_CNOTIFYPERSONALSHOPUPDATESHOPITEMINFO]: onCNotifyPersonalShopUpdateShopItemInfo,
};

function onNotifyShopBuyLimit({ limit_datas }: cmsg.CNotifyShopItemBuyLimit) {
  for (const limit of limit_datas) UserDataMgr.instance.updateShopLimitData(limit);
}

function onNotifyShopItemBuyRecord({ data }: cmsg.CNotifyShopItemBuyRecordUpdate) {
  UserDataMgr.instance.updateShopItemBuyRecord(data);
}

function onUpdateRecruitFreedata(message: cmsg.CNotifyRecruitFreeData) {
  UserDataMgr.instance.updateRecruitFreeData(message);
}

function onPersonalShop(answer: cmsg.CRespPersonalShop) {
  if (!answer.error_code) onNotifyUpdatePersonShop(answer);
}

/**
 * Asks only for the shop field, so that the answer to a request and an unasked notice can share
 * it. A missing shop or one of another type changes nothing.
 */
function onNotifyUpdatePersonShop(message: Pick<cmsg.CNotifyPersonalShopUpdate, 'shop'>) {
  // Copied because restock later writes left_count into the stored goods, and the message must not
  // change with them.
  const shop = structuredClone(message.shop);
  if (shop?.shop_type === STZhanGong) UserDataMgr.guildData.updateShopItems(shop.shop_items);
  if (shop?.shop_type === STDailySuperSpecialPrice) UserDataMgr.activityData.specialSuperDailyShop = shop;
  if (shop?.shop_type === STTriggerGift) UserDataMgr.activityData.tiggerGiftShop = shop;
}

function onCNotifyPersonalShopUpdateShopItemInfo(stock: Stock) {
  const { activityData, guildData } = UserDataMgr;
  if (stock.shop_type === STZhanGong) guildData.updateShopItemByMap(stock.shop_items);
  if (stock.shop_type === STDailySuperSpecialPrice) restock(activityData.specialSuperDailyShop, stock);
  if (stock.shop_type === STTriggerGift) restock(activityData.tiggerGiftShop, stock);
}

/** Takes what is left of the goods that an activity's shop holds. */
function restock(shop: gamedef.PersonalShop | undefined, { shop_type, shop_items }: Stock) {
  // Stock that comes before its shop has nowhere to go and raises no event.
  if (!shop) return;
  // Only goods that the shop holds are kept; the write below would throw on an id it lacks. If it
  // holds 1 and 2, stock for 3 gives an empty list.
  const ids = Object.keys(shop_items)
    .map(Number)
    .filter((id) => id in shop.shop_items);
  for (const id of ids) shop.shop_items[id].left_count = shop_items[id].left_count;
  // Sent even when no id matched, so listeners may be called without a change in stock.
  GameCore.emit(GameCore.NOTIFY_UPDATE_PERSON_SHOP, shop_type);
  // A gift that is sold out may take its button from the lobby.
  if (shop_type === STTriggerGift && ids.some((id) => !shop_items[id].left_count))
    GameCore.emit(GameCore.NOTIFY_UPDATE_ACT_BTN, shop_type);
}
