/*
 * Builds a dialog with a long scrolling text and a cancel and a confirm button, all driven by
 * PrivacyWin.
 */
import { call, Label, RichText, ref } from '#engine';
import { Dialog, PlainButton, PrimaryButton, Rule, ScrollArea } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PrivacyWin } from '#src/windows/login/privacyWin.ts';

export default () => {
  const win = ref(PrivacyWin);
  // These two are bound inside the dialog, which gets them as its parts. PrivacyWin knows the
  // close button as closeBtn, so they are passed to it one by one and not spread like the fields.
  const parts = { title: ref(Label), close: ref(CommonBtn) };
  const fields = { content: ref(RichText), cancel: ref(CommonBtn), confirm: ref(CommonBtn) };
  const buttons = [
    <PlainButton ref={fields.cancel} name="cancel" label={words_ch.cancel} onClick={call(win, 'onCancel')} />,
    <PrimaryButton ref={fields.confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'onConfirm')} />,
  ];
  // The scroll area ends at 26 - 270 = -244, and the rule lies 12 below it.
  return (
    <Dialog
      name="privacysWin"
      title=""
      width={1080}
      height={790}
      onClose={call(win, 'onClose')}
      buttons={buttons}
      parts={parts}
    >
      <PrivacyWin ref={win} title={parts.title} closeBtn={parts.close} {...fields} />
      <ScrollArea y={26} width={960} height={540}>
        <node name="text">
          <RichText ref={fields.content} size={22} lineHeight={36} maxWidth={920} align="left" />
        </node>
      </ScrollArea>
      <node y={-256}>
        <Rule width={960} />
      </node>
    </Dialog>
  );
};
