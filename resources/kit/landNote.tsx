/*
 * Shows the hero bonus of an adventure land as a note that unfolds on a click. `LandNote` hands
 * its refs to `LandBonus`, which fills the icon, the name and the rich text. The press area calls
 * back into that same component through the `bonus` ref, so folding is handled there and not here.
 */
import { asset, call, Label, Layout, type Ref, RichText, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { LandBonus } from '#src/windows/adventure/lands/landBonus.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { Rule } from './panels.tsx';
import { Press } from './press.tsx';
import { Text } from './text.tsx';

/** What a land of the adventure gives to its heroes. Its upper edge lies 450 above its place while it is folded. */
export function LandNote({ ref: bonus, children, ...place }: ElementProps & { ref: Ref<LandBonus> }) {
  const parts = { pveAdditionSpFroce: ref(Sprite), pveAdditionLbFroce: ref(Label), pveAdditionRich: ref(RichText) };
  // The note hangs from its upper edge, so a change of height moves only the lower one. Its rich
  // text wraps at 356 of the 420 width, which leaves 32 on either side. Children from the caller
  // come before the note and so lie behind it.
  return (
    <node name="bonus" width={420} {...place}>
      {children}
      <node name="note" anchorY={1} width={420} height={98}>
        <LandBonus ref={bonus} {...parts} />
        <Layout kind="column" spacing={14} padding={{ bottom: 30 }} align="center" fit="height" />
        <Sprite picture={asset('picture', 'kit/note')} />
        <Press name="unfold" width={420} height={98} onClick={call(bonus, 'onClickPveFroceNode')}>
          <node x={-146} width={56} height={56}>
            <Sprite ref={parts.pveAdditionSpFroce} />
          </node>
          <Text x={26} y={24} text={words_ch.land_spell_hero} size={18} color={colors.soft} />
          <Text ref={parts.pveAdditionLbFroce} x={26} y={-12} size={28} color={colors.title} outline={1.5} />
        </Press>
        <Rule width={364} />
        <Text text={words_ch.land_spell_self} size={20} color={colors.soft} />
        <node>
          <RichText ref={parts.pveAdditionRich} size={22} lineHeight={34} maxWidth={356} />
        </node>
      </node>
    </node>
  );
}
