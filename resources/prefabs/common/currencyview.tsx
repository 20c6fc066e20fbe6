/*
 * Shows gold and diamonds in a row, with a button on both pills that calls `showRecharge` on the
 * one `CurrencyView`.
 */
import { call, Label, Layout, Node, ref } from '#engine';
import { CurrencyPill, PillButton } from '#kit';
import { gameconf } from '#proto';
import { CurrencyView } from '#src/ui/banner/currencyView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;

/** Grows to the left from its place. */
export default () => {
  const view = ref(CurrencyView);
  // The numbers don't follow the order on screen: `current_2_count` is gold, which comes first,
  // and `current_1_count` is diamonds.
  const parts = { currencyNode: ref(Node), current_1_count: ref(Label), current_2_count: ref(Label) };
  // A function, as two nodes need a layout of their own: the inner one fits the pills, the outer
  // one fits the inner.
  const row = () => <Layout kind="row" spacing={16} fit="width" />;
  const recharge = () => <PillButton name="btn_add" silent onClick={call(view, 'showRecharge')} />;
  return (
    <node name="currencyview" anchorX={1} height={32}>
      <CurrencyView ref={view} {...parts} />
      {row()}
      <node ref={parts.currencyNode} height={32}>
        {row()}
        <CurrencyPill name="gold" icon={ViewUtil.getCurrencyIconPath(CURTGold)} amount={parts.current_2_count}>
          {recharge()}
        </CurrencyPill>
        <CurrencyPill name="diamonds" icon={ViewUtil.getCurrencyIconPath(CURTDiamond)} amount={parts.current_1_count}>
          {recharge()}
        </CurrencyPill>
      </node>
    </node>
  );
};
