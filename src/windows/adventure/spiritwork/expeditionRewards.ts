import type { Node } from '#engine';
import { gameconf } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Fills a row with what an expedition brings: first what only a perfect one does. */
export function showExpeditionRewards(row: Node, questId: number) {
  const { PerfectRewards = [], FinishRewards = [] } = HeroSpiritDataMgr.getSpiritQuest(questId) ?? {};
  row.destroyChildren();
  for (const pack of PerfectRewards) addReward(row, pack, true);
  for (const pack of FinishRewards) addReward(row, pack, false);
}

function addReward(row: Node, pack: ItemPack, isPerfect: boolean) {
  const isChest = ItemDataMgr.getItemDataById(pack.Id)?.ItemType === gameconf.ItemType.ITGift;
  // What is in a chest says more than the chest's own information.
  const view = createPackItem(pack, { enableNativeTips: !isChest });
  if (!view) return;
  view.isPerfectExpediton = isPerfect;
  if (isChest) view.node.on('touchEnd', () => void WinMgr.showWin(WinMgr.ChestPreviewWin, WinMgr.None, pack.Id), view);
  row.addChild(view.node);
}
