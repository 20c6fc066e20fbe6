/*
 * Builds the dialog for sending a broadcast with one of two kinds of speaker. The table of
 * speakers drives everything that exists per kind: a toggle, a count label and the value reported
 * to TrumpetWin are matched by position. TrumpetWin receives both ref arrays along with the text
 * field, the length label and the send button, and is called back on toggling, typing and sending.
 */
import { call, EditBox, Label, type Ref, ref, Toggle, ToggleGroup } from '#engine';
import { colors, Dialog, LoadedPicture, PrimaryButton, Text, TextField, ToggleTab } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TrumpetWin } from '#src/windows/social/speaker/trumpetWin.ts';

/**
 * Also the span of the two toggles: at 294 wide and centred on -153 and 153, they run from -300 to
 * -6 and from 6 to 300.
 */
const WIDTH = 600;
/**
 * Order matters, since a speaker's place here decides its value: the big one reports 1 and the
 * little one 2.
 */
const SPEAKERS = [
  { label: words_ch.trumpet_big, icon: 10012, x: -153 },
  { label: words_ch.trumpet_little, icon: 10011, x: 153 },
];

type SpeakerProps = (typeof SPEAKERS)[number] & {
  win: Ref<TrumpetWin>;
  toggle: Ref<Toggle>;
  count: Ref<Label>;
  value: number;
};
/**
 * The value goes to onToggle as text, so the second speaker passes '2' and not the number 2.
 */
const Speaker = ({ label, icon, x, win, toggle, count, value }: SpeakerProps) => (
  <ToggleTab ref={toggle} side label={label} x={x} width={294} height={84} onToggle={call(win, 'onToggle', `${value}`)}>
    <LoadedPicture x={-86} width={60} height={60} picture={`item/${icon}`} />
    <Text ref={count} x={122} anchorX={1} size={22} color={colors.value} />
  </ToggleTab>
);

export default () => {
  const win = ref(TrumpetWin);
  const parts = { wordNum: ref(Label), editMessage: ref(EditBox), sendBtn: ref(CommonBtn) };
  // Must stay as long as the table and in its order, because toggles[i] and counts[i] are both
  // read with the index of the speaker.
  const toggles = SPEAKERS.map(() => ref(Toggle));
  const counts = SPEAKERS.map(() => ref(Label));
  const send = (
    <PrimaryButton
      ref={parts.sendBtn}
      silent
      name="sendTrumpet"
      label={words_ch.btl_send}
      onClick={call(win, 'onSend')}
    />
  );
  return (
    <Dialog
      name="trumpetWin"
      title={words_ch.trumpet_title}
      width={740}
      height={510}
      onClose={call(win, 'onClose')}
      buttons={send}
    >
      <TrumpetWin ref={win} {...parts} toggleContaniner={toggles} trumpetNums={counts} />
      <node y={92}>
        <ToggleGroup />
        {SPEAKERS.map((speaker, i) => (
          <Speaker {...speaker} win={win} toggle={toggles[i]} count={counts[i]} value={i + 1} />
        ))}
      </node>
      <TextField
        ref={parts.editMessage}
        name="trumpetText"
        y={-20}
        width={WIDTH}
        height={96}
        size={24}
        multiline
        placeholder={words_ch.chat_prompt_enable}
        changes={call(win, 'onTextChanged')}
      />
      <Text ref={parts.wordNum} x={WIDTH / 2} y={-88} anchorX={1} size={19} color={colors.soft} />
    </Dialog>
  );
};
