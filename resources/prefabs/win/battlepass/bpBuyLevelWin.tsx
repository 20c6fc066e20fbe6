/*
 * Lays out the dialog for buying battle pass levels: a picture, a counter for the amount, the
 * price and the buy button. The controller holds counter, price and button together, so it can
 * keep the price in step with the chosen count.
 */
import { call, ref } from '#engine';
import { Counter, Dialog, FixedPicture, Price, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { BattlepassBuyLevelWin } from '#src/windows/battlepass/battlepassBuyLevelWin.ts';

export default () => {
  const win = ref(BattlepassBuyLevelWin);
  const parts = { countSelector: ref(CountSelect), priceView: ref(PriceViewComp), buyBtn: ref(CommonBtn) };
  // Built ahead because Dialog takes its buttons as a property, while the controller needs the
  // same button through its ref.
  const buy = <PrimaryButton ref={parts.buyBtn} name="buy" label={words_ch.btn_buy} onClick={call(win, 'clickBuy')} />;
  return (
    <Dialog
      name="bpBuyLevelWin"
      title={words_ch.btl_buylevel}
      width={720}
      height={540}
      onClose={call(win, 'onClose')}
      buttons={buy}
    >
      <BattlepassBuyLevelWin ref={win} {...parts} />
      <FixedPicture path="kit/halo" y={92} width={230} height={230} />
      <FixedPicture path="resruntime/item/10015" y={92} width={120} height={120} />
      <Counter ref={parts.countSelector} y={-30} showStep={false} />
      <Price ref={parts.priceView} y={-104} scaleX={1.2} scaleY={1.2} />
    </Dialog>
  );
};
