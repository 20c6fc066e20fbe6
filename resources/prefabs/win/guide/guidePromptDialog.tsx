/*
 * Builds a hint bubble with a rich text, a line to go on and an arrow, to be placed inside the
 * hint layer. GuidePromptDialog gets the refs of these three, and the caller's ref leads to that
 * component.
 */
import { asset, Label, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { colors, Text } from '#kit';
import { GuidePromptDialog } from '#src/ui/guide/guidePromptDialog.ts';
import Arrow from '../../../resruntime/animate/UI/ydts/jiantou.tsx';

/** The bubble of a hint, with an arrow at what it explains. */
export default ({ ref: dialog }: { ref?: Ref<GuidePromptDialog> } = {}) => {
  const parts = { body: ref(RichText), btnLabel: ref(Label), arrow: ref(Node) };
  // The origin is the upper left corner. The text starts at 28 and is at most 424 wide, which
  // leaves 28 on the right of 480. The arrow's turn and scale sit on an inner node, apart from
  // what is set on the node in the ref.
  return (
    <node name="guidePromptDialog" width={480} height={150} anchorX={0} anchorY={1}>
      <GuidePromptDialog ref={dialog} {...parts} />
      <node>
        <Widget left={-16} right={-16} top={-16} bottom={-16} />
        <Sprite picture={asset('picture', 'kit/panel')} />
      </node>
      <node name="body" x={28} y={-20} anchorX={0} anchorY={1}>
        <RichText
          ref={parts.body}
          size={26}
          lineHeight={38}
          maxWidth={424}
          align="left"
          color={colors.title}
          pictures="battle/hero"
        />
      </node>
      <Text ref={parts.btnLabel} name="goOn" size={26} color={colors.gain} />
      <node ref={parts.arrow} name="arrow">
        <node angle={180} scaleX={0.7} scaleY={0.7}>
          <Arrow />
        </node>
      </node>
    </node>
  );
};
