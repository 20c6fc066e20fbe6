/*
 * Shows an amount with its icon in a currency pill, with a question button beside it.
 * `BannerItemComp` gets the refs to these parts, and the button calls its `clickQuestion`.
 */
import { call, Label, Node, ref } from '#engine';
import { CurrencyPill, PillButton } from '#kit';
import { BannerItemComp } from '#src/ui/banner/bannerItemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => {
  const entry = ref(BannerItemComp);
  const parts = { iconImg: ref(RuntimeImg), itemCountLabel: ref(Label), questionIcon: ref(Node) };
  return (
    <CurrencyPill name="banneritemview" icon={parts.iconImg} amount={parts.itemCountLabel}>
      <BannerItemComp ref={entry} {...parts} />
      <node ref={parts.questionIcon}>
        <PillButton name="question" asks onClick={call(entry, 'clickQuestion')} />
      </node>
    </CurrencyPill>
  );
};
