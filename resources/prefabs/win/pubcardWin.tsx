/*
 * Builds a dialog with a row of tabs above a scrolling grid of cards. PubcardWin gets the tab
 * group and the list controller as props, so the layout only places them and leaves what they show
 * to that component.
 */
import { call, ref } from '#engine';
import { CARD_SIZE, Dialog, ScrollList, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { PubcardWin } from '#src/windows/cards/pubcardWin.ts';

export default () => {
  const win = ref(PubcardWin);
  const parts = { tabGroup: ref(TabGroup), ctrl: ref(ListViewCtrl) };
  // A cell has room for the count below its card.
  const grid = { itemWidth: CARD_SIZE.width, itemHeight: CARD_SIZE.height + 40, spacingx: 16, spacingy: 10 };
  // The close call is given the ref rather than a component, because PubcardWin is created further
  // down in this same tree.
  return (
    <Dialog name="pubcardWin" title={words_ch.l_pubcardBook} width={1300} height={730} onClose={call(win, 'onClose')}>
      <PubcardWin ref={win} {...parts} isBlur />
      <TopTabs ref={parts.tabGroup} x={-587} y={246} tabWidth={120} />
      <ScrollList ref={parts.ctrl} x={12} y={-58} width={1230} height={550} list={grid} />
    </Dialog>
  );
};
