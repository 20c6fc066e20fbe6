/*
 * Draws the pieces that goods in the shop are put together from: a ground, a ribbon, a discount
 * seal and a large moving picture of a hero. The functions return node trees and keep no state, so
 * whatever changes later is reached through refs. The seal makes the refs for its digits itself
 * and hands them to `DiscountView`, while the ribbon takes its label's ref from the caller.
 */
import {
  Animation,
  asset,
  type Clip,
  type Label,
  Mask,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { DiscountView } from '#src/windows/shop/discountView.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { FillsParent } from './frame.tsx';
import { FixedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * `look` is also the last part of the picture's path, so `offer` loads `kit/shop/offer`; a new
 * look needs a picture of the same name.
 */
type WareProps = ElementProps & { ref?: Ref<Node>; look?: 'ware' | 'pack' | 'offer' | 'flash' };

/** What a good with all that belongs to it stands on, of any size. */
export const Ware = ({ look = 'ware', children, ...place }: WareProps) => (
  <node {...place}>
    <Sprite picture={asset('picture', `kit/shop/${look}`)} />
    {children}
  </node>
);

type RibbonLabelProps = NodeAttributes & { ref?: Ref<Node>; label: Ref<Label>; text?: string };
/** A few words that praise a good. */
export const PraiseRibbon = ({ ref: holder, label, text, width = 180, ...place }: RibbonLabelProps) => (
  <FixedPicture ref={holder} name="ribbon" {...place} width={width} height={40} path="kit/shop/ribbon">
    <Text ref={label} y={1} text={text} size={20} color={colors.title} />
  </FixedPicture>
);

/**
 * Starts without a picture; the sprite's ref goes to `DiscountView`, and the node only reserves
 * the 40 × 56 box.
 */
const Digit = ({ ref: sprite, x }: { ref: Ref<Sprite>; x: number }) => (
  <node x={x} width={40} height={56}>
    <Sprite ref={sprite} />
  </node>
);

/** A seal with the discount in tenths of the full price. */
export function DiscountBadge({ ref: holder, discount, ...place }: NodeAttributes & DiscountBadgeProps) {
  // The keys are spread into `DiscountView` as its fields, so they must keep its names. The dot is
  // held as a node and not as a sprite, because it is a text.
  const parts = { firstNum: ref(Sprite), dot: ref(Node), dotNum: ref(Sprite) };
  // `place` comes last, so a caller may replace the size, but the offsets inside are fixed and
  // won't follow it. The digits are 40 wide at -26 and 22, so they cover -46 to -6 and 2 to 42,
  // and the dot stands in the gap between.
  return (
    <FixedPicture ref={holder} name="discount" width={180} height={180} path="kit/shop/burst" {...place}>
      <node x={-14} y={4}>
        <DiscountView ref={discount} {...parts} />
        <Digit ref={parts.firstNum} x={-26} />
        <node ref={parts.dot} x={-1} y={-16}>
          <Text y={6} text="·" size={44} color={0xffffff} outline={2} />
        </node>
        <Digit ref={parts.dotNum} x={22} />
      </node>
      <Text x={44} y={-2} text={words_ch.disCount} size={30} color={colors.title} outline={2} />
    </FixedPicture>
  );
}
type DiscountBadgeProps = { ref?: Ref<Node>; discount: Ref<DiscountView> };

/**
 * The scale runs from 1 to 1.05 and back, so the loop closes without a jump. `scene` is the name
 * of the node in `PackArt`, and the two have to change together.
 */
const sway: Clip = {
  name: 'sway',
  seconds: 8,
  loop: true,
  easing: 'sineInOut',
  moves: { scene: { scale: [1, 1.05, 1] } },
};

/** The hero of a pack, larger than life, for the shop's window display; `x` moves him off its middle. */
export const PackArt = ({ skin, x }: { skin: number; x: number }) => (
  <node name="packArt">
    <FillsParent />
    <Mask />
    <Animation clips={[sway]} />
    <node name="scene" x={x} width={2000} height={900}>
      <Sprite />
      <RuntimeImg preLoadPath={`hero_fullscreen/${skin}`} />
    </node>
  </node>
);
