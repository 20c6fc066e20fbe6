/*
 * Builds the dialog for appointing a member to a role, where the confirm button calls
 * onClickSetRoleType on GuildRoleRightWin. The row for the roles is empty here and reaches that
 * component as layout.
 */
import { call, Layout, Node, ref } from '#engine';
import { Dialog, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { GuildRoleRightWin } from '#src/windows/guild/members/guildRoleRightWin.ts';

export default () => {
  const win = ref(GuildRoleRightWin);
  const parts = { layout: ref(Node), btnConfrim: ref(CommonBtn) };
  const confirm = (
    <PrimaryButton
      ref={parts.btnConfrim}
      name="appoint"
      label={words_ch.confirm}
      onClick={call(win, 'onClickSetRoleType')}
    />
  );
  // The row grows with its children and does not wrap. Three cards of 180 would take 3 * 180 + 2 *
  // 24 = 588 of the 720, while a fourth would need 792.
  return (
    <Dialog
      name="guildRoleRightWin"
      title={words_ch.member_appoint}
      width={720}
      height={500}
      onClose={call(win, 'onClose')}
      buttons={confirm}
    >
      <GuildRoleRightWin ref={win} {...parts} />
      <node ref={parts.layout} name="roles" y={14}>
        <Layout kind="row" spacing={24} align="center" fit="width" />
      </node>
    </Dialog>
  );
};
