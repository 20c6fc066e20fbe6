import { asset, colorText, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { colors } from './colors.ts';
import { Face, faceRefs, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

export type TickBoxProps = Omit<PressProps, 'ref'> & {
  ref?: Ref<CheckBox>;
  label: string;
  value?: number;
  selected?: boolean;
};

/** A box with its word beside it, as wide as both. A tap on either is a click; flipping it is the screen's business. */
export function TickBox(props: TickBoxProps) {
  const { ref: box, label, value, selected = false, onClick, disabled, silent, children, ...place } = props;
  const refs = faceRefs();
  const tick = ref(Node);
  const word = ref(Label);
  return (
    <node name={label} height={44} {...place}>
      <Layout kind="row" spacing={8} fit="width" />
      <CommonBtn
        {...refs}
        normal={asset('picture', 'login/loginUI/btn_duigou_02')}
        originSizeMode={false}
        isPlayClick={!silent}
        interactable={!disabled}
        clicks={onClick}
      />
      <CheckBox
        ref={box}
        selectedNode={tick}
        labelNode={word}
        normalLabelColor={colorText(colors.soft)}
        selectedLabelColor={colorText(colors.title)}
        boxValue={value}
        selected={selected}
      />
      <Face refs={refs} hover="kit/roundHover" width={36} height={36}>
        <node ref={tick} width={36} height={36}>
          <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_01')} />
        </node>
      </Face>
      <Text ref={word} text={label} />
      {children}
    </node>
  );
}
