/*
 * Builds the deck rename dialog: a text field limited to six characters reports edits to
 * onTextChanged, and the confirm button calls clickConfirm on DeckModifyNameWin.
 */
import { call, EditBox, ref } from '#engine';
import { Dialog, PrimaryButton, TextField } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { DeckModifyNameWin } from '#src/windows/deck/deckModifyNameWin.ts';

export default () => {
  const win = ref(DeckModifyNameWin);
  const parts = { box: ref(EditBox), confirm: ref(CommonBtn) };
  // Built ahead of the dialog because it is passed as the `buttons` prop instead of as a child. It
  // can already use `win`, since call takes the ref rather than a finished component.
  const confirm = (
    <PrimaryButton ref={parts.confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'clickConfirm')} />
  );
  return (
    <Dialog
      name="deckModifyNameWin"
      title={words_ch.l_modifydeckname}
      height={380}
      onClose={call(win, 'onClose')}
      buttons={confirm}
    >
      <DeckModifyNameWin ref={win} {...parts} />
      <TextField
        ref={parts.box}
        name="name"
        y={10}
        width={460}
        height={64}
        size={26}
        align="center"
        placeholder=""
        maxLength={6}
        changes={call(win, 'onTextChanged')}
      />
    </Dialog>
  );
};
