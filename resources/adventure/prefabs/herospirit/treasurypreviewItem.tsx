/*
 * Lays out one preview row of the treasury, with a time at the left and a row of items at the
 * right, both filled by TreasuryPreviewItemComp.
 */
import { asset, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { TreasuryPreviewItemComp } from '#src/windows/adventure/spiritwork/treasuryPreviewItemComp.ts';

export default () => {
  const parts = { timeLabel: ref(Label), itemContainer: ref(Node) };
  // The container is anchored at its right edge, so added items push it leftwards, towards the
  // time. Scaled by 0.84, its height of 118 becomes about 99 and fits the row's 124.
  return (
    <node name="treasurypreviewItem" width={470} height={124}>
      <Sprite picture={asset('picture', 'kit/row')} />
      <TreasuryPreviewItemComp {...parts} />
      <Text ref={parts.timeLabel} anchorX={0} x={-205} size={24} color={colors.soft} />
      <node ref={parts.itemContainer} anchorX={1} x={210} height={118} scaleX={0.84} scaleY={0.84}>
        <Layout kind="row" spacing={10} fit="width" />
      </node>
    </node>
  );
};
