/*
 * Builds the button of a spirit's spell: a plate, a glow that starts hidden and the spell's name.
 * SpiritSpellComp reaches them through three refs.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { SpiritSpellComp } from '#src/battle/views/spirit/spiritSpellComp.ts';

export default () => {
  const parts = { spellName: ref(Label), selectedNode: ref(Node), bgSp: ref(Sprite) };
  // The glow is 148 by 64 over a plate of 134 by 50, which leaves a rim of seven units.
  return (
    <node name="spiritSpell" width={140} height={54}>
      <SpiritSpellComp {...parts} />
      <FingerReach />
      <node name="bg" width={134} height={50}>
        <Sprite ref={parts.bgSp} />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={148} height={64}>
        <Sprite picture={asset('picture', 'kit/battle/spellSelected')} />
      </node>
      <Text ref={parts.spellName} y={2} size={23} color={0xffffff} outline={1.5} />
    </node>
  );
};
