/*
 * Builds a list row with an item at the left and its name and description beside it, which
 * `ChestPreviewItem` reaches by refs.
 */
import { Label, ref } from '#engine';
import { colors, ItemView, ListRow, Text } from '#kit';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ChestPreviewItem } from '#src/windows/reward/chestPreviewItem.ts';

export default () => {
  const parts = { item: ref(ItemComp), itemName: ref(Label), desc: ref(Label) };
  // The height of 62 has room for two lines of 28. `as const` keeps words such as 'wrap' as
  // literal types, which `Text` asks for.
  const paragraph = { width: 560, height: 62, box: 'wrap', align: 'left', valign: 'top', lineHeight: 28 } as const;
  return (
    <ListRow name="chestPreviewItem" width={736} height={134}>
      <ChestPreviewItem {...parts} />
      <ItemView ref={parts.item} x={-296} />
      <Text ref={parts.itemName} x={-216} y={36} anchorX={0} size={24} color={colors.title} />
      <Text
        ref={parts.desc}
        x={-216}
        y={-20}
        anchorX={0}
        {...paragraph}
        size={19}
        color={colors.soft}
        addFontSize={2}
      />
    </ListRow>
  );
};
