/*
 * Lays out the dialog in which a player picks one of four suits within a time limit and confirms
 * the choice. Each suit button sends its number as a string to selectSuit, and the confirm button
 * calls onConfirm, both on the same controller. The controller also holds the title, description,
 * time bar and buttons.
 */
import { asset, call, Label, RichText, ref, Sprite } from '#engine';
import { colors, Dialog, Press, PrimaryButton, Text } from '#kit';
import { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SelectSuitWin } from '#src/windows/battlewin/selectSuitWin.ts';
import Timebar from '../../game/timebar.tsx';

export default () => {
  const win = ref(SelectSuitWin);
  // The title ref goes to Dialog, which owns the label, and to the controller, which can then
  // write to it.
  const parts = { title: ref(Label), desc: ref(RichText), timebar: ref(TimeBar), confirm: ref(CommonBtn) };
  // One number drives the whole button: its name, place, picture, caption and click argument. The
  // controller gets the buttons as an array in this order, so suit 1 is at index 0. Subtracting
  // 2.5 centres the row: the buttons stand at -264, -88, 88 and 264.
  const suits = [1, 2, 3, 4].map((suit) => ({ suit, button: ref(CommonBtn) }));
  const confirm = (
    <PrimaryButton ref={parts.confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'onConfirm')} />
  );
  return (
    <Dialog name="selectSuitWin" title="" width={840} height={540} buttons={confirm} parts={{ title: parts.title }}>
      <SelectSuitWin ref={win} {...parts} suits={suits.map(({ button }) => button)} />
      <node name="desc" y={148}>
        <RichText ref={parts.desc} size={24} lineHeight={30} maxWidth={760} align="center" />
      </node>
      <Timebar ref={parts.timebar} y={100} />
      {suits.map(({ suit, button }) => (
        <Press
          ref={button}
          name={`suit${suit}`}
          x={(suit - 2.5) * 176}
          y={-26}
          width={155}
          height={186}
          picture="battle/selectwin/bg_diban_weixuanzhong"
          onClick={call(win, 'selectSuit', String(suit))}
        >
          <node y={20} width={104} height={104}>
            <Sprite picture={asset('picture', `base/card/suit_${suit}`)} />
          </node>
          <Text y={-56} text={findWord(`suit_desc_${suit}`)} size={28} color={colors.title} outline={2} />
        </Press>
      ))}
    </Dialog>
  );
};
