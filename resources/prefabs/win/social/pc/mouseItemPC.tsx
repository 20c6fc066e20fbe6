/*
 * Builds one entry of a desktop menu, where a click anywhere on the line reaches MouseItemPC.
 */
import { asset, Button, call, Label, Node, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { MouseItemPC } from '#src/ui/menus/mouseItemPC.ts';

const LINE = { width: 102, height: 38 };

export default () => {
  const item = ref(MouseItemPC);
  const parts = { lbTitle: ref(Label), checkmark: ref(Node) };
  // The checkmark has the full size of the line, so it acts as a background for the chosen entry,
  // and it comes before the title so that the text stays on top.
  return (
    <node name="mouseItemPC" {...LINE}>
      <MouseItemPC ref={item} {...parts} />
      <Button clicks={call(item, 'onClickItem')} />
      <node ref={parts.checkmark} name="Checkmark" active={false} {...LINE}>
        <Sprite picture={asset('picture', 'kit/topTabOn')} />
      </node>
      <Text ref={parts.lbTitle} size={18} />
    </node>
  );
};
