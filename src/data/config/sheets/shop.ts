import { type Row, sheet } from './sheet.ts';

export const ShopItemConf = sheet({
  Id: 'key',
  Name: 't',
  Desc: 't?',
  SortIndex: 'n?',
  ShopType: 'n',
  ItemPack: 'pack[]',
  HidenItemId: 'n[]',
  ShopBuyPriceType: 'n',
  CurrencyType: 'n?',
  RequireItemId: 'n?',
  Price: 'n',
  SpecialPrice: 'n?',
  SpecialPriceStartTime: 'date?',
  SpecialPriceEndTime: 'date?',
  SellStartTime: 'date?',
  SellEndTime: 'date?',
  ShowStartTime: 'date?',
  SeckillTotalCount: 'n?',
  MaxBuyCount: 'n?',
  BuyLimitType: 'n?',
  BuyLimitCount: 'n?',
  MinBattlePassLevelReq: 'n?',
  BattlePassAdvanceReq: 'f?',
  MinLevelReq: 'n?',
  FirstBuyPresented: 'pack[]',
  ItemBonusMulti: { Multi: 'n', Prob: 'n' },
  IsItemIcon: 'f?',
  ClientTags: 'n[]',
  // Read by the game server only.
  BuyLimitParam: 'n?',
});
export type ShopItemConf = Row<typeof ShopItemConf>;

/** The shops whose goods a player can have changed. */
export const PersonalShopConf = sheet({
  ShopType: 'key',
  RefreshItemReq: 'pack[]',
  // Read by the game server only.
  OpenActiveRefresh: 'f?',
});
export type PersonalShopConf = Row<typeof PersonalShopConf>;
