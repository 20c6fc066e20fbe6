/*
 * Draws one option of a multiple choice as a caption on a button picture. MultiSelectComp holds
 * refs to both, so it can change the words as well as the ground.
 */
import { asset, Label, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { MultiSelectComp } from '#src/battle/views/controls/multiSelectComp.ts';

export default () => {
  const parts = { nameLabel: ref(Label), bg: ref(Sprite) };
  return (
    <node name="multiSelectItem" width={112} height={66}>
      <Sprite ref={parts.bg} picture={asset('picture', 'battle/operate/btn_select_normal')} />
      <MultiSelectComp {...parts} />
      <Text ref={parts.nameLabel} y={1} size={28} outline={1.5} />
    </node>
  );
};
