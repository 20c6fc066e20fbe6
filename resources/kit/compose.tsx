/*
 * Puts a price on a pill and a button into one node and ties them to a `ComposeViewComp` by refs.
 * The component is given the same `priceView` and `btn` refs that the price and the button fill,
 * and a click goes back to it as `clickCompose`.
 */
import { asset, call, Layout, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { PrimaryButton } from './buttons.tsx';
import { Price } from './items.tsx';

/** The button that makes a thing out of fragments, with what it costs above it. */
export function Compose({
  ref: view = ref(ComposeViewComp),
  ...place
}: NodeAttributes & { ref?: Ref<ComposeViewComp> }) {
  // Made on each call, so two of these on one screen have separate prices and buttons.
  const parts = { priceView: ref(PriceViewComp), btn: ref(CommonBtn) };
  // The pill spans 39 to 77 in height while the node ends at 33, so whoever places it must leave
  // 44 free above it.
  return (
    <node name="compose" width={232} height={66} {...place}>
      <ComposeViewComp ref={view} {...parts} />
      <node y={58} height={38}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Layout kind="row" padding={{ left: 18, right: 22 }} align="center" fit="width" />
        <Price ref={parts.priceView} showOwnCount />
      </node>
      <PrimaryButton ref={parts.btn} label={words_ch.btl_compose} width={232} onClick={call(view, 'clickCompose')} />
    </node>
  );
}
