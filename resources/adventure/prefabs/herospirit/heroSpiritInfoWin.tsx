/*
 * Shows a spirit in a dialog for reading only: its picture on the left, its name and spells on the
 * right. HeroSpiritInfoWin fills the three refs, and closing is the one action wired here.
 */
import { call, Label, RichText, ref } from '#engine';
import { colors, Dialog, LoadedPicture, Rule, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSpiritInfoWin } from '#src/windows/adventure/spirits/heroSpiritInfoWin.ts';

export default () => {
  const win = ref(HeroSpiritInfoWin);
  const parts = { heroImg: ref(RuntimeImg), nickName: ref(Label), lbSpells: ref(RichText) };
  // The spells hang from their top edge at 104 and wrap at 480, so a longer text grows downwards,
  // away from the name and its rule.
  return (
    <Dialog
      name="heroSpiritInfoWin"
      title={words_ch.spirit_info}
      width={960}
      height={620}
      onClose={call(win, 'onClose')}
    >
      <HeroSpiritInfoWin ref={win} {...parts} />
      <LoadedPicture ref={parts.heroImg} x={-286} y={-30} width={330} height={460} />
      <node x={154} y={168}>
        <Text ref={parts.nickName} size={34} color={colors.title} outline={1.5} />
        <node y={-40}>
          <Rule width={500} />
        </node>
      </node>
      <node x={154} y={104} anchorY={1}>
        <RichText ref={parts.lbSpells} size={24} lineHeight={40} maxWidth={480} color={colors.text} />
      </node>
    </Dialog>
  );
};
