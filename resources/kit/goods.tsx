/*
 * Builds the two halves of a shop: tiles of goods, and a panel with the selected good and its
 * order. `GoodShop` joins a scrolling list with that panel, while a tile is built on its own by
 * `GoodTileView`. The caller makes the refs with `goodTileRefs` or `goodShopRefs` and shares them
 * with its components, which then fill the labels and pictures. `GoodDetails` can also stand
 * alone, in a panel of another width and with another view of the good.
 */
import {
  type Attributes,
  asset,
  type Button,
  type Children,
  Label,
  Node,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { PrimaryButton } from './buttons.tsx';
import { Counter } from './choices.tsx';
import { colors } from './colors.ts';
import { Price } from './items.tsx';
import { FixedPicture, LoadedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import { ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

/**
 * Also the item size of the list in `GoodShop`, so tiles and grid change together. The mask over a
 * tile is 6 smaller, 234 by 342, and leaves a rim of 3 uncovered.
 */
const TILE = { width: 240, height: 348 };
/**
 * `inner` is the width of the contents, and leaves (420 - 376) / 2 = 22 on each side.
 */
const PANEL = { width: 420, inner: 376 };

/**
 * Needed anew for each tile, since the refs stand for the nodes of one tile. The frame, the mask
 * and the sold-out sign behind them start hidden, but the node of the limit starts visible.
 */
export const goodTileRefs = () => ({
  border: ref(Node),
  shopImg: ref(RuntimeImg),
  shopItemName: ref(Label),
  shopItemCountLabel: ref(Label),
  priceview: ref(PriceViewComp),
  buyLimitNode: ref(Node),
  buyLimitLabel: ref(Label),
  maskNode: ref(Node),
  soldOutNode: ref(Node),
});

type GoodTileProps = {
  name: string;
  /**
   * The same set that the tile's component gets.
   */
  parts: ReturnType<typeof goodTileRefs>;
  /** Its ground, where the shop has one of its own. */
  ground?: string;
  /**
   * They stand before the mask and the sold-out sign, so that these two cover what a shop adds as
   * well.
   */
  children: Children;
};

/** A tile of a `GoodShopView`. Its component is among the children, and so is what its shop adds. */
export const GoodTileView = ({ name, parts, ground = 'kit/shop/ware', children }: GoodTileProps) => (
  <node name={name} {...TILE}>
    <Sprite picture={asset('picture', ground)} />
    <node ref={parts.border} active={false} {...TILE}>
      <Sprite picture={asset('picture', 'kit/shop/wareOn')} />
    </node>
    <Text ref={parts.shopItemName} y={142} size={27} color={colors.title} />
    <FixedPicture y={26} width={232} height={232} path="kit/halo" />
    <LoadedPicture ref={parts.shopImg} y={28} width={140} height={140} />
    <Text ref={parts.shopItemCountLabel} anchorX={1} x={84} y={-36} size={29} color={0xffffff} outline={2} />
    <node ref={parts.buyLimitNode} y={-82}>
      <Text ref={parts.buyLimitLabel} size={23} color={colors.soft} />
    </node>
    <FixedPicture y={-136} width={218} height={52} path="kit/pill">
      <Price ref={parts.priceview} scaleX={1.2} scaleY={1.2} />
    </FixedPicture>
    {children}
    <FixedPicture
      ref={parts.maskNode}
      active={false}
      width={TILE.width - 6}
      height={TILE.height - 6}
      path="popup/shop/bg_zz_db"
    />
    <FixedPicture ref={parts.soldOutNode} active={false} y={28} width={186} height={68} path="popup/shop/bg_sold" />
  </node>
);

/**
 * The details are two nodes of height 1, one held at the top of the parent and one at its bottom.
 * Places in them therefore count from that end: the name is about 46 below the top, the buy button
 * about 68 above the bottom. A taller panel only widens the space between, and the parent needs a
 * height of its own.
 */
type GoodDetailsProps = {
  /**
   * Just the five refs that are used here. `GoodShop` passes its whole larger set, which fits
   * because it has these names among others.
   */
  parts: {
    shopItemName: Ref<Label>;
    desc: Ref<Label>;
    priceview: Ref<PriceViewComp>;
    countSelect: Ref<CountSelect>;
    buyBtn: Ref<CommonBtn>;
  };
  /**
   * Without it 376. The description is 20 narrower, so 356, and grows downwards from 262 below the
   * top.
   */
  width?: number;
  onBuy: Attributes<Button>['clicks'];
  /** Stands below the description. */
  beside?: Children;
  /** What is seen of the good. */
  children: Children;
};

/** The good that is selected in a shop: what it is, how many, and for how much. It fills a panel from both ends. */
export const GoodDetails = ({ parts, width = PANEL.inner, onBuy, beside, children }: GoodDetailsProps) => (
  <>
    <node name="about" width={width} height={1}>
      <Widget top={0} />
      <Text ref={parts.shopItemName} y={-46} size={30} color={colors.title} outline={1.5} />
      <FixedPicture y={-166} width={330} height={330} path="kit/halo" />
      <node y={-166}>{children}</node>
      <Text
        ref={parts.desc}
        y={-262}
        anchorY={1}
        width={width - 20}
        box="grow"
        align="center"
        size={21}
        lineHeight={32}
      />
      {beside}
    </node>
    <node name="order" width={width} height={1}>
      <Widget bottom={0} />
      <node y={252}>
        <Rule width={width} />
      </node>
      <Counter ref={parts.countSelect} y={204} scaleX={0.9} scaleY={0.9} showMax={false} />
      <Price ref={parts.priceview} y={140} scaleX={1.3} scaleY={1.3} />
      <PrimaryButton
        ref={parts.buyBtn}
        name="buy"
        y={68}
        width={280}
        height={72}
        label={words_ch.btn_buy}
        onClick={onBuy}
      />
    </node>
  </>
);

/**
 * One set for the whole shop: `GoodShop` uses the refs of the list, the panel, the picture and the
 * limit, and hands the set on to `GoodDetails` for the others.
 */
export const goodShopRefs = () => ({
  ctrl: ref(ListViewCtrl),
  itemInfoNode: ref(Node),
  shopItemImg: ref(RuntimeImg),
  shopItemName: ref(Label),
  desc: ref(Label),
  limitNode: ref(Node),
  limitCountLabel: ref(Label),
  priceview: ref(PriceViewComp),
  countSelect: ref(CountSelect),
  buyBtn: ref(CommonBtn),
});

/**
 * The panel takes 420 and a margin of 14 on the right, 434 in all; the list ends 452 from that
 * side, which leaves 18 between them. A foot raises the panel's lower edge by its height: with 100
 * the panel ends at 114, right where the foot begins. Without one it ends at 14. The panel is
 * hidden at first.
 */
type GoodShopProps = {
  parts: ReturnType<typeof goodShopRefs>;
  /**
   * Passed through `GoodDetails` to the buy button.
   */
  onBuy: Attributes<Button>['clicks'];
  /** Between two tiles. */
  gap?: number;
  /** What else the shop can do: so much of the height below the selected good. */
  foot?: { height: number; children: Children };
};

/** What a `GoodShopView` consists of: tiles on the left, the selected good on the right. It fills its parent. */
export const GoodShop = ({ parts, onBuy, gap = 14, foot }: GoodShopProps) => (
  <>
    <ScrollList ref={parts.ctrl} list={{ itemWidth: TILE.width, itemHeight: TILE.height, spacingx: gap, spacingy: 12 }}>
      <Widget left={14} right={PANEL.width + 32} top={14} bottom={14} />
    </ScrollList>
    {foot && (
      <node name="foot" width={PANEL.width} height={foot.height}>
        <Widget right={14} bottom={14} />
        {foot.children}
      </node>
    )}
    <node ref={parts.itemInfoNode} name="itemInfo" active={false} width={PANEL.width}>
      <Widget right={14} top={14} bottom={14 + (foot?.height ?? 0)} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <GoodDetails
        parts={parts}
        onBuy={onBuy}
        beside={
          <node ref={parts.limitNode} y={-366}>
            <Text anchorX={1} x={6} text={words_ch.l_limit} size={20} color={colors.gain} />
            <Text ref={parts.limitCountLabel} anchorX={0} x={14} size={20} color={colors.gain} />
          </node>
        }
      >
        <LoadedPicture ref={parts.shopItemImg} width={130} height={130} />
      </GoodDetails>
    </node>
  </>
);
