/*
 * Builds a row with a cup, its name, a condition and a button-like field on the right, filled by
 * ArenaRewardItemComp. It can be built without arguments or placed by arenaRewardWin with a ref, a
 * position and a click.
 */
import { Label, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Press, type PressProps, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ArenaRewardItemComp } from '#src/windows/arena/arenaRewardItemComp.ts';

/**
 * Also sets the size of the list cells in arenaRewardWin.
 */
export const CUP_ROW = { width: 780, height: 118 };

type Props = NodeAttributes & { ref?: Ref<ArenaRewardItemComp>; onClick?: PressProps['onClick'] };

/**
 * The default allows a call without arguments. place is spread last on the outer node, so a
 * caller's size or name wins there, but Press keeps CUP_ROW.
 */
export default ({ ref: item, onClick, ...place }: Props = {}) => {
  const parts = {
    cup: ref(RuntimeImg),
    cupName: ref(Label),
    condition: ref(Label),
    button: ref(Sprite),
    buttonLabel: ref(Label),
  };
  // The field on the right has no click of its own; the press belongs to the whole row.
  return (
    <node name="arenaRewardItem" {...CUP_ROW} {...place}>
      <ArenaRewardItemComp ref={item} {...parts} />
      <Press name="cupRow" {...CUP_ROW} picture="kit/row" onClick={onClick}>
        <LoadedPicture ref={parts.cup} x={-318} width={112} height={112} />
        <Text ref={parts.cupName} x={-240} y={20} anchorX={0} size={30} color={colors.title} />
        <Text ref={parts.condition} x={-240} y={-22} anchorX={0} size={24} color={colors.soft} />
        <node x={270} width={180} height={60}>
          <Sprite ref={parts.button} />
          <Text ref={parts.buttonLabel} size={24} outline={1.5} />
        </node>
      </Press>
    </node>
  );
};
