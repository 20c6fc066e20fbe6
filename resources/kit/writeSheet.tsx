/*
 * Builds the page for writing a mail: a column of friends on the left, and on the right a sheet
 * with a text field, a count of the words that remain, the price and the send button.
 * `MailWriteContent` gets refs to these parts, and typing and sending call back into it through
 * `view`. The page starts inactive, so whoever holds it must switch it on.
 */
import { asset, call, EditBox, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { MailWriteContent } from '#src/windows/mail/mailWriteContent.ts';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { TextField } from './fields.tsx';
import { FillsParent } from './frame.tsx';
import { SHEET } from './letterSheet.tsx';
import { CurrencyPill } from './player.tsx';
import { ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

/**
 * The size of a row in the friends' list, exported so that whatever draws a row can share it. A
 * row of 420 leaves 32 of the list's 452 free.
 */
export const FRIEND_ROW = { width: 420, height: 96 };

/** The friends to whom the player can write, and an empty sheet. */
export function WriteSheet({ view }: { view: Ref<MailWriteContent> }) {
  // The keys are spread into `MailWriteContent`, so they must match its fields. `noneNode` lies in
  // a node with the same width and insets as the list, and so takes the list's place on the page.
  const parts = {
    ctrl: ref(ListViewCtrl),
    editMessage: ref(EditBox),
    btnSend: ref(CommonBtn),
    icon: ref(RuntimeImg),
    lbConsume: ref(Label),
    lbRemainWord: ref(Label),
    noneNode: ref(Node),
  };
  // The field's size agrees with its insets: 804 - 44 - 44 = 716 wide, and 734 - 44 - 170 = 520
  // high. Change one together with the other, and keep the lower 170 clear for the remaining words
  // and the button.
  return (
    <node name="write" active={false}>
      <FillsParent />
      <MailWriteContent ref={view} {...parts} />
      <ScrollList
        ref={parts.ctrl}
        width={452}
        list={{ itemWidth: FRIEND_ROW.width, itemHeight: FRIEND_ROW.height, spacingx: 6, spacingy: 12 }}
      >
        <Widget left={24} top={26} bottom={26} />
      </ScrollList>
      <node width={452} height={734}>
        <Widget left={24} top={26} bottom={26} />
        <node ref={parts.noneNode} />
      </node>
      <node name="sheet" width={804} height={734}>
        <Widget {...SHEET} />
        <Sprite picture={asset('picture', 'kit/letter')} />
        <TextField
          ref={parts.editMessage}
          name="text"
          placeholder={words_ch.editMail}
          multiline
          size={24}
          width={716}
          height={520}
          changes={call(view, 'onTextChanged')}
        >
          <Widget left={44} right={44} top={44} bottom={170} />
        </TextField>
        <node anchorX={0}>
          <Widget left={48} bottom={138} />
          <Text ref={parts.lbRemainWord} anchorX={0} size={20} addFontSize={3} color={colors.soft} />
        </node>
        <node width={400} height={66}>
          <Widget right={44} bottom={32} />
          <CurrencyPill x={-110} icon={parts.icon} amount={parts.lbConsume} />
          <PrimaryButton
            ref={parts.btnSend}
            x={99}
            name="send"
            label={words_ch.btl_send}
            onClick={call(view, 'onSend')}
          />
        </node>
      </node>
    </node>
  );
}
