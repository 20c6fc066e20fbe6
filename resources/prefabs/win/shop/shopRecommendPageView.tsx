/*
 * Builds the shop's recommendation page: art over the whole page, shading at the left and the
 * foot, then words, a card fan, a goods list and a sale corner with price and buy button.
 * ShopRecommendPageView gets the parts by ref and takes the buy click, while the fan's click goes
 * to its own CardFan. One clip fades in words, fan and sale in turn.
 */
import { Animation, type Clip, call, type Key, Label, Layout, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, DiscountBadge, FillsParent, FixedPicture, Press, Price, ScrollList, StruckPrice, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { CardFan } from '#src/windows/shop/cardFan.ts';
import { DiscountView } from '#src/windows/shop/discountView.ts';
import { ShopRecommendPageView } from '#src/windows/shop/shopRecommendPageView.ts';

/** Its parts come in one after the other over the art, as what is drawn for the first time takes its time. */
const appear = (seconds: number): readonly Key[] => [0, [seconds, 0], [seconds + 0.3, 255]];
/**
 * `appear(0.05)` holds opacity at 0 until 0.05 and reaches 255 at 0.35. The last part starts at
 * 0.15 and is done at 0.45, and the discount's scale settles at 0.5, so all of it fits into the
 * clip's 0.6 seconds. The keys of `moves` are node names and paths: rename `words`, `fan` or
 * `sale` below and its entrance no longer finds it.
 */
const entrance: Clip = {
  name: 'enter',
  seconds: 0.6,
  easing: 'sineOut',
  moves: {
    words: { opacity: appear(0.05) },
    fan: { opacity: appear(0.1) },
    sale: { opacity: appear(0.15) },
    'sale/discount': {
      scale: [
        [0.15, 1.6],
        [0.35, 0.9],
        [0.5, 1],
      ],
    },
  },
};

/** A hero and his eight cards. */
const GOODS = { width: 1182, height: 130 };
/**
 * Shared by the card picture and the press area, so that they cover each other. The sign within
 * the press area is turned back by -15 to stand upright.
 */
const CLOSED = { x: 10, y: -16, angle: 15 };

/**
 * The card picture is drawn first, then what CardFan puts into the empty `holder`, then the press
 * area, which therefore stays on top for the click.
 */
function Fan({ ref: fan }: { ref: Ref<CardFan> }) {
  const parts = { holder: ref(Node), sign: ref(Sprite) };
  return (
    <node name="fan">
      <Widget right={196} centerY={-112} />
      <CardFan ref={fan} {...parts} />
      <FixedPicture {...CLOSED} width={154} height={210} path="popup/buildwin/deck_card_bg" />
      <node ref={parts.holder} name="cards" />
      <Press
        name="open"
        {...CLOSED}
        width={200}
        height={220}
        hover="kit/roundHover"
        silent
        onClick={call(fan, 'buildCardBtnClick')}
      >
        <FixedPicture x={62} y={66} width={72} height={72} path="kit/ageRing">
          <node width={44} height={44} angle={-CLOSED.angle}>
            <Sprite ref={parts.sign} />
          </node>
        </FixedPicture>
      </Press>
    </node>
  );
}

export default () => {
  const page = ref(ShopRecommendPageView);
  // Kept out of `parts` because the button needs it, not the page: Press takes it as `word`.
  const buyWord = ref(Label);
  const parts = {
    artNode: ref(Node),
    deckName: ref(Label),
    desc: ref(Label),
    goods: ref(ListViewCtrl),
    fan: ref(CardFan),
    buyBtn: ref(CommonBtn),
    priceview: ref(PriceViewComp),
    originPrice: ref(PriceComp),
    discountNode: ref(Node),
    discount: ref(DiscountView),
  };
  // Widgets pin the groups to the page's edges, so they keep their distance from them at any page
  // size. The goods list is laid out at 1182 by 130, where nine cells of 118 and eight gaps of 12
  // take 1158, and then shrunk by 0.74 to about 875 by 96. Its `x` is 1182 / 2 = 591 because the
  // node is anchored at its left edge while the list is placed by its middle.
  return (
    <node name="shopRecommendPageView">
      <FillsParent />
      <ShopRecommendPageView ref={page} {...parts} />
      <Animation clips={[entrance]} />
      <node ref={parts.artNode} name="art">
        <FillsParent />
      </node>
      <FixedPicture width={700} path="kit/shop/side">
        <Widget left={0} top={0} bottom={0} />
      </FixedPicture>
      <FixedPicture height={210} path="kit/shop/foot">
        <Widget left={0} right={0} bottom={0} />
      </FixedPicture>
      <node name="words" anchorX={0} width={460}>
        <Widget left={74} top={70} />
        <Layout kind="column" spacing={16} align="start" fit="height" />
        <FixedPicture width={130} height={38} path="kit/shop/ribbon">
          <Text y={1} text={words_ch.first_deck} color={colors.title} />
        </FixedPicture>
        <Text ref={parts.deckName} size={76} color={colors.title} outline={3} />
        <Text ref={parts.desc} width={420} box="grow" align="left" size={23} lineHeight={36} outline={1.5} />
      </node>
      <Fan ref={parts.fan} />
      <node name="goods" anchorX={0} width={GOODS.width} height={GOODS.height} scaleX={0.74} scaleY={0.74}>
        <Widget left={30} bottom={18} />
        <ScrollList
          ref={parts.goods}
          x={GOODS.width / 2}
          {...GOODS}
          horizontal
          list={{ itemWidth: 118, itemHeight: 118, spacingx: 12, spacingy: 6 }}
        />
      </node>
      <node name="sale">
        <Widget right={196} bottom={60} />
        <DiscountBadge ref={parts.discountNode} discount={parts.discount} x={-250} y={166} />
        <StruckPrice ref={parts.originPrice} y={62} />
        <Press
          ref={parts.buyBtn}
          name="buy"
          width={250}
          height={76}
          picture="base/baseui/btn_07"
          pictureOff="kit/buttonOff"
          onClick={call(page, 'buyClick')}
          word={buyWord}
        >
          <Text ref={buyWord} size={26} color={0xffffff} />
          <Price ref={parts.priceview} ink="#3b2208" lackInk="#a8002a" scaleX={1.25} scaleY={1.25} />
        </Press>
      </node>
    </node>
  );
};
