/*
 * Turns positional arguments into shop, recruiting, payment and VIP reward requests and hands each
 * to send under its message id. Nothing is checked or stored here, and what send returns goes
 * straight back to the caller.
 */
import { type Fields, type gameconf, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const shopRequests = {
  ReqBuy: (
    shop_id: number,
    count: number,
    price: number,
    price_type: gameconf.ShopBuyPriceType,
    currency_type: gameconf.CurrencyType,
    buy_param = 0,
    require_item_id = 0,
    map_id = 0,
    shop_instance_id = 0,
  ) =>
    send(ProtoBufId.CMSG_CREQBUYSHOPITEM, {
      shop_id,
      count,
      price,
      price_type,
      currency_type,
      buy_param,
      require_item_id,
      map_id,
      shop_instance_id,
    }),
  ReqShopItemSellCount: (shop_item_ids: readonly number[]) =>
    send(ProtoBufId.CMSG_CREQSHOPITEMSELLCOUNT, { shop_item_ids }),
  ReqPersonalShop: (shop_type: gameconf.ShopType) => send(ProtoBufId.CMSG_CREQPERSONALSHOP, { shop_type }),
  ReqPersonalShopRefresh: (shop_type: gameconf.ShopType) =>
    send(ProtoBufId.CMSG_CREQPERSONALSHOPREFRESH, { shop_type }),
  // Without an item pack req_item stays undefined, while a missing guide_step goes out as 0.
  ReqRecruit: (
    id: number,
    category: gameconf.RecruitCategoryType,
    recruit_type: gameconf.RecruitType,
    req_item?: Fields<gameconf.ItemPack>,
    guide_step = 0,
  ) => send(ProtoBufId.CMSG_CREQRECRUIT, { id, category, recruit_type, req_item, guide_step }),
  // shop_instance_id comes before map_id here, the reverse of ReqBuy; both are numbers, so a swap
  // still compiles. total_price is taken as given, not worked out from price and count.
  ReqPayCreateOrder: (
    shop_item_id: number,
    count: number,
    price: number,
    total_price: number,
    pay_channel: number,
    pay_method = 0,
    shop_instance_id = 0,
    map_id = 0,
  ) =>
    send(ProtoBufId.CMSG_CREQPAYCREATEORDER, {
      shop_item_id,
      count,
      price,
      total_price,
      pay_channel,
      pay_method,
      shop_instance_id,
      map_id,
    }),
  ReqGetVipReward: (level: number) => send(ProtoBufId.CMSG_CREQGETVIPREWARD, { level }),
};
