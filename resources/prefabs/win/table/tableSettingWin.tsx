/*
 * Builds the dialog that shows a table's id and lets its password be edited. The id is a plain
 * label, so the password is the one input here. Its changes go to onTextChanged of
 * TableSettingWin, which also holds the confirm button.
 */
import { call, EditBox, Label, ref } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TableSettingWin } from '#src/windows/table/tableSettingWin.ts';
import { RoomLine, RoomPassword } from '../../../kit/roomFields.tsx';

export default () => {
  const win = ref(TableSettingWin);
  // The component needs the button as well as the texts, because confirm starts disabled below and
  // nothing in this layout enables it.
  const parts = { roomId: ref(Label), password: ref(EditBox), btnConfirm: ref(CommonBtn) };
  // One handler serves both the cancel button and the dialog's own way of closing, so the two
  // cannot drift apart.
  const close = call(win, 'onClose');
  const buttons = [
    <PlainButton name="cancel" label={words_ch.cancel} silent onClick={close} />,
    <PrimaryButton
      ref={parts.btnConfirm}
      name="confirm"
      label={words_ch.confirm}
      disabled
      onClick={call(win, 'onClickConfirm')}
    />,
  ];
  return (
    <Dialog name="tableSettingWin" title={words_ch.table_setting} onClose={close} buttons={buttons}>
      <TableSettingWin ref={win} {...parts} />
      <RoomLine y={58} label={words_ch.table_id}>
        <Text ref={parts.roomId} x={-106} anchorX={0} size={28} color={colors.value} />
      </RoomLine>
      <RoomPassword
        ref={parts.password}
        y={-26}
        placeholder={words_ch.table_password_hint}
        changes={call(win, 'onTextChanged')}
      />
    </Dialog>
  );
};
