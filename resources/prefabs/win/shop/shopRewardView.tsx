/*
 * Builds a 720 by 400 offer: pack name on top, its goods in a sideways list, and below them buy
 * limit, price and buy button. ShopRewardView gets these by ref and takes the click in `buyClick`.
 */
import { call, Label, ref } from '#engine';
import { colors, FixedPicture, Press, Price, ScrollList, Text, Ware } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ShopRewardView } from '#src/windows/shop/shopRewardView.ts';

export default () => {
  const view = ref(ShopRewardView);
  const word = ref(Label);
  const parts = {
    packName: ref(Label),
    goods: ref(ListViewCtrl),
    priceview: ref(PriceViewComp),
    buyLimitLabel: ref(Label),
    buyBtn: ref(CommonBtn),
  };
  // Five cells of 118 with four gaps of 12 make 638 and fit the list's width of 680; six make 768
  // and have to scroll. The centring flag matters for packs that don't fill the width.
  const items = { itemWidth: 118, itemHeight: 118, spacingx: 12, spacingy: 6, alginHorizonCenter: true };
  return (
    <Ware name="shopRewardView" width={720} height={400} look="offer">
      <ShopRewardView ref={view} {...parts} />
      <Text ref={parts.packName} y={150} size={32} color={colors.title} outline={1.5} />
      <FixedPicture y={36} width={712} height={150} path="kit/band" />
      <ScrollList ref={parts.goods} y={36} width={680} height={130} horizontal list={items} />
      <Text ref={parts.buyLimitLabel} x={-200} y={-128} size={22} color={colors.soft} />
      <Price ref={parts.priceview} y={-128} scaleX={1.3} scaleY={1.3} />
      <Press
        ref={parts.buyBtn}
        name="buy"
        x={220}
        y={-128}
        width={202}
        height={66}
        pictureOff="kit/buttonOff"
        word={word}
        onClick={call(view, 'buyClick')}
      >
        <Text ref={word} size={26} />
      </Press>
    </Ware>
  );
};
