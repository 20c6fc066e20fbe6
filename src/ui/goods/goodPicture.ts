import { assets } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

/** Whose icon all goods without one of their own show. */
const COMMON_GOOD = 1;

/** Shows a good as the first thing that it gives. */
export function showGoodPicture(image: RuntimeImg, good: ShopItem) {
  if (ShopDataMgr.isItemIcon(good)) image.load(ItemDataMgr.getItemIconRes(good.ItemPack?.[0]?.Id ?? 0));
  else image.spriteFrame = assets.get(ShopDataMgr.getShopIconRes(COMMON_GOOD), 'picture');
}
