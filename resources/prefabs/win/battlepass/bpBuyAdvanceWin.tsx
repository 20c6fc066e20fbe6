/*
 * Lays out the dialog for buying the advance pass, with a reward picture on the left and a row of
 * offers on the right.
 */
import { call, Layout, Node, ref } from '#engine';
import { Dialog, FixedPicture, LoadedPicture } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattlepassBuyAdvanceWin } from '#src/windows/battlepass/battlepassBuyAdvanceWin.ts';

export default () => {
  const win = ref(BattlepassBuyAdvanceWin);
  // The offers node starts empty and is filled through itemContent. Its layout fits the width to
  // the content, so no width is set.
  const parts = { rewardBg: ref(RuntimeImg), itemContent: ref(Node) };
  return (
    <Dialog name="bpBuyAdvanceWin" title={words_ch.btl_buyBp} width={1260} height={760} onClose={call(win, 'onClose')}>
      <BattlepassBuyAdvanceWin ref={win} {...parts} />
      <FixedPicture path="kit/halo" x={-390} y={-30} width={560} height={560} />
      <LoadedPicture ref={parts.rewardBg} x={-390} y={-30} width={402} height={560} />
      <node ref={parts.itemContent} name="offers" x={206} y={-36} height={580}>
        <Layout kind="row" spacing={40} fit="width" />
      </node>
    </Dialog>
  );
};
