/*
 * Lays out a note saying which figure the player has: an icon, a title picture and the seat on one
 * line, with a rich text below. The figure component fills these through refs, and the caller's
 * node attributes go to the outer node.
 */
import { type Attributes, asset, Label, type NodeAttributes, RichText, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { MyFigureComp } from '#src/windows/battlewin/pick/myFigureComp.ts';

/**
 * Limits component attributes to the ref; the parts are wired inside and cannot be replaced by a
 * caller.
 */
type Props = NodeAttributes & Pick<Attributes<MyFigureComp>, 'ref'>;

const WIDTH = 640;
/**
 * Works out to 28 - 320 = -292, a margin of 28 from the left edge. The seat text ends at -LEFT,
 * 292, so the right margin is equal, and the text's maxWidth of 640 - 56 = 584 fills the space
 * between.
 */
const LEFT = 28 - WIDTH / 2;

/** Hangs down from its place; `updateView` gives it its height. */
export default ({ ref: view, ...place }: Props = {}) => {
  // With anchorY 1 on the outer node, y counts down from the top edge, so these parts keep their
  // place when the height changes.
  const parts = { title: ref(Sprite), icon: ref(Sprite), seatLabel: ref(Label), desc: ref(RichText) };
  return (
    <node name="myFigureView" width={WIDTH} height={180} anchorY={1} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <MyFigureComp ref={view} {...parts} />
      <node x={LEFT + 28} y={-46} width={56} height={56}>
        <Sprite ref={parts.icon} />
      </node>
      <Text x={LEFT + 72} y={-46} anchorX={0} text={words_ch.zszb_you_are} size={26} color={colors.soft} />
      <node x={LEFT + 232} y={-46} width={192} height={56}>
        <Sprite ref={parts.title} />
      </node>
      <Text ref={parts.seatLabel} x={-LEFT} y={-46} anchorX={1} size={28} color={colors.title} />
      <node x={LEFT} y={-84} anchorX={0} anchorY={1}>
        <RichText ref={parts.desc} size={24} lineHeight={33} maxWidth={WIDTH - 56} color={colors.text} />
      </node>
    </node>
  );
};
