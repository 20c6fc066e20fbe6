/*
 * Builds the heading row of a friends group, with an arrow, a title and a number at the right.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { colors, FixedPicture, Text } from '#kit';
import { SocialTitleItemPC } from '#src/windows/social/friends/desktop/socialTitleItemPC.ts';

/** Of every row in the list of groups. */
export const GROUP_WIDTH = 336;
const HEIGHT = 46;

export default () => {
  const parts = { lbTitle: ref(Label), num: ref(Label), arrow: ref(Node) };
  // The arrow picture is mirrored inside the referenced node, so turning that node leaves the
  // mirroring intact. The number is anchored at its right end, 336 - 16 = 320, and grows to the
  // left.
  return (
    <node name="socialtitlePC" anchorX={0} width={GROUP_WIDTH} height={HEIGHT}>
      <SocialTitleItemPC {...parts} />
      <FingerReach />
      <Sprite picture={asset('picture', 'kit/topTab')} />
      <node ref={parts.arrow} x={22}>
        <FixedPicture path="kit/back" width={26} height={26} scaleX={-1} />
      </node>
      <Text ref={parts.lbTitle} x={42} anchorX={0} size={22} color={colors.title} />
      <Text ref={parts.num} x={GROUP_WIDTH - 16} anchorX={1} size={20} color={colors.soft} />
    </node>
  );
};
