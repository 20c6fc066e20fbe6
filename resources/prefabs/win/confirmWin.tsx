/*
 * Assembles the confirmation dialog: a question as rich text, a tick box, and cancel and confirm
 * buttons. Dialog builds the frame and binds its own pieces to the refs it is handed, and the
 * window component receives those along with the refs of the body.
 */
import { call, Layout, Node, RichText, ref } from '#engine';
import { Dialog, PlainButton, PrimaryButton, TickBox } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { ConfirmWin } from '#src/ui/feedback/confirmWin.ts';

export default () => {
  const win = ref(ConfirmWin);
  const question = ref(Node);
  // Passed to Dialog, which owns these nodes. Two go to the component under other names, heading
  // as title and close as closeBtn, so they are listed one by one there instead of being spread.
  const parts = { panel: ref(Node), heading: ref(Node), close: ref(CommonBtn) };
  // These keys do match the component's properties and are spread onto it.
  const fields = { content: ref(RichText), cancel: ref(CommonBtn), confirm: ref(CommonBtn), checkBox: ref(CheckBox) };
  // Built ahead of the dialog because they go in through a prop, not as children. Their refs and
  // the win ref must therefore exist by this point.
  const buttons = [
    <PlainButton ref={fields.cancel} name="cancel" label={words_ch.cancel} onClick={call(win, 'onCancel')} />,
    <PrimaryButton ref={fields.confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'onConfirm')} />,
  ];
  return (
    <Dialog name="confirmWin" title={words_ch.l_prompt} onClose={call(win, 'onClose')} buttons={buttons} parts={parts}>
      <ConfirmWin
        ref={win}
        panel={parts.panel}
        question={question}
        title={parts.heading}
        closeBtn={parts.close}
        {...fields}
      />
      <SecondTapGuard />
      <node ref={question} name="question" y={20} width={580}>
        <Layout kind="column" spacing={14} align="center" fit="height" />
        <node name="content">
          <RichText ref={fields.content} size={24} lineHeight={36} maxWidth={580} align="center" pictures="lobby/ui" />
          <LabelSizeChangeComponent isRichText addFontSize={2} />
        </node>
        <TickBox ref={fields.checkBox} name="checkBox" label="" onClick={call(win, 'onClickToggle')} />
      </node>
    </Dialog>
  );
};
