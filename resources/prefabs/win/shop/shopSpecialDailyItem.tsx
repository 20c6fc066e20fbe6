/*
 * Builds one wide row of the daily specials: two item slots with a name and a bonus ribbon on the
 * left, the buy button and its limit text on the right. The refs are made first and handed to
 * ShopSpecialDailyItem, which gets at the drawn nodes through them. A press on the button goes
 * back to that same component as buyShopItem.
 */
import { call, Label, Layout, Node, ref } from '#engine';
import { colors, ItemView, PraiseRibbon, PrimaryButton, Text, Ware } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ShopSpecialDailyItem } from '#src/windows/shop/shopSpecialDailyItem.ts';

/**
 * The shop window takes its list's cell size from here, so row and cell change together.
 */
export const DAILY_SIZE = { width: 836, height: 170 };

export default () => {
  const item = ref(ShopSpecialDailyItem);
  const parts = {
    itemName: ref(Label),
    slots: [ref(ItemComp), ref(ItemComp)],
    bonusNode: ref(Node),
    bonusLabel: ref(Label),
    buyLimitLabel: ref(Label),
    buyBtn: ref(CommonBtn),
    warning: ref(WarningComponent),
  };
  // The content starts at -392, which is 26 inside the left edge at -418, and its anchor of 0 lets
  // it grow to the right.
  return (
    <Ware name="shopSpecialDailyItem" {...DAILY_SIZE}>
      <ShopSpecialDailyItem ref={item} {...parts} />
      <node x={-392} anchorX={0} height={118}>
        <Layout kind="row" spacing={14} align="center" fit="width" />
        {parts.slots.map((slot) => (
          <ItemView ref={slot} />
        ))}
        <node name="words" width={260}>
          <Layout kind="column" spacing={16} align="start" fit="height" />
          <Text ref={parts.itemName} size={28} color={colors.title} />
          <PraiseRibbon ref={parts.bonusNode} label={parts.bonusLabel} />
        </node>
      </node>
      <node x={286} y={-16}>
        <PrimaryButton ref={parts.buyBtn} name="buy" label="" onClick={call(item, 'buyShopItem')} />
        <node>
          <WarningComponent ref={parts.warning} offsetx={80} offsety={25} />
        </node>
      </node>
      <Text ref={parts.buyLimitLabel} x={286} y={42} size={20} color={colors.soft} />
    </Ware>
  );
};
