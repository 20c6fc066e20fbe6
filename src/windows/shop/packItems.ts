import type { Node } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';

/** An item of a pack, with its tooltip. */
export function createPackItem(pack: ItemPack): Node | undefined {
  const view = ViewUtil.createItem()?.component(ItemComp);
  if (view) showPackItem(view, pack);
  return view?.node;
}

function showPackItem(view: ItemComp, { Id, Count }: ItemPack) {
  view.enableTips = true;
  view.item = { item_id: Id, count: Count };
}

/** Fills the slots of a row; those that the pack leaves empty are hidden. */
export function fillSlots(slots: readonly ItemComp[], packs: readonly ItemPack[]) {
  for (const [i, slot] of slots.entries()) {
    slot.node.active = i < packs.length;
    if (packs[i]) showPackItem(slot, packs[i]);
  }
}
