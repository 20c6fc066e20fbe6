import { asset, type Children, Label, type Node, type Ref, ref, Skeleton, Sprite } from '#engine';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BtnFunComp } from '#src/windows/lobby/btnFunComp.ts';
import { ModeSpine } from '#src/windows/lobby/modeSpine.ts';
import { colors } from './colors.ts';
import { type ElementProps, sortChildren } from './element.ts';
import { Face, faceRefs, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

// Each of these is a place with a button in it: when the tutorial lifts the button out, its neighbours stay put.
type PlaceProps = ElementProps &
  Pick<PressProps, 'onClick' | 'silent'> & {
    /** Its row in the sheet `LevelFunctionOpen`. */
    id: number;
    label: string;
    place?: Ref<Node>;
    button?: Ref<Node>;
  };

/** A round button that a level opens. Nodes among the children lie on its picture; components belong to its place. */
export function FunctionButton(props: PlaceProps & { size?: number; beside?: Children }) {
  const { id, label, place, button, onClick, silent, size = 84, beside, children, ...box } = props;
  const { components, nodes } = sortChildren(children);
  const face = faceRefs();
  const parts = { button: ref(CommonBtn), sprite: face.sprite, lockLabel: ref(Label) };
  const touched = { width: size + 20, height: size + 28 };
  return (
    <node ref={place} name={`function ${id}`} {...touched} {...box}>
      <BtnFunComp btnId={id} {...parts} />
      {components}
      <node ref={button} name={label} {...touched}>
        <CommonBtn ref={parts.button} {...face} originSizeMode={false} isPlayClick={!silent} clicks={onClick} />
        <Face refs={face} hover="kit/roundHover" y={12} width={size} height={size}>
          <Text y={-size / 2 - 12} text={label} size={19} color={colors.title} outline={2} />
          <Text ref={parts.lockLabel} name="lockLabel" y={-18} size={16} color={colors.value} outline={2} />
          {nodes}
        </Face>
      </node>
      {beside}
    </node>
  );
}

/** A way to play, whose name is part of its skeleton. */
export function ModeButton(props: PlaceProps & { skeleton: string; spine?: Ref<ModeSpine> }) {
  const { id, label, button, onClick, skeleton, spine = ref(ModeSpine), height = 330, children } = props;
  const parts = { button: ref(CommonBtn), runSpine: spine, lockLabel: ref(Label) };
  return (
    <node name={`function ${id}`} width={270} height={height}>
      <BtnFunComp btnId={id} {...parts} />
      <node ref={button} name={label} width={270} height={height}>
        <CommonBtn ref={parts.button} clicks={onClick} />
        <node name="spine">
          <Skeleton />
          <ModeSpine ref={spine} prefabPath={`UI/main_tiantiduijue/${skeleton}`} />
        </node>
        <Text ref={parts.lockLabel} name="lockLabel" y={-22} size={22} color={colors.value} outline={2} />
        {children}
      </node>
    </node>
  );
}

/** A small note across the lower edge of a round button's picture. */
export const Ribbon = ({ ref: ribbon, label, text }: { ref?: Ref<Node>; label?: Ref<Label>; text?: string }) => (
  <node ref={ribbon} name="ribbon" y={-29} width={84} height={22}>
    <Sprite picture={asset('picture', 'kit/pill')} />
    <Text ref={label} text={text} size={14} color={colors.gain} />
  </node>
);
