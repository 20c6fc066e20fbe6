/*
 * Asks for confirmation before a spirit is disbanded, showing its quality, a warning and the items
 * returned for it. HeroSpiritDisBanWin fills these through refs and answers both buttons and the
 * closing of the dialog.
 */
import { call, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { HeroSpiritDisBanWin } from '#src/windows/adventure/spirits/heroSpiritDisBanWin.ts';

export default () => {
  const win = ref(HeroSpiritDisBanWin);
  const parts = { quality: ref(Sprite), lbWarning: ref(RichText), itemLayout: ref(Node) };
  // Cancelling has the prominent button and disbanding the plain one. Cancelling calls
  // `clickCancel`, which is separate from the dialog's own `onClose`.
  const buttons = [
    <PlainButton name="disband" label={words_ch.spirit_disband} onClick={call(win, 'clickDisBand')} />,
    <PrimaryButton name="cancel" label={words_ch.cancel} onClick={call(win, 'clickCancel')} />,
  ];
  // The quality sprite sits in a fixed 76 by 32 node, so the warning beside it starts at the same
  // distance for every quality.
  return (
    <Dialog
      name="heroSpiritDisBanWin"
      title={words_ch.spirit_disband}
      height={520}
      onClose={call(win, 'onClose')}
      buttons={buttons}
    >
      <HeroSpiritDisBanWin ref={win} {...parts} />
      <node y={126} height={40}>
        <Layout kind="row" spacing={12} align="center" fit="width" />
        <node width={76} height={32}>
          <Sprite ref={parts.quality} />
        </node>
        <node>
          <RichText ref={parts.lbWarning} size={24} color={colors.text} />
        </node>
      </node>
      <Text y={72} text={words_ch.spirit_returns} size={21} color={colors.soft} />
      <node ref={parts.itemLayout} name="returns" y={-16} height={118}>
        <Layout kind="row" spacing={22} fit="width" />
      </node>
    </Dialog>
  );
};
