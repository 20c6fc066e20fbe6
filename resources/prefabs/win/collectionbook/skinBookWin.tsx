/*
 * Holds two views in one window: a page node for entries and a set view with quest rewards above a
 * scrolling list of cards. The set view starts hidden, and the window component has refs to both
 * so that it can switch between them. Counter and header lie outside the two and serve either
 * view.
 */
import { call, Label, Node, RichText, ref, Widget } from '#engine';
import { colors, FillsParent, FullPicture, QuestStrip, ScrollList, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { QuestRewards } from '#src/ui/items/questRewards.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SkinBookWin } from '#src/windows/collection/books/skinBookWin.ts';

export default () => {
  const win = ref(SkinBookWin);
  // title is bound to the label inside the header through its heading prop, so the component can
  // replace the initial text.
  const parts = {
    bgImg: ref(RuntimeImg),
    title: ref(Label),
    countText: ref(RichText),
    content: ref(Node),
    bookInfoContent: ref(Node),
    questRewards: ref(QuestRewards),
    listCtrl: ref(ListViewCtrl),
  };
  // Five cards fit in a row: 5 * 230 + 4 * 26 = 1254 of 1336, while a sixth would need 1510. The
  // strip ends at 104 + 101 = 205 from the top, and the list begins at 236 and runs to the bottom
  // edge.
  return (
    <WindowFrame name="skinBookWin" growth={0.04} content={<SkinBookWin ref={win} {...parts} />}>
      <FullPicture ref={parts.bgImg} />
      <node name="panel">
        <FillsParent />
        <node ref={parts.content} name="page" />
        <node ref={parts.bookInfoContent} name="set" active={false}>
          <FillsParent />
          <node height={101}>
            <Widget top={104} />
            <QuestStrip ref={parts.questRewards} isVertical={false} space={160} />
          </node>
          <ScrollList
            ref={parts.listCtrl}
            width={1336}
            list={{ itemWidth: 230, itemHeight: 330, spacingx: 26, spacingy: 26 }}
          >
            <Widget top={236} bottom={0} />
          </ScrollList>
        </node>
      </node>
      <node name="count" height={40}>
        <Widget bottom={36} />
        <RichText ref={parts.countText} size={26} color={colors.text} />
      </node>
      <WindowHeader heading={parts.title} title={words_ch.skinBook_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
