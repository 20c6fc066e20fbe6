/*
 * Lays out a dialog for speeding up an expedition, with a centred row of items, a rich text line
 * below it and two buttons for use. ExpeditionSpeedupWin holds refs to these and handles their
 * clicks.
 */
import { call, Layout, Node, RichText, ref } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ExpeditionSpeedupWin } from '#src/windows/adventure/spiritwork/expeditionSpeedupWin.ts';

export default () => {
  const win = ref(ExpeditionSpeedupWin);
  const parts = {
    itemContainer: ref(Node),
    remainText: ref(RichText),
    useBtn: ref(CommonBtn),
    useAllBtn: ref(CommonBtn),
  };
  // Both start disabled and their refs go to ExpeditionSpeedupWin, so enabling them is up to that
  // component.
  const buttons = [
    <PlainButton ref={parts.useBtn} name="use" label={words_ch.use} disabled onClick={call(win, 'clickUse')} />,
    <PrimaryButton
      ref={parts.useAllBtn}
      name="useAll"
      label={words_ch.HeroSpiritAttributeComp2}
      disabled
      onClick={call(win, 'clickUseAll')}
    />,
  ];
  const frame = { title: words_ch.expedition_speedUp_title, width: 720, height: 500 };
  // The items node starts empty and fits its width to its children, so the row stays centred for
  // one item or several.
  return (
    <Dialog name="expeditionSpeedupWin" {...frame} buttons={buttons} onClose={call(win, 'onClose')}>
      <ExpeditionSpeedupWin ref={win} {...parts} />
      <node ref={parts.itemContainer} name="items" y={66} height={118}>
        <Layout kind="row" spacing={60} fit="width" />
      </node>
      <node y={-78}>
        <RichText ref={parts.remainText} size={26} color={colors.text} />
      </node>
    </Dialog>
  );
};
