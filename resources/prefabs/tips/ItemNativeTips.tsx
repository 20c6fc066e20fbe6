/*
 * Builds the item tip: the item with three lines beside it, then a rule, a rich text description
 * and two more lines. The refs in `parts` are made first and handed to the ItemNativeTips
 * component as one set, and the nodes further down fill them. Widths derive from INNER, while the
 * height follows the content through the column layout.
 */
import { Label, Layout, type NodeAttributes, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, ItemView, Rule, Text } from '#kit';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ItemNativeTips } from '#src/ui/tips/itemNativeTips.ts';

/**
 * Width left between the paddings: the root is 372 + 48 = 420 wide, and the column's padding of 24
 * on either side brings that back to 372.
 */
const INNER = 372;

/**
 * `place` is spread after the root's own attributes, so a caller can replace the top left anchor,
 * as ItemInfoWin does to centre the tip. The default of {} allows a call without props.
 */
export default ({ ref: tips, ...place }: NodeAttributes & { ref?: Ref<ItemNativeTips> } = {}) => {
  const parts = {
    sprite: ref(Sprite),
    item: ref(ItemComp),
    itemName: ref(Label),
    typeLabel: ref(Label),
    itemCount: ref(Label),
    descLabel: ref(RichText),
    sourceLabel: ref(Label),
    countdownLabel: ref(Label),
  };
  const line = { width: INNER, box: 'grow', align: 'left', size: 18, addFontSize: 2 } as const;
  const besideItem = { ...line, width: INNER - 112 };
  return (
    <node name="ItemNativeTips" width={INNER + 48} anchorX={0} anchorY={1} {...place}>
      <Sprite ref={parts.sprite} />
      <Layout kind="column" spacing={12} padding={24} align="center" fit="height" />
      <ItemNativeTips ref={tips} {...parts} />
      <node name="head" width={INNER} height={100}>
        <ItemView
          ref={parts.item}
          x={50 - INNER / 2}
          scaleX={0.9}
          scaleY={0.9}
          flags={{ enableBg: false, enableLimit: false, enableNativeTips: false }}
        />
        <node x={56} width={besideItem.width}>
          <Layout kind="column" spacing={4} align="center" fit="height" />
          <Text ref={parts.itemName} {...besideItem} size={24} outline={1.3} />
          <Text ref={parts.typeLabel} {...besideItem} color={colors.soft} />
          <Text ref={parts.itemCount} {...besideItem} color={colors.value} />
        </node>
      </node>
      <Rule width={INNER} />
      <node name="desc">
        <RichText ref={parts.descLabel} size={20} lineHeight={30} maxWidth={INNER} color={colors.text} balanced />
        <LabelSizeChangeComponent isRichText addFontSize={2} />
      </node>
      <Text ref={parts.sourceLabel} {...line} color={colors.quiet} />
      <Text ref={parts.countdownLabel} {...line} color={colors.gain} />
    </node>
  );
};
