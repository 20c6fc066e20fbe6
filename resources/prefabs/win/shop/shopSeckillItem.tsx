/*
 * Builds one tall flash-sale ware: name, countdown, picture, a count, the sale price over the
 * struck one, and a foot shared by a status word and the buy button. ShopSeckillItem gets the
 * changeable parts by ref and takes the click in `requestBuy`.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, FixedPicture, LoadedPicture, Price, PrimaryButton, StruckPrice, Text, Ware } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ShopSeckillItem } from '#src/windows/shop/shopSeckillItem.ts';

/**
 * The ware and its grey cover both take this size, so the cover still fits when it changes.
 */
export const SECKILL_SIZE = { width: 400, height: 690 };

export default () => {
  const item = ref(ShopSeckillItem);
  // `buyBtn` is the node around the button, so switching it hides the button whole. It lies at y
  // -256 like `statusLabel`, so the two would overlap if both showed something.
  const parts = {
    shopName: ref(Label),
    shopIcon: ref(RuntimeImg),
    priceview: ref(PriceViewComp),
    originPrice: ref(PriceComp),
    countdownNode: ref(Node),
    countdownLabel: ref(Label),
    warningIcon: ref(Node),
    countLabel: ref(RichText),
    greyBg: ref(Node),
    statusIcon: ref(Sprite),
    statusLabel: ref(Label),
    buyBtn: ref(Node),
  };
  // The grey cover starts inactive and stands after picture, count and prices, so it dulls them,
  // while status icon, status word and buy button come later and stay clear. The countdown pill
  // fits its row: padding of 18 on both sides, a mark of 24 and a gap of 8 make 68, plus the width
  // of the time. The sale price sits in a node fixed at 120, so its row doesn't shift with the
  // number of digits.
  return (
    <Ware name="shopSeckillItem" {...SECKILL_SIZE} look="flash">
      <ShopSeckillItem ref={item} {...parts} />
      <Text ref={parts.shopName} y={300} size={32} color={colors.title} outline={1.5} />
      <node ref={parts.countdownNode} y={250} height={32}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Layout kind="row" spacing={8} padding={{ left: 18, right: 18 }} align="center" fit="width" />
        <FixedPicture ref={parts.warningIcon} width={24} height={24} path="kit/waiting" />
        <Text ref={parts.countdownLabel} size={20} color={colors.gain} />
      </node>
      <FixedPicture y={90} width={390} height={390} path="kit/halo" />
      <LoadedPicture ref={parts.shopIcon} y={92} width={200} height={200} />
      <node y={-62}>
        <RichText ref={parts.countLabel} size={22} />
      </node>
      <node y={-122} height={44}>
        <Layout kind="row" spacing={12} align="center" fit="width" />
        <Text text={words_ch.seckill_price} size={24} color={colors.value} />
        <node width={120} height={44}>
          <Price ref={parts.priceview} scaleX={1.3} scaleY={1.3} />
        </node>
      </node>
      <node y={-168} height={28}>
        <Layout kind="row" spacing={6} align="center" fit="width" />
        <Text text={words_ch.seckill_originPrice} size={20} color={colors.soft} />
        <StruckPrice ref={parts.originPrice} />
      </node>
      <node ref={parts.greyBg} active={false} {...SECKILL_SIZE}>
        <Sprite picture={asset('picture', 'kit/veil')} />
      </node>
      <node y={92} scaleX={1.5} scaleY={1.5}>
        <Sprite ref={parts.statusIcon} sizeMode="own" />
      </node>
      <Text ref={parts.statusLabel} y={-256} size={28} color={colors.soft} />
      <node ref={parts.buyBtn} y={-256}>
        <PrimaryButton name="buy" width={260} label={words_ch.btn_buy} onClick={call(item, 'requestBuy')} />
      </node>
    </Ware>
  );
};
