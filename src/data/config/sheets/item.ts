import { type Row, sheet } from './sheet.ts';

export const ItemConf = sheet({
  Id: 'key',
  Name: 't',
  Desc: 't?',
  SourceDesc: 't?',
  ItemType: 'n',
  EffectId: 'n?',
  EffectValues: 'n[]',
  QualityType: 'n',
  IconId: 'n',
  SortIndex: 'n?',
  Tags: 'n[]',
  UseType: 'n?',
  MaxUseCount: 'n?',
  ExpireType: 'n?',
  IsExperience: '1?',
  SellReturnItems: 'pack[]',
  ShowItems: 'pack[]',
  // As many as `ShowItems`; a range such as "10-50" is possible.
  ItemRandomCount: 't[]',
  TargetShopItemId: 'n?',
  OGEItemType: 'n?',
  OGExpelShopDiscountParam: { DiscountType: 'n', DisableRefresh: 'f?' },
  // Read by the game server only.
  ValidTime: 'n?',
});
export type ItemConf = Row<typeof ItemConf>;

/** What the types of items are called. */
export const Dubbing = sheet({ typeValue: 'key', desc: 't' });
export type Dubbing = Row<typeof Dubbing>;
