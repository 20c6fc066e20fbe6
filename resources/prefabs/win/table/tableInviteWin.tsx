/*
 * Builds the dialog that shows an invitation to a table, with the head of a player, a text and a
 * progress bar. TableBeInviteWin receives refs to these and to the reject button, and handles both
 * answers.
 */
import { call, ProgressBar, RichText, ref } from '#engine';
import { Dialog, Meter, PlainButton, PrimaryButton, UserHead } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { TableBeInviteWin } from '#src/windows/table/tableBeInviteWin.ts';

export default () => {
  const win = ref(TableBeInviteWin);
  const parts = {
    head: ref(UserHeadComp),
    content: ref(RichText),
    progress: ref(ProgressBar),
    btnReject: ref(CommonBtn),
  };
  // Rejecting and closing the dialog share this handler, so onClose must treat a plain close as a
  // refusal; accepting goes to onClickJoin instead.
  const close = call(win, 'onClose');
  const buttons = [
    <PlainButton ref={parts.btnReject} name="reject" label={words_ch.reject} silent onClick={close} />,
    <PrimaryButton name="accept" label={words_ch.receive} onClick={call(win, 'onClickJoin')} />,
  ];
  return (
    <Dialog name="tableInviteWin" title={words_ch.table_invitation} height={520} onClose={close} buttons={buttons}>
      <TableBeInviteWin ref={win} {...parts} />
      <UserHead ref={parts.head} y={100} />
      <node name="content" y={-20}>
        <RichText ref={parts.content} size={27} lineHeight={44} maxWidth={600} align="center" />
      </node>
      <Meter ref={parts.progress} y={-98} width={440} height={14} />
    </Dialog>
  );
};
