import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import type { QuestRowState } from '#src/ui/quests/questRules.ts';

/** A thing that a quest brings. Once the quest can be claimed, a tap on the thing reaches what claims, and nothing else. */
export function createReward(pack: ItemPack, state: QuestRowState, enableTips = true): ItemComp | undefined {
  const view = ViewUtil.createItem()?.component(ItemComp);
  if (!view) return undefined;
  view.enableTips = enableTips;
  view.enableNativeTips = enableTips && state !== 'complete';
  view.item = ItemDataMgr.createItemData(pack);
  view.isRewarded = state === 'rewarded';
  return view;
}
