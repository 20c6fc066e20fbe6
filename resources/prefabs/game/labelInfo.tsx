/*
 * Shows a line of rich text on a band that is as wide as the text needs. LabelInfo reaches the
 * text through a ref.
 */
import { asset, Layout, RichText, ref, Sprite } from '#engine';
import { colors } from '#kit';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { LabelInfo } from '#src/ui/feedback/labelInfo.ts';

export default () => {
  const text = ref(RichText);
  // The row adds 48 on either side, so a text 200 wide gives a band of 296. The text has its own
  // node because the band's node already carries the picture and the layout.
  return (
    <node name="labelInfo" height={60}>
      <LabelInfo richText={text} />
      <node name="band" height={56}>
        <Sprite picture={asset('picture', 'kit/band')} />
        <Layout kind="row" padding={{ left: 48, right: 48 }} align="center" fit="width" countScale />
        <node>
          <RichText ref={text} size={24} lineHeight={28} color={colors.title} align="center" pictures="lobby/ui" />
          <LabelSizeChangeComponent isRichText addFontSize={4} />
        </node>
      </node>
    </node>
  );
};
