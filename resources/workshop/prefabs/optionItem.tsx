/*
 * Draws one row of a list of choices: a title on the left and, on the right, a check box or an
 * arrow for a choice that leads to further ones. Both stand at x 212, so OptionItem should show
 * only one of them at a time.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { OptionItem } from '#src/windows/workshop/design/optionItem.ts';

const SIZE = { width: 488, height: 64 };

export default () => {
  const parts = { titleLabel: ref(Label), selectBox: ref(CheckBox), hasChildNode: ref(Node) };
  // Kept out of the parts because it belongs to the CheckBox, which receives it as its selected
  // node. The arrow needs no picture of its own: scaleX -1 mirrors the back arrow.
  const tick = ref(Node);
  return (
    <node name="optionItem" {...SIZE}>
      <OptionItem {...parts} />
      <Sprite picture={asset('picture', 'kit/topTab')} />
      <FingerReach />
      <Text ref={parts.titleLabel} x={-224} anchorX={0} size={26} />
      <node x={212} width={36} height={36}>
        <CheckBox ref={parts.selectBox} selectedNode={tick} />
        <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_02')} />
        <node ref={tick} active={false} width={36} height={36}>
          <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_01')} />
        </node>
      </node>
      <node ref={parts.hasChildNode} x={212} width={30} height={30} scaleX={-1}>
        <Sprite picture={asset('picture', 'kit/back')} />
      </node>
    </node>
  );
};
