/*
 * Looks up items by id, by type, and by the thing they stand for, and derives their icons,
 * descriptions and tags. The item table must be loaded before init, which fills the maps that
 * nearly everything here reads. A thing is found by its type and effect id packed into one number;
 * among the items under it, the permanent one is told from timed variants by its missing
 * ExpireType. Unknown ids mostly fall back to 0 or undefined rather than failing.
 */
import { gameconf } from '#proto';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, indexBy } from './maps.ts';
import type { ItemConf } from './sheets/item.ts';
import type { ItemPack } from './sheets/sheet.ts';

const { ItemType, ItemTagType } = gameconf;

/**
 * Types whose pictures are filed under a folder of their own; any other type uses the item's icon.
 */
const FOLDERS: Record<number, string> = {
  [ItemType.ITTitle]: 'title',
  [ItemType.ITMeme]: 'emoji',
  [ItemType.ITAvatarHead]: 'avatar',
  [ItemType.ITAvatarBorder]: 'avatar',
  [ItemType.ITGameBorder]: 'gameborder',
};
/** What they look like can be seen without a tag. */
const PREVIEWED: readonly number[] = [ItemType.ITCardBuild, ItemType.ITCardHero, ItemType.ITSkinHero, ItemType.ITTitle];

/** Everything that can be owned, gained or spent. */
export class ItemDataMgr {
  static readonly ConfName = 'item';
  /**
   * Must stay greater than the highest item type, or two pairs of effect and type could share a
   * key.
   */
  static readonly KEY_STRIDE = 10000;
  static readonly VIP_EXP = 10013;
  static readonly GODSTOKENFREE = 10061;

  private static itemMap = new Map<number, ItemConf>();
  /** A permanent item and its timed variants stand for the same thing. */
  private static effectItemIdsMap = new Map<number, number[]>();
  private static itemIdsByType = new Map<number, number[]>();
  private static itemDubbingType = new Map<number, string>();

  static init() {
    const items = ItemDataMgr.GetConfData();
    ItemDataMgr.itemMap = indexBy(items, 'Id');
    ItemDataMgr.effectItemIdsMap = new Map();
    ItemDataMgr.itemIdsByType = new Map();
    // ItemType here is the row's own field and hides the enum of the same name inside the loop.
    // Items without an EffectId count as effect 0 and are grouped by type alone.
    for (const { Id, EffectId = 0, ItemType } of items) {
      // Effect 7 of type 12 becomes 7 × 10000 + 12 = 70012; getitemIdsByTypeandEffect must build
      // its key in the same way.
      addTo(ItemDataMgr.effectItemIdsMap, EffectId * ItemDataMgr.KEY_STRIDE + ItemType, Id);
      addTo(ItemDataMgr.itemIdsByType, ItemType, Id);
    }
    ItemDataMgr.itemDubbingType = new Map(JsonUtil.rows('item', 'Dubbing').map((row) => [row.typeValue, row.desc]));
  }

  static getItemDataById(id: number): ItemConf | undefined {
    return ItemDataMgr.itemMap.get(id);
  }
  static GetConfData(): ItemConf[] {
    return JsonUtil.rows('item', 'ItemConf');
  }
  /** The hero, skin, card or other thing that an item stands for, else 0. */
  static getItemEffectId(id: number): number {
    return ItemDataMgr.getItemDataById(id)?.EffectId ?? 0;
  }

  static getItemIdsByType(type: number): number[] | undefined {
    return ItemDataMgr.itemIdsByType.get(type);
  }
  static get headItemIds(): number[] | undefined {
    return ItemDataMgr.getItemIdsByType(ItemType.ITAvatarHead);
  }
  static get borderItemIds(): number[] | undefined {
    return ItemDataMgr.getItemIdsByType(ItemType.ITAvatarBorder);
  }
  static get gameBorderItemIds(): number[] | undefined {
    return ItemDataMgr.getItemIdsByType(ItemType.ITGameBorder);
  }
  static get chatBubbleItemIds(): number[] | undefined {
    return ItemDataMgr.getItemIdsByType(ItemType.ITChatBubble);
  }

  static getitemIdsByTypeandEffect(type: number, effectId: number): number[] | undefined {
    // Undefined if no item of that type stands for the thing.
    return ItemDataMgr.effectItemIdsMap.get(effectId * ItemDataMgr.KEY_STRIDE + type);
  }
  /** The first permanent item that stands for a thing, else 0. */
  static getItemForverByTypeAndEffectConfig(type: number, effectId: number): number {
    // Goes through the ids in the order in which init added them, so the sheet's order decides
    // between several permanent items.
    return ItemDataMgr.getitemIdsByTypeandEffect(type, effectId)?.find(ItemDataMgr.isForeverItem) ?? 0;
  }
  static getItemForverByTypeAndEffect(type: number, effectId: number): ItemConf | undefined {
    // If there is no permanent item the id is 0, and the result is undefined unless the table has
    // an item 0.
    return ItemDataMgr.getItemDataById(ItemDataMgr.getItemForverByTypeAndEffectConfig(type, effectId));
  }
  /**
   * An item that the table doesn't know counts as permanent too. Named through the class, since
   * find calls it as a bare function.
   */
  static isForeverItem(id: number): boolean {
    return !ItemDataMgr.getItemDataById(id)?.ExpireType;
  }

  static getItemSortIndex(id: number): number {
    return ItemDataMgr.getItemDataById(id)?.SortIndex ?? 0;
  }
  /**
   * Turns a pack from the tables into the field names item_id and count.
   */
  static createItemData(pack: ItemPack): { item_id: number; count: number } {
    return { item_id: pack.Id, count: pack.Count };
  }
  static getItemIconRes(id: number): string {
    return `item/${ItemDataMgr.getItemDataById(id)?.IconId ?? 0}`;
  }
  static getResPathByItemType(id: number, type: number): string {
    const folder = FOLDERS[type];
    // The folder path uses the id as given, not the item's IconId: an emoji with id 5 is
    // "emoji/5".
    return folder ? `${folder}/${id}` : ItemDataMgr.getItemIconRes(id);
  }
  /** What is asked for, such as "金币*100". */
  static getItemReqDesc(packs: readonly ItemPack[]): string {
    // Several packs follow one another without a separator, and an unknown item leaves its name
    // empty, as in "*100".
    return packs.map(({ Id, Count }) => `${ItemDataMgr.getItemDataById(Id)?.Name ?? ''}*${Count}`).join('');
  }
  static getShowItemType(type: number): string | undefined {
    return ItemDataMgr.itemDubbingType.get(type);
  }

  /** True for an item that the table doesn't know. */
  static hasTag(id: number, tag: number): boolean {
    const item = ItemDataMgr.getItemDataById(id);
    // An unknown item passes for any tag, so itemIsHidden is true for it; a known item without
    // Tags has none.
    return !item || (item.Tags?.includes(tag) ?? false);
  }
  static itemIsHidden(id: number): boolean {
    return ItemDataMgr.hasTag(id, ItemTagType.ItemTagTypeClientHidden);
  }
  static itemIsFuncHidden(id: number): boolean {
    return ItemDataMgr.hasTag(id, ItemTagType.ItemTagTypeClientFuncHide);
  }
  static itemIsChooseHero(id: number): boolean {
    return ItemDataMgr.hasTag(id, ItemTagType.ItemTagTypeOGExpelSelectHero);
  }
  static itemIsPreview(id: number): boolean {
    const type = ItemDataMgr.getItemDataById(id)?.ItemType ?? 0;
    // Either the tag or one of the listed types is enough. An unknown item already passes through
    // hasTag, whatever its type.
    return ItemDataMgr.hasTag(id, ItemTagType.ItemTagTypeClientPreview) || PREVIEWED.includes(type);
  }
}
