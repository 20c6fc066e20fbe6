/*
 * Builds the dialog for writing a mail to the guild, with subject and content on a letter sheet
 * and a foot below it. The foot shows what the player owns, a free count, the price and the send
 * button. Changes to the content call onTextChange and sending calls onSendClick, both on
 * GuildWriteMailWin, which holds refs to both fields and the labels.
 */
import { asset, call, EditBox, Label, Layout, Node, ref, Sprite } from '#engine';
import { CurrencyPill, colors, Dialog, LoadedPicture, PrimaryButton, Text, TextField } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { GuildWriteMailWin } from '#src/windows/guild/own/guildWriteMailWin.ts';

const SHEET = { width: 840, height: 470 };
/**
 * The width leaves (840 - 764) / 2 = 38 on each side of the sheet. size is the text size, not a
 * part of the box, so each field adds its own height.
 */
const FIELD = { width: 764, size: 24 };

export default () => {
  const win = ref(GuildWriteMailWin);
  const parts = {
    editMessageTitle: ref(EditBox),
    editMessageContent: ref(EditBox),
    wordNum: ref(Label),
    sendBtn: ref(CommonBtn),
    myItemLb: ref(Label),
    myItemSp: ref(RuntimeImg),
    freeCount: ref(Label),
    consumeNode: ref(Node),
    consumeLb: ref(Label),
    consumeSp: ref(RuntimeImg),
  };
  // The subject is cut at 20 characters and reports no changes, while the content has no limit set
  // here and reports them. The word count is anchored at its right end, at 382, in line with the
  // fields' right edge. The price is anchored the same way at 190, so a longer one grows to the
  // left, towards the free count and away from the send button.
  return (
    <Dialog name="guildMail" title={words_ch.mailtype_3} width={940} height={760} onClose={call(win, 'onClose')}>
      <GuildWriteMailWin ref={win} {...parts} />
      <node name="sheet" y={34} {...SHEET}>
        <Sprite picture={asset('picture', 'kit/letter')} />
        <TextField
          ref={parts.editMessageTitle}
          name="subject"
          y={176}
          {...FIELD}
          height={60}
          maxLength={20}
          placeholder={words_ch.guildMailTitle}
        />
        <TextField
          ref={parts.editMessageContent}
          name="content"
          y={-18}
          {...FIELD}
          height={300}
          multiline
          placeholder={words_ch.guildMailContent}
          changes={call(win, 'onTextChange')}
        />
        <Text ref={parts.wordNum} x={FIELD.width / 2} y={-194} anchorX={1} size={22} color={colors.soft} />
      </node>
      <node name="foot" y={-282}>
        <CurrencyPill x={-330} icon={parts.myItemSp} amount={parts.myItemLb} />
        <Text ref={parts.freeCount} x={-210} anchorX={0} size={24} color={colors.title} />
        <node ref={parts.consumeNode} name="price" x={190} height={40} anchorX={1}>
          <Layout kind="row" spacing={6} align="center" fit="width" />
          <LoadedPicture ref={parts.consumeSp} width={36} height={36} />
          <Text ref={parts.consumeLb} size={24} color={colors.title} />
        </node>
        <PrimaryButton
          ref={parts.sendBtn}
          x={310}
          name="send"
          label={words_ch.btl_send}
          onClick={call(win, 'onSendClick')}
        />
      </node>
    </Dialog>
  );
};
