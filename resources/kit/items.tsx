/*
 * Draws items, prices and reward chests, and the bar on which a quest's chests stand. Each builder
 * makes refs, passes them to the component that knows the data and puts them on the sprites and
 * labels, so that the component fills what is drawn. Chest is the exception: it takes its refs and
 * its component from outside, so that different components can use the same look. QuestChest is
 * one such use, with RewardItemComp.
 */
import {
  type Attributes,
  asset,
  type Children,
  call,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  RichText,
  ref,
  Sprite,
} from '#engine';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { QuestRewards } from '#src/ui/items/questRewards.ts';
import { RewardItemComp } from '#src/ui/items/rewardItemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

/**
 * `flags` go to ItemComp and the remaining props to the node. Spread after the parts, a flag wins
 * over a part of the same name.
 */
export type ItemViewProps = ElementProps & { ref?: Ref<ItemComp>; flags?: Attributes<ItemComp> };

/** A thing that the player has or gets, 118 wide and high; its name hangs below. */
export function ItemView({ ref: item, flags, children, ...place }: ItemViewProps) {
  // `itemName` belongs to a label that starts inactive, so a view that wants the name must switch
  // it on as well as fill it.
  const parts = {
    frame: ref(Sprite),
    itemImg: ref(RuntimeImg),
    countLabel: ref(Label),
    countdownLabel: ref(Label),
    itemName: ref(Label),
  };
  // The frame shows the `quality_1` picture until another is set. The count is anchored at its
  // right end, x 49, so longer numbers grow to the left, and `widest` stops them at 100, which is
  // x -51. The name at y -78 lies below the lower edge at -59, so rows of items need room for it.
  return (
    <node name="item" width={118} height={118} {...place}>
      <Sprite ref={parts.frame} picture={asset('picture', 'base/item/quality_1')} />
      <ItemComp ref={item} {...parts} {...flags} />
      <LoadedPicture ref={parts.itemImg} y={2} width={88} height={88} />
      <Text ref={parts.countdownLabel} anchorX={0} x={-48} y={42} size={16} color={colors.gain} outline={2} legible />
      <Text
        ref={parts.countLabel}
        anchorX={1}
        x={49}
        y={-41}
        widest={100}
        size={21}
        color={0xffffff}
        outline={2}
        legible
      />
      <Text ref={parts.itemName} active={false} y={-78} size={18} outline={1.3} />
      {children}
    </node>
  );
}

/**
 * Takes just these four attributes from PriceViewComp, so their types follow the component. `ref`
 * is the component's, not the node's.
 */
export type PriceProps = NodeAttributes & Pick<Attributes<PriceViewComp>, 'ref' | 'showOwnCount' | 'ink' | 'lackInk'>;

/** What something costs: the currency or item, and how much of it. */
export function Price({ ref: price, showOwnCount, ink, lackInk, ...place }: PriceProps) {
  // The price is a RichText and not a Label, so one line can carry more than one colour.
  const parts = { currencyIcon: ref(RuntimeImg), priceLabel: ref(RichText) };
  // The row's width follows its content: a text 60 wide makes 32 + 6 + 60 = 98. The price has its
  // own node so that the row can place it beside the icon.
  return (
    <node name="priceview" height={32} {...place}>
      <Layout kind="row" spacing={6} align="center" fit="width" />
      <PriceViewComp ref={price} {...parts} showOwnCount={showOwnCount} ink={ink} lackInk={lackInk} />
      <LoadedPicture ref={parts.currencyIcon} width={32} height={32} />
      <node>
        <RichText ref={parts.priceLabel} size={22} color={0xffffff} />
      </node>
    </node>
  );
}

/**
 * One size for the node, the press area, the ground and the veil, so a press counts over the whole
 * picture. QuestStrip's own node is 101 square as well.
 */
const CHEST = { width: 101, height: 101 };

/** What is seen of a chest, by the names of its fields. */
export const chestRefs = () => ({
  ground: ref(Sprite),
  rewardIcon: ref(Sprite),
  bg_rewarded: ref(Node),
  scoreLabel: ref(Label),
});

type ChestProps = NodeAttributes & {
  /**
   * Must be the same object that the component in `children` receives; with another set it would
   * fill refs that belong to no visible part.
   */
  refs: ReturnType<typeof chestRefs>;
  /**
   * Handed in because Chest does not know its component; QuestChest binds it to `getReward`.
   */
  onClick: PressProps['onClick'];
  /** The component that fills it. */
  children: Children;
};
/** A chest with what opens it at its foot. */
export const Chest = ({ refs, onClick, children, ...place }: ChestProps) => (
  <node name="rewardItem" {...CHEST} {...place}>
    {children}
    <Press {...CHEST} onClick={onClick}>
      <node {...CHEST}>
        <Sprite ref={refs.ground} picture={asset('picture', 'base/baseui/bg_reward')} />
      </node>
      <node y={8} width={64} height={64}>
        <Sprite ref={refs.rewardIcon} picture={asset('picture', 'base/baseui/reward')} />
      </node>
      <node ref={refs.bg_rewarded} active={false} {...CHEST}>
        <Sprite picture={asset('picture', 'kit/veil')} />
        <node y={8} width={48} height={48}>
          <Sprite picture={asset('picture', 'base/item/icon_rewarded')} />
        </node>
      </node>
      <node y={-36} width={88} height={26}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Text ref={refs.scoreLabel} widest={74} size={17} legible />
      </node>
    </Press>
  </node>
);

/** The chest of a quest. */
export function QuestChest({
  ref: chest = ref(RewardItemComp),
  ...place
}: NodeAttributes & { ref?: Ref<RewardItemComp> }) {
  // Goes to Chest for drawing and to RewardItemComp for filling. The click finds that component
  // through `chest`, which has a default so that it works without a ref from the caller.
  const refs = chestRefs();
  return (
    <Chest refs={refs} onClick={call(chest, 'getReward')} {...place}>
      <RewardItemComp ref={chest} {...refs} />
    </Chest>
  );
}

/**
 * `space` and `isVertical` are handed on to QuestRewards untouched; nothing in the layout here
 * depends on them.
 */
export type QuestStripProps = NodeAttributes & Pick<Attributes<QuestRewards>, 'ref' | 'isVertical' | 'space'>;

/** Chests on a bar, round their place; `questIds` makes them. */
export function QuestStrip({ ref: strip, isVertical, space, ...place }: QuestStripProps) {
  // Both refs point at nodes, not at sprites, since it is the length of the track and its filling
  // that has to be set.
  const parts = { progressBgUitrans: ref(Node), progressUitrans: ref(Node) };
  // Track and filling are anchored at their left ends, so both start at the same point and a
  // longer filling grows to the right. Neither has a width here. The filling is 10 high in a track
  // of 12, which leaves a rim of 1 above and below, and the track hides the filling with it while
  // it is inactive.
  return (
    <node name="questRewards" width={101} height={101} {...place}>
      <QuestRewards ref={strip} {...parts} isVertical={isVertical} space={space} />
      <node ref={parts.progressBgUitrans} active={false} anchorX={0} height={12}>
        <Sprite picture={asset('picture', 'kit/track')} />
        <node ref={parts.progressUitrans} anchorX={0} height={10}>
          <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
        </node>
      </node>
    </node>
  );
}
