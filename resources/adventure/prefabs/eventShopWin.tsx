/*
 * Lays out a shop dialog with a shelf of goods, a description line, a refresh button with its
 * note, and a buy button. EventShopWin gets refs to the list and to whatever changes, and the
 * buttons call back into it.
 */
import { call, Label, ref } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { EventShopWin } from '#src/windows/adventure/stages/eventShopWin.ts';

const SIZE = { width: 1500, height: 640 };
/** Six goods stand side by side. */
const SHELF = { itemWidth: 216, itemHeight: 314, spacingx: 16, spacingy: 8 };

export default () => {
  const win = ref(EventShopWin);
  const parts = { ctrl: ref(ListViewCtrl), descLabel: ref(Label), refreshLabel: ref(Label), buyBtn: ref(CommonBtn) };
  // Six tiles of 216 with five gaps of 16 take 1376, which fits the list's width of 1436. Its
  // height of 336 holds one row of 314, so changing SHELF means checking both sizes.
  return (
    <Dialog name="eventShopWin" title={words_ch.lobby_shop} {...SIZE} onClose={call(win, 'onClose')}>
      <EventShopWin ref={win} {...parts} />
      <ScrollList ref={parts.ctrl} y={46} width={1436} height={336} list={SHELF} />
      <Text ref={parts.descLabel} y={-156} size={24} color={colors.soft} />
      <PlainButton name="refresh" x={-590} y={-240} label={words_ch.btl_refresh} onClick={call(win, 'clickRefresh')} />
      <Text ref={parts.refreshLabel} x={-470} y={-240} anchorX={0} size={22} color={colors.soft} />
      <PrimaryButton
        ref={parts.buyBtn}
        name="buy"
        x={560}
        y={-240}
        width={260}
        height={76}
        label={words_ch.btn_buy}
        onClick={call(win, 'clickBuy')}
      />
    </Dialog>
  );
};
