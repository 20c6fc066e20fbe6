/*
 * Builds a 960 by 700 dialog around one scrolling column of rows 76 high. The list's controller is
 * handed to VipGuildView through `ctrl`, and closing the dialog goes to that component's
 * `onClose`.
 */
import { call, ref } from '#engine';
import { Dialog, ScrollList } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { VipGuildView } from '#src/windows/recharge/vipGuildView.ts';

export default () => {
  const win = ref(VipGuildView);
  const list = ref(ListViewCtrl);
  return (
    <Dialog name="vipGuildView" title={words_ch.vip_guide} width={960} height={700} onClose={call(win, 'onClose')}>
      <VipGuildView ref={win} ctrl={list} />
      <ScrollList
        ref={list}
        x={12}
        y={-30}
        width={864}
        height={560}
        list={{ itemHeight: 76, spacingy: 10, column: 1 }}
      />
    </Dialog>
  );
};
