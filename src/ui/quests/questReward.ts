import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { ItemComp } from '../items/itemComp.ts';
import { createPackItem } from '../items/packItems.ts';
import type { QuestRowState } from './questRules.ts';

/** A thing that a quest brings. Once the quest can be claimed, a tap on the thing reaches what claims, and nothing else. */
export function createReward(pack: ItemPack, state: QuestRowState, enableTips = true): ItemComp | undefined {
  const view = createPackItem(pack, { enableTips, enableNativeTips: enableTips && state !== 'complete' });
  if (view) view.isRewarded = state === 'rewarded';
  return view;
}
