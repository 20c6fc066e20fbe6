/*
 * Shows a currency's icon and count in a pill with an add button. The button sits in a node of its
 * own, `btnAdd`, so `Currencyitemcomp` can reach it apart from the pill.
 */
import { call, Label, Node, ref } from '#engine';
import { CurrencyPill, PillButton } from '#kit';
import { Currencyitemcomp } from '#src/ui/banner/currencyitemcomp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => {
  const entry = ref(Currencyitemcomp);
  const parts = { icon: ref(RuntimeImg), countLabel: ref(Label), btnAdd: ref(Node) };
  return (
    <CurrencyPill name="currencyitemview" icon={parts.icon} amount={parts.countLabel}>
      <Currencyitemcomp ref={entry} {...parts} />
      <node ref={parts.btnAdd}>
        <PillButton name="btnAdd" onClick={call(entry, 'addClick')} />
      </node>
    </CurrencyPill>
  );
};
