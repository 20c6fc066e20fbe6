import { asset, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { EmptyMark } from '#src/ui/lists/emptyMark.ts';

/** Stands in the middle of a list that has nothing to show. */
export default () => (
  <node name="noFlag" width={320} height={170}>
    <EmptyMark />
    <node y={26} width={110} height={110} opacity={150}>
      <Sprite picture={asset('picture', 'kit/empty')} />
    </node>
    <Text y={-42} anchorY={1} size={24} lineHeight={36} align="center" color={colors.quiet} addFontSize={2} />
  </node>
);
