/*
 * Checks items and shop goods against each other and against the things they give, and yields a
 * line for each breach. The item rules go both ways: from what can be owned to the item that gives
 * it, then from each item to its own columns. The shop rules begin with each good by itself and
 * then follow the links that lead to goods from items and from level quests. Both exported
 * generators stop at once if their main sheet is empty, since otherwise nearly everything would be
 * reported as missing.
 */
import { gameconf } from '#proto';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import type { ShopItemConf } from '../sheets/shop.ts';
import { idsOf, type Rows } from './rows.ts';

const { HeroSkinQualityType, ItemType, QuestConditionType, QuestType, ShopBuyPriceType, ShopType } = gameconf;

/** Everything that a player can own, by the type of the item that gives it. */
function ownedThings(rows: Rows): [type: number, ids: Iterable<number>][] {
  // Heroes hidden in the book need no item, and neither do original skins.
  const heroes = rows('heroes', 'HeroCardConf').filter((hero) => !hero.HideInBook);
  const skins = rows('hero_skin', 'HeroSkinConf').filter((skin) => skin.Quality !== HeroSkinQualityType.HSQTOriginal);
  return [
    [ItemType.ITCardHero, idsOf(heroes, 'Id')],
    [ItemType.ITSkinHero, idsOf(skins, 'Id')],
    [ItemType.ITCardBuild, idsOf(rows('cards', 'BuildCardConf'), 'Id')],
    [ItemType.ITHeroSpirit, idsOf(rows('herospirit', 'HeroSpiritConf'), 'Id')],
    [ItemType.ITTitle, idsOf(rows('user', 'TitleConf'), 'Id')],
    [ItemType.ITGuildEmblem, idsOf(rows('guild', 'GuildEmblems'), 'Id')],
    [ItemType.ITGuildFlag, idsOf(rows('guild', 'GuildFlags'), 'Id')],
  ];
}
/** Looks that stand for themselves: their item's id is also its effect. */
const SELF_STANDING: readonly number[] = [
  ItemType.ITChatBubble,
  ItemType.ITGameBorder,
  ItemType.ITAvatarBorder,
  ItemType.ITTitle,
];

/** What items must keep to. */
export function* itemProblems(rows: Rows): Generator<string> {
  const items = rows('item', 'ItemConf');
  if (!items.length) return;
  // Items that expire may repeat what a permanent one gives, so they stay out of the count.
  const permanent = items.filter((item) => !item.ExpireType);
  for (const [type, ids] of ownedThings(rows))
    for (const id of ids) {
      // Exactly one is asked for: 0 means that nothing gives the thing, 2 that it is ambiguous
      // which item stands for it.
      const count = permanent.filter((item) => item.ItemType === type && item.EffectId === id).length;
      if (count !== 1) yield `item ItemConf: ${count} permanent items of type ${type} stand for ${id}, not 1`;
    }

  const namedTypes = idsOf(rows('item', 'Dubbing'), 'typeValue');
  const heads = idsOf(
    items.filter((item) => item.ItemType === ItemType.ITAvatarHead),
    'EffectId',
  );
  for (const item of items) {
    const where = `item ItemConf ${item.Id}`;
    if (item.QualityType < 1 || item.QualityType > 4) yield `${where}: there is no QualityType ${item.QualityType}`;
    if (!namedTypes.has(item.ItemType)) yield `${where}: item Dubbing has no name for type ${item.ItemType}`;
    // Both are given or neither is; 0 counts as not given.
    if (!!item.UseType !== !!item.MaxUseCount) yield `${where}: UseType and MaxUseCount go together`;
    const opens = item.ItemType === ItemType.ITGift || item.ItemType === ItemType.ITChest;
    // The two lists belong together by position, so a gift or chest needs both, not empty and
    // equally long.
    if (opens && (!item.ShowItems?.length || item.ShowItems.length !== item.ItemRandomCount?.length))
      yield `${where}: ShowItems and ItemRandomCount are of equal length`;
    // Heads and borders share one range of EffectIds, so none may occur in both.
    if (item.ItemType === ItemType.ITAvatarBorder && heads.has(item.EffectId))
      yield `${where}: a head has the same EffectId as this border`;
    // Only permanent looks are held to this; one that expires may have the EffectId of another
    // item.
    if (!item.ExpireType && SELF_STANDING.includes(item.ItemType))
      if (item.EffectId !== item.Id) yield `${where}: EffectId is not its own id`;
  }
}

/** Price and periods of one good. */
function* problemsOf(good: ShopItemConf): Generator<string> {
  // The complaints name no good; shopProblems puts the sheet and id before them.
  if (!good.ItemPack?.length) yield 'it gives nothing';
  const { SBPTCurrency, SBPTItem } = ShopBuyPriceType;
  if (good.ShopBuyPriceType === SBPTCurrency && !good.CurrencyType) yield 'CurrencyType is missing';
  if (good.ShopBuyPriceType === SBPTItem && !good.RequireItemId) yield 'RequireItemId is missing';
  // Compared with undefined, so a special price of 0 is checked as well. With a Price of 100, 100
  // is reported and 99 passes.
  if (good.SpecialPrice !== undefined) {
    if (good.SpecialPrice >= good.Price) yield 'SpecialPrice is not below Price';
    if (!good.SpecialPriceStartTime) yield 'the special price has no period';
  }
  const { STSpecialPrice, STSeckill, STDailySuperSpecialPrice, STTriggerGift } = ShopType;
  const special: number[] = [STSpecialPrice, STSeckill, STDailySuperSpecialPrice, STTriggerGift];
  // The reverse of the rule above: these kinds of shop can't do without a special price.
  if (special.includes(good.ShopType) && good.SpecialPrice === undefined) yield 'SpecialPrice is missing';
  if (good.ShopType === STSeckill && !(good.SellStartTime && good.ShowStartTime && good.SeckillTotalCount))
    yield 'a flash sale has three times and SeckillTotalCount';
}

/** What the goods of the shops must keep to. */
export function* shopProblems(rows: Rows): Generator<string> {
  const goods = new Map(rows('shop', 'ShopItemConf').map((good) => [good.Id, good]));
  if (!goods.size) return;
  for (const good of goods.values())
    for (const problem of problemsOf(good)) yield `shop ShopItemConf ${good.Id}: ${problem}`;

  for (const { Id, TargetShopItemId } of rows('item', 'ItemConf')) {
    // An item without a target is looked up as 0. If no good is found, there is no quick buy to
    // check.
    const good = goods.get(TargetShopItemId ?? 0);
    if (!good) continue;
    const where = `shop ShopItemConf ${good.Id}`;
    // The link must hold in both directions: the good that an item points to has to contain that
    // item.
    if (!good.ItemPack?.some((pack) => pack.Id === Id)) yield `${where}: it doesn't give the item ${Id}`;
    if (good.ShopBuyPriceType !== ShopBuyPriceType.SBPTCurrency || good.MaxBuyCount !== 99)
      yield `${where}: a quick buy has price type 1 and MaxBuyCount 99`;
  }

  // Only quests of this type have gifts for their levels; conditions of other quests are skipped
  // below.
  const levelQuests = idsOf(
    rows('quest', 'QuestConf').filter((quest) => quest.QuestType === QuestType.QTExpLevel),
    'QuestId',
  );
  for (const { QuestId, ConditionType, Count } of rows('quest', 'QuestConditionConf')) {
    if (!levelQuests.has(QuestId) || ConditionType !== QuestConditionType.QCTReachLevel) continue;
    // Example: a condition with Count 10 needs exactly one good that has MinLevelReq 10 and the
    // tag for levels. None and two are both reported.
    const gifts = [...goods.values()].filter(
      (good) => good.MinLevelReq === Count && good.ClientTags?.includes(ShopTagType.levels),
    );
    if (gifts.length !== 1) yield `shop ShopItemConf: ${gifts.length} gifts for level ${Count} of quest ${QuestId}`;
  }
}
