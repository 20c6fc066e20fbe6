/*
 * Builds one deck tab, which can show a name or a plus sign; DeckTabComp gets both, along with the
 * button and the two text colours.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { DeckTabComp } from '#src/windows/deck/deckTabComp.ts';
import { Face, faceRefs } from '../../../kit/press.tsx';

const SIZE = { width: 196, height: 58 };

export default () => {
  const parts = { button: ref(CommonBtn), nameLabel: ref(Label), addIcon: ref(Node) };
  const face = faceRefs();
  // The label is 196 - 28 = 168 wide, leaving 14 on either side, and a longer name is clipped
  // there.
  return (
    <node name="deckTab" {...SIZE}>
      <FingerReach />
      <CommonBtn ref={parts.button} {...face} originSizeMode={false} />
      <DeckTabComp {...parts} normalColor={colors.soft} selectedColor={colors.title} />
      <Face refs={face} hover="kit/hover" {...SIZE}>
        <Text ref={parts.nameLabel} width={SIZE.width - 28} height={SIZE.height} box="clip" align="center" size={24} />
        <node ref={parts.addIcon} name="add" width={40} height={40}>
          <Sprite picture={asset('picture', 'base/baseui/invite')} />
        </node>
      </Face>
    </node>
  );
};
