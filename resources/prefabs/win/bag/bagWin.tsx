/*
 * Lays out the bag as a full window with side tabs, a grid of items and a panel of details. BagWin
 * holds the refs to these and receives the sell, use and close calls.
 */
import { call, Node, ref, Widget } from '#engine';
import { FullWindow, ItemDetails, ScrollList, SideTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemInfoComp } from '#src/ui/items/itemInfoComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BagWin } from '#src/windows/bag/bagWin.ts';

export default () => {
  const win = ref(BagWin);
  const parts = { tabGroup: ref(TabGroup), ctrl: ref(ListViewCtrl), itemInfo: ref(ItemInfoComp), middle: ref(Node) };
  // FullWindow takes the tabs as a property; the ref ties them to the TabGroup that BagWin gets.
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // The list stretches with the window but stays 450 from the right edge, which leaves room for
  // the details.
  return (
    <FullWindow name="bagWin" title={words_ch.lobby_bag} onBack={call(win, 'onClose')} tabs={tabs}>
      <BagWin ref={win} {...parts} />
      <ScrollList ref={parts.ctrl} list={{ itemWidth: 118, itemHeight: 118, spacingx: 16, spacingy: 16 }}>
        <Widget left={22} right={450} top={26} bottom={30} />
      </ScrollList>
      <ItemDetails ref={parts.itemInfo} onSell={call(win, 'sellClick')} onUse={call(win, 'useClick')}>
        <Widget right={34} top={34} bottom={34} />
      </ItemDetails>
      <node ref={parts.middle} />
    </FullWindow>
  );
};
