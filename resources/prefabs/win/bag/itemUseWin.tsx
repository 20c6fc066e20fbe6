/*
 * Lays out one dialog for both selling and using an item, with the item, its name, a counter and a
 * confirm button for either case. ItemUseWin gets refs to the parts that differ and so can switch
 * between the two.
 */
import { call, Label, Layout, Node, RichText, ref, Widget } from '#engine';
import { Counter, colors, Dialog, ItemView, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ItemUseWin } from '#src/windows/bag/itemUseWin.ts';

export default () => {
  const win = ref(ItemUseWin);
  // These refs sit on nodes that the Dialog makes; ItemUseWin gets the same ones and so reaches
  // the panel and title from outside.
  const frame = { panel: ref(Node), title: ref(Label) };
  const parts = {
    body: ref(Layout),
    item: ref(ItemComp),
    itemName: ref(Label),
    countSelect: ref(CountSelect),
    sellDesc: ref(RichText),
    btnSell: ref(Node),
    btnUse: ref(Node),
  };
  // Both buttons call the same method with no extra argument, so whether to sell or use must come
  // from ItemUseWin itself.
  const confirm = call(win, 'confirmClick');
  // Each button has a wrapper with its own ref, so that one can be hidden without the other.
  const buttons = [
    <node ref={parts.btnSell} width={202}>
      <PlainButton name="confirm" label={words_ch.sell} onClick={confirm} />
    </node>,
    <node ref={parts.btnUse} width={202}>
      <PrimaryButton name="confirm" label={words_ch.use} onClick={confirm} />
    </node>,
  ];
  // The warning is a child of sellDesc and hangs 20 below it, so it follows the height of the text
  // and disappears with it.
  return (
    <Dialog name="itemUseWin" title="" width={720} onClose={call(win, 'onClose')} buttons={buttons} parts={frame}>
      <ItemUseWin ref={win} {...frame} {...parts} />
      <node name="body" width={640}>
        <Widget top={96} />
        <Layout ref={parts.body} kind="column" spacing={18} align="center" fit="height" />
        <ItemView ref={parts.item} flags={{ enableNativeTips: false }} />
        <Text ref={parts.itemName} size={24} outline={1.3} />
        <Counter ref={parts.countSelect} showStep={false} />
        <node name="sellDesc">
          <RichText ref={parts.sellDesc} size={22} lineHeight={34} maxWidth={640} align="center" />
          <node>
            <Widget bottom={-20} />
            <Text text={words_ch.sell_warning} size={18} color={colors.quiet} />
          </node>
        </node>
      </node>
    </Dialog>
  );
};
