/*
 * Lays out the shop window: side tabs and five contents stacked in the same panel, all of them
 * inactive at first. ShopWin holds the tab group and the script of each content, so switching
 * between them is its work. Each content function takes its script's ref from the window, makes
 * the refs for its own parts and hands them to that script. Purchases in the common content run
 * from the details panel back to CommonGoods, while the daily offer's button calls its own script.
 * List cells take their sizes from the item prefabs, so those stay the only place to change them.
 */
import {
  Animation,
  asset,
  type Children,
  type Clip,
  call,
  Label,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import {
  colors,
  FillsParent,
  FixedPicture,
  FullWindow,
  GoodDetails,
  ItemView,
  PraiseRibbon,
  PrimaryButton,
  ScrollList,
  SideTabs,
  SignButton,
  StruckText,
  Text,
  Ware,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { CommonGoods } from '#src/windows/shop/commonGoods.ts';
import { DailyGoods } from '#src/windows/shop/dailyGoods.ts';
import { SeckillGoods } from '#src/windows/shop/seckillGoods.ts';
import { ShopFirstView } from '#src/windows/shop/shopFirstView.ts';
import type { ContentName } from '#src/windows/shop/shopGoods.ts';
import { ShopItemInfoComp } from '#src/windows/shop/shopItemInfoComp.ts';
import { ShopSpecialGiftItem } from '#src/windows/shop/shopSpecialGiftItem.ts';
import { ShopWin } from '#src/windows/shop/shopWin.ts';
import { SpecialGoods } from '#src/windows/shop/specialGoods.ts';
import { GOOD_SIZE } from './shopCommonItem.tsx';
import { SECKILL_SIZE } from './shopSeckillItem.tsx';
import { DAILY_SIZE } from './shopSpecialDailyItem.tsx';
import { PACK_SIZE } from './shopSpecialItem.tsx';

/**
 * The empty path stands for the animated node itself, so a content fades in as a whole, from 0 to
 * 255.
 */
const enter: Clip = { name: 'enter', seconds: 0.2, easing: 'sineOut', moves: { '': { opacity: [0, 255] } } };

/** Inside the panel's edge. */
const EDGE = 13;
/** As high as all contents that don't fill the panel, which is wider on phones. */
const ROOM = { width: 1290, height: 740 };
/**
 * The inner width leaves 22 on either side: (420 - 376) / 2. The common list also keeps its
 * distance by this width.
 */
const INFO = { width: 420, inner: 376 };

/** What one or more tabs show. */
const Content = ({ name, children }: { name: ContentName; children: Children }) => (
  <node name={name} active={false}>
    <Widget left={EDGE} right={EDGE} top={EDGE} bottom={EDGE} />
    <Animation clips={[enter]} />
    {children}
  </node>
);

function First({ ref: view }: { ref: Ref<ShopFirstView> }) {
  const parts = { pageNode: ref(Node), turning: ref(Node) };
  // The pages come before the arrows, so the arrows are drawn over them. The arrow picture points
  // back; for next, the node around the button is mirrored, with its widget on that same node, so
  // one picture serves both ways.
  return (
    <Content name="firstcontent">
      <ShopFirstView ref={view} {...parts} />
      <node ref={parts.pageNode} name="pages">
        <FillsParent />
      </node>
      <node ref={parts.turning} name="turning">
        <FillsParent />
        <node>
          <Widget left={38} centerY={20} />
          <SignButton name="prev" picture="kit/back" width={64} height={64} onClick={call(view, 'onPreClick')} />
        </node>
        <node scaleX={-1}>
          <Widget right={38} centerY={20} />
          <SignButton name="next" picture="kit/back" width={64} height={64} onClick={call(view, 'onNextClick')} />
        </node>
      </node>
    </Content>
  );
}

function Details({ ref: info, onBuy }: { ref: Ref<ShopItemInfoComp>; onBuy: ReturnType<typeof call> }) {
  // Only the countdown and the reward list are attached here. The whole set also goes to
  // GoodDetails, which is where the name, description, price, count and buy button have to be
  // attached.
  const parts = {
    shopItemName: ref(Label),
    desc: ref(Label),
    countdownLabel: ref(Label),
    priceview: ref(PriceViewComp),
    countSelect: ref(CountSelect),
    buyBtn: ref(CommonBtn),
    ctrl: ref(ListViewCtrl),
  };
  // Three items take 3 × 118 + 2 × 5 = 364, which still fits the inner width of 376 without
  // scrolling.
  const items = { itemWidth: 118, itemHeight: 118, spacingx: 5, spacingy: 4, alginHorizonCenter: true };
  // Made here but placed by GoodDetails, which gets it as what stands beside its own parts.
  const countdown = <Text ref={parts.countdownLabel} y={-366} size={20} color={colors.gain} />;
  return (
    <node name="shopItemInfo" width={INFO.width} height={ROOM.height}>
      <Widget right={14} top={14} bottom={14} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <ShopItemInfoComp ref={info} {...parts} />
      <GoodDetails parts={parts} width={INFO.inner} onBuy={onBuy} beside={countdown}>
        <ScrollList ref={parts.ctrl} width={INFO.inner} height={130} horizontal list={items} />
      </GoodDetails>
    </node>
  );
}

function Common({ ref: common }: { ref: Ref<CommonGoods> }) {
  const parts = { ctrl: ref(ListViewCtrl), shopItemInfo: ref(ShopItemInfoComp) };
  const cells = { itemWidth: GOOD_SIZE.width, itemHeight: GOOD_SIZE.height, spacingx: 6, spacingy: 10 };
  // The list stops 440 from the right edge. The details take 14 + 420 = 434 of that, so 6 remain
  // between the two. The buy press is passed down as onBuy because CommonGoods, not the details'
  // own script, handles it.
  return (
    <Content name="commoncontent">
      <CommonGoods ref={common} {...parts} />
      <ScrollList ref={parts.ctrl} list={cells}>
        <Widget left={8} right={INFO.width + 20} top={10} bottom={12} />
      </ScrollList>
      <Details ref={parts.shopItemInfo} onBuy={call(common, 'clickCommonBuy')} />
    </Content>
  );
}

function Special({ ref: special }: { ref: Ref<SpecialGoods> }) {
  const ctrl = ref(ListViewCtrl);
  // Two packs and their gap take 2 × 624 + 8 = 1256 of the list's 1296, and two rows take 2 × 352
  // + 10 = 714 of its 740.
  const cells = { itemWidth: PACK_SIZE.width, itemHeight: PACK_SIZE.height, spacingx: 8, spacingy: 10, column: 2 };
  return (
    <Content name="specialcontent">
      <SpecialGoods ref={special} ctrlSpecial={ctrl} />
      <ScrollList ref={ctrl} x={12} width={ROOM.width + 6} height={ROOM.height} list={cells} />
    </Content>
  );
}

function Offer({ ref: offer, ...place }: NodeAttributes & { ref: Ref<ShopSpecialGiftItem> }) {
  const parts = {
    body: ref(Node),
    itemName: ref(Label),
    slot: ref(ItemComp),
    timeLabel: ref(Label),
    discountNode: ref(Node),
    discountLabel: ref(Label),
    originPrice: ref(Label),
    line: ref(Node),
    buyLimitLabel: ref(Label),
    buyBtn: ref(CommonBtn),
  };
  // The script sits on the outer node and holds the ware as body, so the body can be switched off
  // without switching off the script. The halo comes before the item to lie behind it, and the
  // ribbon after it to lie on top.
  return (
    <node name="dailyOffer" {...place}>
      <ShopSpecialGiftItem ref={offer} {...parts} />
      <Ware ref={parts.body} width={410} height={718} look="offer">
        <Text ref={parts.itemName} y={306} size={30} color={colors.title} outline={1.5} />
        <FixedPicture y={258} width={200} height={34} path="kit/pill">
          <Text ref={parts.timeLabel} size={20} color={colors.gain} />
        </FixedPicture>
        <FixedPicture y={70} width={400} height={400} path="kit/halo" />
        <ItemView ref={parts.slot} y={70} scaleX={1.7} scaleY={1.7} />
        <PraiseRibbon ref={parts.discountNode} label={parts.discountLabel} x={110} y={190} width={110} angle={-8} />
        <StruckText ref={parts.originPrice} line={parts.line} y={-110} size={26} />
        <Text ref={parts.buyLimitLabel} y={-164} size={20} color={colors.soft} />
        <PrimaryButton
          ref={parts.buyBtn}
          name="buyOffer"
          y={-252}
          width={280}
          height={72}
          label=""
          onClick={call(offer, 'buyShopItem')}
        />
      </Ware>
    </node>
  );
}

function Daily({ ref: daily }: { ref: Ref<DailyGoods> }) {
  const parts = { ctrlSpecialDaily: ref(ListViewCtrl), shopDailySuperInfo: ref(ShopSpecialGiftItem) };
  // Four rows take 4 × 170 + 3 × 12 = 716, so they fit the height of 740 without scrolling.
  const cells = { itemWidth: DAILY_SIZE.width, itemHeight: DAILY_SIZE.height, spacingx: 0, spacingy: 12 };
  // List and offer share a fixed room reaching from -645 to 645. The list is 860 wide around -215,
  // so it ends at 215; the offer is 410 wide around 438, so it begins at 233. Widening either one
  // eats into the 18 between them.
  return (
    <Content name="specialdailycontent">
      <DailyGoods ref={daily} {...parts} />
      <node {...ROOM}>
        <ScrollList
          ref={parts.ctrlSpecialDaily}
          x={-215}
          width={DAILY_SIZE.width + 24}
          height={ROOM.height}
          list={cells}
        />
        <Offer ref={parts.shopDailySuperInfo} x={438} />
      </node>
    </Content>
  );
}

function Seckill({ ref: seckill }: { ref: Ref<SeckillGoods> }) {
  const ctrl = ref(ListViewCtrl);
  // This list scrolls sideways, unlike the other lists of goods in this window.
  const cells = { itemWidth: SECKILL_SIZE.width, itemHeight: SECKILL_SIZE.height, spacingx: 24, spacingy: 20 };
  return (
    <Content name="seckillcontent">
      <SeckillGoods ref={seckill} ctrl={ctrl} />
      <ScrollList ref={ctrl} {...ROOM} horizontal list={{ ...cells, alginHorizonCenter: true }} />
    </Content>
  );
}

export default () => {
  const win = ref(ShopWin);
  // These keys are the property names ShopWin receives. The same refs go to the content functions
  // below, which attach each script to its node; a content added here needs both.
  const parts = {
    tabGroup: ref(TabGroup),
    firstMain: ref(ShopFirstView),
    common: ref(CommonGoods),
    special: ref(SpecialGoods),
    daily: ref(DailyGoods),
    seckill: ref(SeckillGoods),
  };
  const tabs = <SideTabs ref={parts.tabGroup} />;
  return (
    <FullWindow name="shopWin" title={words_ch.shop_title} onBack={call(win, 'onClose')} tabs={tabs}>
      <ShopWin ref={win} {...parts} />
      <First ref={parts.firstMain} />
      <Common ref={parts.common} />
      <Special ref={parts.special} />
      <Daily ref={parts.daily} />
      <Seckill ref={parts.seckill} />
    </FullWindow>
  );
};
