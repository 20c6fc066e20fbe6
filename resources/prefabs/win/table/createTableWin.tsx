/*
 * Builds the dialog for creating a table, with a choice of mode, a line about its condition and a
 * password field. The row of modes is declared empty and given to CreateTableWin by ref, as are
 * the selection frame, the condition text, the password field and the confirm button. Confirming
 * and closing both end in methods of CreateTableWin.
 */
import { asset, call, EditBox, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CreateTableWin, MODE_PICTURE } from '#src/windows/table/createTableWin.ts';
import { RoomPassword } from '../../../kit/roomFields.tsx';

export default () => {
  const win = ref(CreateTableWin);
  const parts = {
    modes: ref(Node),
    selection: ref(Node),
    condition: ref(RichText),
    password: ref(EditBox),
    btnConfirm: ref(CommonBtn),
  };
  // One handler serves the cancel button and the dialog's own close, so both ways out behave
  // alike.
  const close = call(win, 'onClose');
  const buttons = [
    <PlainButton name="cancel" label={words_ch.cancel} silent onClick={close} />,
    <PrimaryButton
      ref={parts.btnConfirm}
      name="confirm"
      label={words_ch.confirm}
      onClick={call(win, 'onClickConfirm')}
    />,
  ];
  // The modes row has no fixed width, since its layout fits it to the pictures put in. The frame
  // is 18 larger than a picture, 9 on each side, and is declared outside the row, where the layout
  // would otherwise give it a place of its own.
  return (
    <Dialog
      name="createTableWin"
      title={words_ch.btl_createTable}
      width={1060}
      height={700}
      onClose={close}
      buttons={buttons}
    >
      <CreateTableWin ref={win} {...parts} />
      <Text y={232} text={words_ch.table_choose_mode} size={24} color={colors.soft} />
      <node ref={parts.modes} name="modes" y={62} height={MODE_PICTURE.height} scaleX={1.3} scaleY={1.3}>
        <Layout kind="row" spacing={20} align="center" fit="width" />
      </node>
      <node
        ref={parts.selection}
        name="selection"
        active={false}
        width={MODE_PICTURE.width + 18}
        height={MODE_PICTURE.height + 18}
      >
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <node name="condition" y={-110}>
        <RichText ref={parts.condition} size={24} color={colors.value} align="center" />
      </node>
      <RoomPassword ref={parts.password} y={-172} placeholder={words_ch.table_password_hint} />
    </Dialog>
  );
};
