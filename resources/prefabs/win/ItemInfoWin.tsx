/*
 * Puts the item tip into a titled dialog. ItemInfoWin holds refs to the dialog's panel and to the
 * tip's component, so it can pass an item on to the tip without knowing the nodes inside.
 */
import { call, Node, ref } from '#engine';
import { Dialog } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ItemNativeTips } from '#src/ui/tips/itemNativeTips.ts';
import { ItemInfoWin } from '#src/windows/bag/itemInfoWin.ts';
import ItemTips from '../tips/ItemNativeTips.tsx';

export default () => {
  const win = ref(ItemInfoWin);
  const panel = ref(Node);
  const tips = ref(ItemNativeTips);
  // ItemTips here is the local name of the ItemNativeTips prefab, not of the smaller ItemTips one.
  // Its top left anchor is replaced by 0.5 and 0.5, so it sits around the dialog's middle, 26
  // lower.
  return (
    <Dialog name="ItemInfoWin" title={words_ch.item_info} width={540} onClose={call(win, 'onClose')} parts={{ panel }}>
      <ItemInfoWin ref={win} panel={panel} tips={tips} />
      <ItemTips ref={tips} y={-26} anchorX={0.5} anchorY={0.5} />
    </Dialog>
  );
};
