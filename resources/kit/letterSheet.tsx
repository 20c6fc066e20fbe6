/*
 * Lays out the selected mail: title and seal, sender and times, scrolling text, attachments and a
 * row of buttons. `MailLetterView` receives the refs made here and fills the sheet, while the
 * buttons call `MailWin` by method name. Widgets hold the sections at distances from the edges of
 * the sheet, so the vertical numbers depend on each other and have to be changed together.
 */
import { asset, call, Label, Layout, Node, type Ref, RichText, ref, ScrollView, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { MailLetterView } from '#src/windows/mail/mailLetterView.ts';
import type { MailWin } from '#src/windows/mail/mailWin.ts';
import { PlainButton, PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { Rule } from './panels.tsx';
import { ScrollArea, ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

/** Where letters lie, beside the list. */
export const SHEET = { left: 500, right: 26, top: 26, bottom: 26 };
/**
 * The written widths follow from it: 804 - 2 × 44 = 716 for the attachments, and 804 - 44 - 32 =
 * 728 for the text, whose right margin is 12 smaller. The title ends at 44 + 620 = 664, just short
 * of the seal, which begins at 804 - 44 - 84 = 676.
 */
const MARGIN = 44;
/** Beside the seal, in two lines at most. */
const TITLE = { width: 620, height: 66, box: 'wrap', valign: 'middle', size: 28, lineHeight: 32 } as const;
/**
 * An item with its gap takes 103, so the list of 692 shows six whole items (6 × 95 + 5 × 8 = 610);
 * a seventh would need 713 and has to be scrolled to.
 */
const REWARDS = { itemWidth: 95, itemHeight: 95, spacingx: 8 };

/**
 * `reply` is made by the caller and isn't passed to `MailLetterView`, so the view can't reach that
 * button through its parts; whoever made the ref controls it.
 */
type LetterSheetProps = { view: Ref<MailLetterView>; win: Ref<MailWin>; reply: Ref<CommonBtn> };

/** The selected mail on its paper. */
export function LetterSheet({ view, win, reply }: LetterSheetProps) {
  // `textPlace` is the widget of the scroll area, handed over beside `scroll` so that the view can
  // reach the placing of the text as well as its scrolling. `rewardNode` is the whole strip of
  // attachments, `rewards` only the list in it.
  const parts = {
    title: ref(Label),
    sender: ref(Label),
    receiver: ref(Label),
    content: ref(RichText),
    receiveTime: ref(Label),
    remainTime: ref(Label),
    scroll: ref(ScrollView),
    textPlace: ref(Widget),
    rewardNode: ref(Node),
    rewards: ref(ListViewCtrl),
    getBtn: ref(CommonBtn),
  };
  // From above, the text begins at 200 and is 300 high, so it ends at 500. The attachments take
  // 110 above a bottom distance of 112 and begin at 734 - 222 = 512, which leaves a gap of 12.
  // Making either one higher by more than that lets them overlap.
  return (
    <node name="letter" width={804} height={734}>
      <Widget {...SHEET} />
      <MailLetterView ref={view} {...parts} />
      <Sprite picture={asset('picture', 'kit/letter')} />
      <node width={84} height={84}>
        <Widget right={MARGIN} top={34} />
        <Sprite picture={asset('picture', 'kit/seal')} />
      </node>
      <node width={680} height={110} anchorX={0} anchorY={1}>
        <Widget left={MARGIN} top={36} />
        <Text ref={parts.title} {...TITLE} y={-24} anchorX={0} color={colors.title} />
        <node y={-74} anchorX={0} height={28}>
          <Layout kind="row" spacing={36} align="center" fit="width" />
          <Text ref={parts.sender} size={20} addFontSize={3} color={colors.soft} />
          <Text ref={parts.receiveTime} size={20} addFontSize={3} color={colors.soft} />
        </node>
      </node>
      <node height={6}>
        <Widget left={MARGIN} right={MARGIN} top={136} />
        <Rule width={700} />
      </node>
      <node anchorX={0}>
        <Widget left={MARGIN} top={172} />
        <Text ref={parts.receiver} anchorX={0} size={24} color={colors.title} />
      </node>
      <node anchorX={1}>
        <Widget right={MARGIN} top={172} />
        <Text ref={parts.remainTime} anchorX={1} size={20} addFontSize={3} color={colors.value} />
      </node>
      <ScrollArea
        ref={parts.scroll}
        name="text"
        width={728}
        height={300}
        layout={<Layout kind="column" align="start" fit="height" />}
      >
        <Widget ref={parts.textPlace} left={MARGIN} right={MARGIN - 12} top={200} />
        <node anchorX={0}>
          <RichText ref={parts.content} size={24} lineHeight={38} maxWidth={700} />
        </node>
      </ScrollArea>
      <node ref={parts.rewardNode} name="attachments" width={716} height={110}>
        <Widget left={MARGIN} right={MARGIN} bottom={112} />
        <Sprite picture={asset('picture', 'kit/row')} />
        <ScrollList ref={parts.rewards} horizontal width={692} height={102} list={REWARDS}>
          <Widget left={12} right={12} />
        </ScrollList>
      </node>
      <node height={66}>
        <Widget right={MARGIN} bottom={32} />
        <Layout kind="row" spacing={16} align="center" fit="width" />
        <PlainButton name="delete" label={words_ch.deck_delete} onClick={call(win, 'deleteMail')} />
        <PlainButton ref={reply} name="reply" label={words_ch.btl_reply} onClick={call(win, 'reply')} />
        <PrimaryButton ref={parts.getBtn} name="claim" label={words_ch.btl_get} onClick={call(win, 'getReward')} />
      </node>
    </node>
  );
}
