/*
 * Builds one score step: a progress bar on the left leading to a chest with its score below.
 * Pressing the chest calls `clickGetReward` on the ActSevenScoreItem, which also holds the refs
 * for icon, score, bar and spine.
 */
import { call, Label, Node, ProgressBar, ref, Skeleton } from '#engine';
import { FixedPicture, Meter, Press, Text } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ActSevenScoreItem } from '#src/windows/activity/actSevenScoreItem.ts';

export default () => {
  const item = ref(ActSevenScoreItem);
  const parts = {
    itemIcon: ref(Node),
    lbScore: ref(Label),
    progress: ref(ProgressBar),
    canGetBgEff: ref(RuntimeSpine),
  };
  // The bar runs from -75 to -9 and the chest's area from -11 to 75, so together they fill the
  // width of 150. Steps set in a row without spacing therefore form one continuous track.
  return (
    <node name="actSevenScoreItem" width={150} height={120}>
      <ActSevenScoreItem ref={item} {...parts} />
      <Meter ref={parts.progress} x={-42} y={6} width={66} height={14} />
      <Press name="chest" x={32} width={86} height={120} onClick={call(item, 'clickGetReward')}>
        <node ref={parts.itemIcon} y={12} scaleX={0.68} scaleY={0.68} />
        <node y={12} scaleX={0.64} scaleY={0.56}>
          <Skeleton />
          <RuntimeSpine ref={parts.canGetBgEff} />
        </node>
        <FixedPicture y={-46} width={70} height={26} path="kit/pill">
          <Text ref={parts.lbScore} size={18} />
        </FixedPicture>
      </Press>
    </node>
  );
};
