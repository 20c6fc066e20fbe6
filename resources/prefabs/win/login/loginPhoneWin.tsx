/*
 * Builds the phone login dialog: a row for the number, a row for the SMS code with the button that
 * requests it, the agreement line and the login button. PhoneLoginWin holds the refs to the
 * fields, buttons and tick box, and their events call its methods. A note above the panel offers
 * the old login. In development builds a second note below the panel is wired to the same form.
 */
import { asset, type Children, call, EditBox, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Dialog, LinkButton, PrimaryButton, SmallButton, Text, TextField, TickBox } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PhoneLoginWin } from '#src/windows/login/phoneLoginWin.ts';
import { TrialNote } from '#src/windows/login/trialNote.ts';

const PANEL = { width: 760, height: 480 };
/**
 * The row does not fit itself to its content, so the widths must add up to 560. The phone row has
 * 88 + 12 + 460, and the code row 88 + 12 + 316 + 12 + 132.
 */
const ROW = { width: 560, height: 56 };
/**
 * Half the panel is 240, so a note's centre lies at 312. As a note is 108 high, it begins at 258,
 * which leaves 18 between it and the panel.
 */
const NOTE_Y = PANEL.height / 2 + 72;

/**
 * The label is clipped to its 88, so a long word cannot push the field aside.
 */
const Row = ({ y, label, children }: { y: number; label: string; children?: Children }) => (
  <node y={y} {...ROW}>
    <Layout kind="row" spacing={12} align="center" />
    <Text width={88} height={ROW.height} box="clip" align="center" text={label} size={24} color={colors.title} />
    {children}
  </node>
);

/** Stands above or below the panel. */
const Note = ({ children, ...node }: { ref?: Ref<Node>; y: number; children?: Children }) => (
  <node width={PANEL.width} height={108} {...node}>
    <Sprite picture={asset('picture', 'kit/note')} />
    {children}
  </node>
);

/**
 * Takes the ref of the form and not the component itself, so TrialNote can look the form up when
 * it is needed. The tap on the button goes to TrialNote, not to PhoneLoginWin.
 */
function Trial({ form }: { form: Ref<PhoneLoginWin> }) {
  const note = ref(TrialNote);
  return (
    <Note y={-NOTE_Y}>
      <TrialNote ref={note} form={form} />
      {/* Once more: through a single one shimmers the button behind it. */}
      <node width={PANEL.width} height={108}>
        <Sprite picture={asset('picture', 'kit/note')} />
      </node>
      <Text x={-348} y={16} anchorX={0} text={words_ch.login_trial} size={20} color={colors.gain} />
      <Text x={-348} y={-18} anchorX={0} text={words_ch.login_trialInEnglish} size={16} color={colors.soft} />
      <SmallButton name="fillIn" x={264} width={172} label={words_ch.login_trialFill} onClick={call(note, 'fillIn')} />
    </Note>
  );
}

export default () => {
  const win = ref(PhoneLoginWin);
  const parts = {
    isCheckToggle: ref(CheckBox),
    editPhone: ref(EditBox),
    editSmsCode: ref(EditBox),
    btnCode: ref(CommonBtn),
    btnLogin: ref(CommonBtn),
    oldBtnLogin: ref(Node),
  };
  // Handed to the dialog as its button rather than as a child, so the dialog places it.
  const enter = (
    <PrimaryButton
      ref={parts.btnLogin}
      name="btnLogin"
      width={280}
      label={words_ch.login_enter}
      onClick={call(win, 'onClickEntryGame')}
    />
  );
  // Typing in the code field calls textChange, while the phone field reports no changes and has to
  // be read through its ref. The oldBtnLogin ref is bound to the whole note above the panel, so
  // switching that node off takes the hint away together with its button. Vite replaces
  // import.meta.env.DEV with a constant; in a production build it is false and Trial is not built.
  return (
    <Dialog
      name="loginPhoneWin"
      title={words_ch.login_phoneTitle}
      {...PANEL}
      onClose={call(win, 'onClose')}
      buttons={enter}
    >
      <PhoneLoginWin ref={win} {...parts} />
      <Row y={96} label={words_ch.login_areaCode}>
        <TextField
          ref={parts.editPhone}
          name="editPhone"
          width={460}
          height={ROW.height}
          size={24}
          maxLength={32}
          expects="phoneNumber"
          placeholder={words_ch.login_phoneHint}
        />
      </Row>
      <Row y={20} label={words_ch.login_codeLabel}>
        <TextField
          ref={parts.editSmsCode}
          name="editSmsCode"
          width={316}
          height={ROW.height}
          size={24}
          maxLength={8}
          expects="smsCode"
          placeholder={words_ch.login_codeHint}
          changes={call(win, 'textChange')}
        />
        <SmallButton
          ref={parts.btnCode}
          name="btnCode"
          width={132}
          label={words_ch.PhoneLoginWin8}
          onClick={call(win, 'onClickPhoneCode')}
        />
      </Row>
      <node name="agreement" y={-62} height={44}>
        <Layout kind="row" fit="width" />
        <TickBox
          ref={parts.isCheckToggle}
          name="agree"
          label={words_ch.login_agreed}
          silent
          onClick={call(win, 'onClickAgree')}
        />
        <LinkButton label={words_ch.login_userAgreement} silent onClick={call(win, 'onClickUser')} />
        <Text text={words_ch.login_and} color={colors.soft} />
        <LinkButton label={words_ch.login_privacyPolicy} onClick={call(win, 'onClickPrivety')} />
      </node>

      <Note ref={parts.oldBtnLogin} y={NOTE_Y}>
        <Text x={-348} anchorX={0} text={words_ch.login_oldHint} color={colors.soft} />
        <SmallButton x={264} width={172} label={words_ch.login_old} onClick={call(win, 'onClickOldLogin')} />
      </Note>
      {import.meta.env.DEV && <Trial form={win} />}
    </Dialog>
  );
};
