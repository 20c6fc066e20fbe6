/*
 * Draws one value to pick from, as a small key with its label. ParamItem holds the label and the
 * highlight, which starts hidden and covers the whole key when the value is chosen.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { ParamItem } from '#src/windows/workshop/design/paramItem.ts';

const SIZE = { width: 132, height: 68 };

export default () => {
  const parts = { selectedNode: ref(Node), paramLabel: ref(Label) };
  return (
    <node name="paramItem" {...SIZE}>
      <ParamItem {...parts} />
      <Sprite picture={asset('picture', 'kit/topTab')} />
      <FingerReach />
      <node ref={parts.selectedNode} active={false} {...SIZE}>
        <Sprite picture={asset('picture', 'kit/topTabOn')} />
      </node>
      <Text ref={parts.paramLabel} text="0" size={30} color={colors.title} />
    </node>
  );
};
