/*
 * Builds one line of rich text with a star picture before it and a "new" mark at its right end,
 * all three handed to VipUpgradeItem.
 */
import { Node, RichText, ref } from '#engine';
import { colors, FixedPicture } from '#kit';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { RichtextComp } from '#src/ui/display/richtextComp.ts';
import { VipUpgradeItem } from '#src/windows/recharge/vipUpgradeItem.ts';

export default () => {
  // `star` and `newIcon` start inactive, so the line shows text alone until they are switched on.
  // The text stays at -150 either way, as no layout moves it.
  const parts = { text: ref(RichText), newIcon: ref(Node), star: ref(Node) };
  return (
    <node name="vipUpgradeItem" width={376} height={44}>
      <VipUpgradeItem {...parts} />
      <FixedPicture ref={parts.star} path="base/item/vip_icon" x={-172} width={26} height={26} active={false} />
      <node x={-150} anchorX={0}>
        <RichText ref={parts.text} size={20} lineHeight={30} maxWidth={300} color={colors.text} />
        <RichtextComp />
        <LabelSizeChangeComponent addFontSize={4} isRichText />
      </node>
      <FixedPicture ref={parts.newIcon} path="base/baseui/icon_new" x={172} width={40} height={20} active={false} />
    </node>
  );
};
