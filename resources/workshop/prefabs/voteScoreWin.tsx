/*
 * Asks how many votes to give, with a counter, a line of text below it and two buttons.
 * VoteScoreWin holds the counter and the text, so on confirming it can read the count from the
 * counter itself.
 */
import { call, RichText, ref } from '#engine';
import { Counter, colors, Dialog, PlainButton, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { VoteScoreWin } from '#src/windows/workshop/hall/voteScoreWin.ts';

export default () => {
  const win = ref(VoteScoreWin);
  const parts = { countSelector: ref(CountSelect), promptText: ref(RichText) };
  // Used by the cancel button alone; unlike its sibling dialogs, this one passes no onClose to
  // Dialog.
  const close = call(win, 'onClose');
  const buttons = [
    <PlainButton name="cancel" label={words_ch.cancel} silent onClick={close} />,
    <PrimaryButton name="confirm" label={words_ch.confirm} silent onClick={call(win, 'clickComfirm')} />,
  ];
  return (
    <Dialog name="voteScoreWin" title={words_ch.workshop_score} width={760} height={460} buttons={buttons}>
      <VoteScoreWin ref={win} {...parts} />
      <Counter ref={parts.countSelector} y={50} />
      <node y={-44}>
        <RichText ref={parts.promptText} size={22} lineHeight={36} align="center" color={colors.soft} />
      </node>
    </Dialog>
  );
};
