/*
 * Builds the plainest tip, a single rich text in a panel, which CommonTips reaches through its
 * content ref.
 */
import { RichText, ref } from '#engine';
import { colors, TipPanel } from '#kit';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { CommonTips } from '#src/ui/tips/commonTips.ts';

export default () => {
  // LabelSizeChangeComponent must share the node with this RichText and not with the panel.
  const content = ref(RichText);
  return (
    <TipPanel name="CommonTips">
      <CommonTips content={content} />
      <node name="content">
        <RichText ref={content} size={20} lineHeight={30} color={colors.text} pictures="lobby/ui" balanced />
        <LabelSizeChangeComponent isRichText isRun addFontSize={4} />
      </node>
    </TipPanel>
  );
};
