/*
 * Lays out one pair of a duel: a plate with one name at the upper left and one at the lower right.
 * `DuelGroup` gets both labels and the plate.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { DuelGroup } from '#src/battle/views/duel/duelGroup.ts';

/**
 * Shared by the root and the plate, which therefore reaches 11 above the root and 2 to its right.
 */
const SIZE = { width: 232, height: 272 };

/** Each name stands at its card's free edge. */
export default () => {
  const parts = { winName: ref(Label), loseName: ref(Label), plate: ref(Node) };
  return (
    <node name="duelGroup" {...SIZE}>
      <DuelGroup {...parts} />
      <node ref={parts.plate} name="plate" x={2} y={11} {...SIZE}>
        <Sprite picture={asset('picture', 'battle/ui/round_bg')} />
        <Text ref={parts.loseName} name="loseName" x={-94} y={111} anchorX={0} size={22} outline={2} />
        <Text ref={parts.winName} name="winName" x={94} y={-111} anchorX={1} size={22} outline={2} />
      </node>
    </node>
  );
};
