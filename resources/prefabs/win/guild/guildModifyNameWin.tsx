/*
 * Builds the dialog for renaming a guild, with a text field, a price below it and a confirm
 * button. Typing calls onTextChang and confirming calls clickConfirm, both on the
 * GuildModifyNameWin that holds the refs to these controls.
 */
import { call, EditBox, Label, ref } from '#engine';
import { Dialog, Price, PrimaryButton, TextField } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { GuildModifyNameWin } from '#src/windows/guild/settings/guildModifyNameWin.ts';

export default () => {
  const win = ref(GuildModifyNameWin);
  // The keys are spread as properties of GuildModifyNameWin, so they must match its names.
  // titleLabel is filled through the Dialog's parts, not by a tag here.
  const parts = {
    titleLabel: ref(Label),
    editBox: ref(EditBox),
    priceview: ref(PriceViewComp),
    confirmBtn: ref(CommonBtn),
  };
  const confirm = (
    <PrimaryButton ref={parts.confirmBtn} name="confirm" label={words_ch.confirm} onClick={call(win, 'clickConfirm')} />
  );
  return (
    <Dialog
      name="guildModifyNameWin"
      title={words_ch.l_guildmodifyname}
      height={440}
      parts={{ title: parts.titleLabel }}
      onClose={call(win, 'onClose')}
      buttons={confirm}
    >
      <GuildModifyNameWin ref={win} {...parts} />
      <TextField
        ref={parts.editBox}
        name="text"
        y={36}
        width={520}
        height={64}
        size={26}
        align="center"
        placeholder=""
        changes={call(win, 'onTextChang')}
      />
      <Price ref={parts.priceview} y={-54} />
    </Dialog>
  );
};
