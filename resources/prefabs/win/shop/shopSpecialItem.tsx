/*
 * Builds one pack of the specials: a title and value ribbon on top, a band with up to four items
 * across the middle, the limit and the buy button below. ShopSpecialItem receives refs to these
 * parts and handles the press on the button through buyShopItem.
 */
import { call, Label, Layout, Node, RichText, ref } from '#engine';
import { colors, FixedPicture, ItemView, PraiseRibbon, PrimaryButton, Text, Ware } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ShopSpecialItem } from '#src/windows/shop/shopSpecialItem.ts';

/**
 * Also the cell size of the two-column list in the shop window; a wider pack needs a check there
 * that two still fit side by side.
 */
export const PACK_SIZE = { width: 624, height: 352 };

export default () => {
  const item = ref(ShopSpecialItem);
  // The row's layout is handed over together with its four slots.
  const parts = {
    itemName: ref(Label),
    slots: [ref(ItemComp), ref(ItemComp), ref(ItemComp), ref(ItemComp)],
    row: ref(Layout),
    valueNode: ref(Node),
    valueLabel: ref(Label),
    buyLimitLabel: ref(RichText),
    buyBtn: ref(CommonBtn),
  };
  return (
    <Ware name="shopSpecialItem" {...PACK_SIZE} look="pack">
      <ShopSpecialItem ref={item} {...parts} />
      <Text ref={parts.itemName} x={-276} anchorX={0} y={134} size={30} color={colors.title} outline={1.5} />
      <PraiseRibbon ref={parts.valueNode} x={206} y={136} label={parts.valueLabel} />
      <FixedPicture y={24} width={616} height={146} path="kit/band" />
      <node y={24} height={118}>
        <Layout ref={parts.row} kind="row" fit="width" />
        {parts.slots.map((slot) => (
          <ItemView ref={slot} />
        ))}
      </node>
      <FixedPicture x={-206} y={-114} width={140} height={42} path="kit/shop/paper">
        <node>
          <RichText ref={parts.buyLimitLabel} size={24} />
        </node>
      </FixedPicture>
      <PrimaryButton ref={parts.buyBtn} name="buy" x={176} y={-114} label="" onClick={call(item, 'buyShopItem')} />
    </Ware>
  );
};
