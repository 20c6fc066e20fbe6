/*
 * Lays out a titled block: a bar with its title, and rich text hanging below it.
 */
import { asset, Label, Node, RichText, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { AttriLabel } from '#src/ui/heroes/attriLabel.ts';

export default () => {
  const parts = { bg: ref(Node), titleLabel: ref(Label), contentLabel: ref(RichText) };
  // All three boxes are pinned at their top left corner and share one width. The root is 44 high
  // and the bar 38, so the content at y -44 starts 6 below the bar; the title at -19 is the bar's
  // middle.
  const fromCorner = { anchorX: 0, anchorY: 1, width: 438 };
  return (
    <node name="attrilabel" {...fromCorner} height={44}>
      <AttriLabel {...parts} />
      <node ref={parts.bg} {...fromCorner} height={38}>
        <Sprite picture={asset('picture', 'kit/row')} />
      </node>
      <Text ref={parts.titleLabel} x={16} y={-19} anchorX={0} size={22} color={0xe0bf84} addFontSize={2} />
      <node name="content" {...fromCorner} y={-44}>
        <RichText ref={parts.contentLabel} size={20} lineHeight={30} maxWidth={438} color={colors.text} />
        <LabelSizeChangeComponent isRichText addFontSize={2} />
      </node>
    </node>
  );
};
