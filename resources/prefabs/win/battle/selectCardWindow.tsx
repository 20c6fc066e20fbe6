/*
 * Lays out a dialog with a question, a time bar, an empty container for card zones and two
 * buttons. The window component gets all of these by ref, including the dialog's own panel and
 * title, and the buttons call onCancel and onConfirm on it.
 */
import { call, Label, Node, RichText, ref, Widget } from '#engine';
import { Dialog, PlainButton, PrimaryButton } from '#kit';
import { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SelectCardWindow } from '#src/windows/battlewin/selectCardWindow.ts';
import Timebar from '../../game/timebar.tsx';

export default () => {
  const win = ref(SelectCardWindow);
  // Here win is the dialog's panel node, unlike the constant win above, which refers to the window
  // component.
  const parts = {
    win: ref(Node),
    content: ref(Node),
    title: ref(Label),
    desc: ref(RichText),
    timebar: ref(TimeBar),
    confirm: ref(CommonBtn),
    cancel: ref(CommonBtn),
  };
  const buttons = [
    <PlainButton ref={parts.cancel} name="cancel" label={words_ch.cancel} onClick={call(win, 'onCancel')} />,
    <PrimaryButton ref={parts.confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'onConfirm')} />,
  ];
  // Lets the dialog fill the refs for its inner panel and title. The title starts empty and no
  // height is given, and the question is pinned 116 from the top, so it keeps its distance from
  // the title when the panel's height changes.
  const frame = { panel: parts.win, title: parts.title };
  return (
    <Dialog name="selectCardWindow" title="" width={1130} buttons={buttons} parts={frame}>
      <SelectCardWindow ref={win} {...parts} />
      <node name="question">
        <Widget top={116} />
        <node name="desc">
          <RichText ref={parts.desc} size={26} />
        </node>
        <Timebar ref={parts.timebar} y={-38} />
        <node ref={parts.content} name="zones" y={-66} />
      </node>
    </Dialog>
  );
};
