/*
 * Builds the mail window: tabs at the side, a column with counters, the mail list and two buttons
 * for all mails, and beside it the opened letter. The content starts inactive, so MailWin has to
 * switch it on through its ref. The sheet for writing a mail lies outside the content and does not
 * depend on that switch.
 */
import { call, Label, Node, ref, Widget } from '#engine';
import { colors, FillsParent, FullWindow, ScrollList, SideTabs, SmallButton, Text, Widened } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { MailLetterView } from '#src/windows/mail/mailLetterView.ts';
import { MailWin } from '#src/windows/mail/mailWin.ts';
import { MailWriteContent } from '#src/windows/mail/mailWriteContent.ts';
import { LetterSheet } from '../../../kit/letterSheet.tsx';
import { WriteSheet } from '../../../kit/writeSheet.tsx';
import { MAIL_ROW } from './mailItemView.tsx';

/**
 * Takes its cell size from the row itself, so a change to MAIL_ROW reaches the list too.
 */
const LIST = { itemWidth: MAIL_ROW.width, itemHeight: MAIL_ROW.height, spacingx: 6 };

export default () => {
  const win = ref(MailWin);
  // Not all of these are bound below: the tab group is bound in frame, and the letter, the reply
  // button and the write content are handed to the two sheets.
  const parts = {
    tabGroup: ref(TabGroup),
    ctrl: ref(ListViewCtrl),
    contentNode: ref(Node),
    emptyNode: ref(Node),
    letter: ref(MailLetterView),
    writeContent: ref(MailWriteContent),
    unreadCount: ref(Label),
    mailCount: ref(Label),
    getAllBtn: ref(CommonBtn),
    replyBtn: ref(CommonBtn),
  };
  const frame = {
    title: words_ch.l_mailTitle,
    onBack: call(win, 'onClose'),
    ground: 'popup/bg_mail',
    tabs: <SideTabs ref={parts.tabGroup} />,
  };
  // The list stretches between its top and bottom distances and leaves room for its neighbours.
  // The counters end at 24 + 40 = 64 and the list begins at 74. The buttons reach up to 28 + 54 =
  // 82 from the bottom, and the list ends at 96.
  return (
    <FullWindow name="mailWin" {...frame}>
      <MailWin ref={win} {...parts} />
      <Widened width={1330}>
        <node ref={parts.contentNode} name="content" active={false}>
          <FillsParent />
          <node width={452} height={40}>
            <Widget left={30} top={24} />
            <Text ref={parts.unreadCount} x={-226} anchorX={0} size={20} addFontSize={3} color={colors.soft} />
            <Text ref={parts.mailCount} x={210} anchorX={1} size={20} addFontSize={3} color={colors.soft} />
          </node>
          <ScrollList ref={parts.ctrl} width={452} list={LIST}>
            <Widget left={24} top={74} bottom={96} />
          </ScrollList>
          <node width={452} height={54}>
            <Widget left={24} bottom={28} />
            <SmallButton
              name="deleteAll"
              x={-124}
              width={180}
              height={54}
              label={words_ch.btl_delAll}
              onClick={call(win, 'deleteAllMail')}
            />
            <SmallButton
              ref={parts.getAllBtn}
              name="claimAll"
              x={96}
              width={180}
              height={54}
              label={words_ch.btl_getAll}
              onClick={call(win, 'getAllReward')}
            />
          </node>
          <LetterSheet view={parts.letter} win={win} reply={parts.replyBtn} />
        </node>
        <node ref={parts.emptyNode} name="empty" />
        <WriteSheet view={parts.writeContent} />
      </Widened>
    </FullWindow>
  );
};
