/*
 * Builds the real-name dialog as three views stacked in one place: a notice, a form for name and
 * ID number, and a notice for minors. The first is active at the start and the others are not.
 * AuthLoginWin holds the refs of all three views, of both fields and of the dialog's title, and
 * the buttons call its methods by name.
 */
import { call, EditBox, Label, Node, ref } from '#engine';
import { Dialog, PrimaryButton, Text, TextField } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { AuthLoginWin } from '#src/windows/login/authLoginWin.ts';

/**
 * Shared by the three views, so the button stays in place when one view gives way to another.
 */
const BUTTON_Y = -131;
const FIELD = { width: 500, height: 56, size: 24 };

const Notice = ({ text }: { text: string }) => (
  <Text y={22} width={600} box="grow" align="left" text={text} size={24} lineHeight={40} color={0xe5ca8d} />
);

export default () => {
  const win = ref(AuthLoginWin);
  const title = ref(Label);
  const views = { viewDesc: ref(Node), viewReal: ref(Node), viewNoAdult: ref(Node) };
  const fields = { editName: ref(EditBox), editIDcode: ref(EditBox) };
  // The button of the notice for minors calls the same onclickClose as the dialog's own close
  // button. The name has a small c, unlike the other handlers, and must match the method exactly.
  // The fields are 56 high at y = 64 and y = -14, which leaves 22 between them.
  return (
    <Dialog name="authLoginWin" title="" width={720} parts={{ title }} onClose={call(win, 'onclickClose')}>
      <AuthLoginWin ref={win} title={title} {...views} {...fields} />
      <node ref={views.viewDesc} name="viewDesc">
        <Notice text={words_ch.realName_notice} />
        <PrimaryButton y={BUTTON_Y} label={words_ch.realName_go} onClick={call(win, 'onClickChangeView')} />
      </node>
      <node ref={views.viewReal} name="viewReal" active={false}>
        <TextField
          ref={fields.editName}
          name="editName"
          y={64}
          {...FIELD}
          maxLength={32}
          placeholder={words_ch.realName_nameHint}
        />
        <TextField
          ref={fields.editIDcode}
          name="editIDcode"
          y={-14}
          {...FIELD}
          maxLength={18}
          placeholder={words_ch.realName_numberHint}
        />
        <PrimaryButton y={BUTTON_Y} label={words_ch.realName_done} onClick={call(win, 'onClickEntryGame')} />
      </node>
      <node ref={views.viewNoAdult} name="viewNoAdult" active={false}>
        <Notice text={words_ch.underAge_notice} />
        <PrimaryButton y={BUTTON_Y} label={words_ch.underAge_confirm} silent onClick={call(win, 'onclickClose')} />
      </node>
    </Dialog>
  );
};
