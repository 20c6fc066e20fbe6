import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { ItemComp } from './itemComp.ts';

type Flags = Partial<Pick<ItemComp, 'enableTips' | 'enableNativeTips' | 'enableName' | 'enableBuy' | 'addDetailType'>>;

/** The view of an item that is given, asked for or sold, with its tooltip unless the flags say otherwise. */
export function createPackItem(pack: ItemPack, flags?: Flags): ItemComp | undefined {
  const view = ViewUtil.createItem()?.component(ItemComp);
  if (view) showPackItem(view, pack, flags);
  return view;
}

/** The same for several, all in one size. */
export const createPackItems = (packs: readonly ItemPack[], scale = 1, flags?: Flags): ItemComp[] =>
  packs.flatMap((pack) => {
    const view = createPackItem(pack, flags);
    view?.node.setScale(scale);
    return view ?? [];
  });

function showPackItem(view: ItemComp, { Id, Count }: ItemPack, flags?: Flags) {
  Object.assign(view, { enableTips: true }, flags);
  view.item = { item_id: Id, count: Count };
}

/** Fills the slots of a row; those that the pack leaves empty are hidden. */
export function fillSlots(slots: readonly ItemComp[], packs: readonly ItemPack[]) {
  for (const [i, slot] of slots.entries()) {
    slot.node.active = i < packs.length;
    if (packs[i]) showPackItem(slot, packs[i]);
  }
}
