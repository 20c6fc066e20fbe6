/*
 * Lays out a small purchase dialog: the item's picture and name, a prompt, a counter, a price, and
 * buttons to cancel or buy. QuickBuyWin fills these parts through the refs and handles both the
 * purchase and the closing.
 */
import { call, Label, ref } from '#engine';
import { Counter, colors, Dialog, FixedPicture, LoadedPicture, PlainButton, Price, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { QuickBuyWin } from '#src/windows/shop/quickBuyWin.ts';

export default () => {
  const win = ref(QuickBuyWin);
  const parts = {
    icon: ref(RuntimeImg),
    itemName: ref(Label),
    promptLabel: ref(Label),
    countSelector: ref(CountSelect),
    priceView: ref(PriceViewComp),
    confirmBtn: ref(CommonBtn),
  };
  // One close call serves the cancel button and the dialog's own close control, so both ways out
  // run the same onClose.
  const close = call(win, 'onClose');
  const buttons = [
    <PlainButton name="cancel" label={words_ch.cancel} silent onClick={close} />,
    <PrimaryButton ref={parts.confirmBtn} name="buy" label={words_ch.btn_buy} onClick={call(win, 'buyClick')} />,
  ];
  // The halo and the icon share the centre y = 126, and the halo comes first so that it lies
  // behind. At 250 against 130 it shows 60 units on each side of the icon.
  return (
    <Dialog name="quickBuy" title={words_ch.btn_buy} width={720} height={600} onClose={close} buttons={buttons}>
      <QuickBuyWin ref={win} {...parts} />
      <FixedPicture path="kit/halo" y={126} width={250} height={250} />
      <LoadedPicture ref={parts.icon} y={126} width={130} height={130} />
      <Text ref={parts.itemName} y={32} size={28} color={colors.title} outline={1.5} />
      <Text ref={parts.promptLabel} y={-8} size={20} color={colors.soft} />
      <Counter ref={parts.countSelector} y={-62} showStep={false} />
      <Price ref={parts.priceView} y={-132} />
    </Dialog>
  );
};
