/*
 * Builds a titled dialog whose body is a scrolling list; the window component holds the list's
 * controller and answers the close button.
 */
import { call, ref } from '#engine';
import { Dialog, ScrollList } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ChestWin } from '#src/windows/reward/chestWin.ts';

export default () => {
  const win = ref(ChestWin);
  // Bound to ScrollList and also passed as listCtrl, so both sides share one controller. Four rows
  // take 4 * 134 + 3 * 8 = 560 of the 584 view height.
  const list = ref(ListViewCtrl);
  return (
    <Dialog name="chestPreviewWin" title={words_ch.chest_title} width={860} height={720} onClose={call(win, 'onClose')}>
      <ChestWin ref={win} listCtrl={list} isBlur />
      <ScrollList ref={list} x={12} y={-28} width={760} height={584} list={{ itemHeight: 134, spacingy: 8 }} />
    </Dialog>
  );
};
