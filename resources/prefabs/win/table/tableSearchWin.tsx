/*
 * Builds the dialog in which a table id and a password are entered to join a table. TableSearchWin
 * gets refs to the two boxes, the join button and the title, and the dialog's events call its
 * methods by name.
 */
import { call, EditBox, Label, ref } from '#engine';
import { Dialog, PrimaryButton, TextField } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HIGHEST_TABLE_ID, TableSearchWin } from '#src/windows/table/tableSearchWin.ts';
import { ROOM_FIELD, RoomLine, RoomPassword } from '../../../kit/roomFields.tsx';

export default () => {
  const win = ref(TableSearchWin);
  // The dialog is given an empty title and attaches this label ref to its heading, so the text is
  // left to the component.
  const parts = { title: ref(Label), idBox: ref(EditBox), password: ref(EditBox), btnJoin: ref(CommonBtn) };
  const join = (
    <PrimaryButton ref={parts.btnJoin} name="join" label={words_ch.btl_join} onClick={call(win, 'onClickJoin')} />
  );
  // The id box takes digits, and as many characters as the highest id has: a limit of 9999 would
  // allow 4.
  return (
    <Dialog name="tableSearchWin" title="" onClose={call(win, 'onClose')} buttons={join} parts={{ title: parts.title }}>
      <TableSearchWin ref={win} {...parts} />
      <RoomLine y={58} label={words_ch.table_id}>
        <TextField
          ref={parts.idBox}
          name="tableId"
          {...ROOM_FIELD}
          placeholder={words_ch.table_id_hint}
          digitsOnly
          maxLength={String(HIGHEST_TABLE_ID).length}
          changes={call(win, 'onTextChanged')}
        />
      </RoomLine>
      <RoomPassword ref={parts.password} y={-26} placeholder={words_ch.table_password_join_hint} />
    </Dialog>
  );
};
