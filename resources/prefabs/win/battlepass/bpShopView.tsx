/*
 * Joins the kit's goods shop to BattlepassShopView: both share one set of refs, and a purchase
 * click goes to the view's clickBuy.
 */
import { call, ref } from '#engine';
import { FillsParent, GoodShop, goodShopRefs } from '#kit';
import { BattlepassShopView } from '#src/windows/battlepass/battlepassShopView.ts';

export default () => {
  const view = ref(BattlepassShopView);
  const parts = goodShopRefs();
  return (
    <node name="bpShopView">
      <FillsParent />
      <BattlepassShopView ref={view} {...parts} />
      <GoodShop parts={parts} onBuy={call(view, 'clickBuy')} />
    </node>
  );
};
