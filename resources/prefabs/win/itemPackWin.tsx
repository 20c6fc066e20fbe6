/*
 * Lays out a dialog with a description and a horizontal list of items. The same refs go to Dialog
 * and to ShopItemPackWin; title is attached to nothing in this tree, so it relies on Dialog to do
 * that.
 */
import { call, Label, ref } from '#engine';
import { colors, Dialog, ScrollList, Text } from '#kit';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ShopItemPackWin } from '#src/windows/shop/itemPackWin.ts';

export default () => {
  const win = ref(ShopItemPackWin);
  const parts = { ctrl: ref(ListViewCtrl), desc: ref(Label), title: ref(Label) };
  // Four items take 4 × 118 + 3 × 26 = 550 of the list's 680; five would take 694.
  return (
    <Dialog name="itemPackWin" title="" width={800} height={370} onClose={call(win, 'onClose')} parts={parts}>
      <ShopItemPackWin ref={win} {...parts} />
      <Text ref={parts.desc} y={80} size={20} color={colors.soft} />
      {/* Four fit; of more one is cut in its middle, which shows that there are. */}
      <ScrollList
        ref={parts.ctrl}
        horizontal
        y={-48}
        width={680}
        height={190}
        list={{ itemWidth: 118, itemHeight: 118, spacingx: 26, alginHorizonCenter: true }}
      />
    </Dialog>
  );
};
