/*
 * Builds one shop ware as a card: name on top, picture on a halo, then countdown, buy limit and
 * prices, with marks for new, hot and sold. ShopCommonItem gets the changeable parts by ref and no
 * data is set here.
 */
import { asset, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, FixedPicture, LoadedPicture, Price, StruckPrice, Text } from '#kit';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ShopCommonItem } from '#src/windows/shop/shopCommonItem.ts';

/**
 * The disabled overlay takes this size less 6 each way, 182 by 280, which leaves a border of 3 on
 * every side.
 */
export const GOOD_SIZE = { width: 188, height: 286 };

export default () => {
  // `countdownNode` and `buyLimitNode` are whole nodes, so switching one hides its label with it;
  // the labels have their own refs for changing the words. `selectedIcon` and `disableIcon` get no
  // picture here.
  const parts = {
    ground: ref(Sprite),
    originPrice: ref(PriceComp),
    shopIcon: ref(RuntimeImg),
    shopName: ref(Label),
    disableIcon: ref(Sprite),
    selectedIcon: ref(Sprite),
    buyLimitLabel: ref(RichText),
    priceview: ref(PriceViewComp),
    countdownNode: ref(Node),
    sellcountdownLabel: ref(Label),
    newIcon: ref(Node),
    hotIcon: ref(Node),
    buySold: ref(Node),
    buyLimitNode: ref(Node),
  };
  // Later children draw over earlier ones, so the disabled overlay covers everything but the sold
  // mark. The prices stand in a row that fits its width, which keeps the pair centred on the pill
  // however long the numbers are; `countScale` lets the row reckon with the struck price's scale
  // of 0.84.
  return (
    <node name="shopCommonItem" {...GOOD_SIZE}>
      <Sprite ref={parts.ground} picture={asset('picture', 'kit/shop/ware')} />
      <ShopCommonItem {...parts} />
      <Text
        ref={parts.shopName}
        y={115}
        width={174}
        height={32}
        box="clip"
        align="center"
        size={22}
        color={colors.title}
      />
      <FixedPicture y={22} width={186} height={186} path="kit/halo" />
      <LoadedPicture ref={parts.shopIcon} y={24} width={112} height={112} />
      <node y={24} width={124} height={124}>
        <Sprite ref={parts.selectedIcon} />
      </node>
      <node ref={parts.countdownNode} y={-51} width={174} height={26}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Text ref={parts.sellcountdownLabel} size={17} color={colors.gain} />
      </node>
      <node ref={parts.buyLimitNode} y={-75}>
        <RichText ref={parts.buyLimitLabel} size={18} />
      </node>
      <FixedPicture y={-109} width={172} height={44} path="kit/pill">
        <node height={40}>
          <Layout kind="row" spacing={6} countScale align="center" fit="width" />
          <StruckPrice ref={parts.originPrice} scaleX={0.84} scaleY={0.84} />
          <Price ref={parts.priceview} />
        </node>
      </FixedPicture>
      <FixedPicture
        ref={parts.newIcon}
        active={false}
        x={65}
        y={88}
        width={48}
        height={24}
        path="base/baseui/icon_new"
      />
      <FixedPicture ref={parts.hotIcon} active={false} x={-65} y={88} width={48} height={24} path="kit/shop/hot" />
      <node width={GOOD_SIZE.width - 6} height={GOOD_SIZE.height - 6}>
        <Sprite ref={parts.disableIcon} />
      </node>
      <FixedPicture ref={parts.buySold} active={false} y={24} width={150} height={55} path="popup/shop/bg_sold" />
    </node>
  );
};
