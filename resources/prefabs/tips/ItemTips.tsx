/*
 * Builds a small item tip: a head row with the item and its name, then a description and a
 * countdown line. TipPanel supplies the surrounding panel, and the ItemTips component receives the
 * refs through which it reaches the four parts it fills.
 */
import { Label, Layout, RichText, ref } from '#engine';
import { colors, ItemView, Text, TipPanel, TipText } from '#kit';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ItemTips } from '#src/ui/tips/itemTips.ts';

export default () => {
  const parts = { item: ref(ItemComp), itemName: ref(Label), descLabel: ref(RichText), countdownLabel: ref(Label) };
  // The item is drawn at 0.75 of its size, and `countScale` makes the row reckon with that reduced
  // width when it places the name.
  return (
    <TipPanel name="ItemTips">
      <ItemTips {...parts} />
      <node name="head" height={96}>
        <Layout kind="row" spacing={16} align="center" fit="width" countScale />
        <ItemView
          ref={parts.item}
          scaleX={0.75}
          scaleY={0.75}
          flags={{ enableLimit: false, enableNativeTips: false }}
        />
        <Text ref={parts.itemName} size={24} outline={1.3} addFontSize={2} />
      </node>
      <TipText ref={parts.descLabel} maxWidth={320} />
      <Text ref={parts.countdownLabel} size={18} color={colors.gain} addFontSize={2} />
    </TipPanel>
  );
};
