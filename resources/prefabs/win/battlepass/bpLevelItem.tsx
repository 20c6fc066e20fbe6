/*
 * Builds one level of the battle pass track: the level number on a bar in the middle, the base
 * reward above it and the advance reward below. The whole item is a single press area that calls
 * onClick on its BattlepassLevelItem, which also holds the refs of both rewards and sets their
 * state. The size is exported so that the track can set its list cells by it.
 */
import { asset, call, Label, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { colors, Effect, FixedPicture, ItemView, Press, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { BattlepassLevelItem } from '#src/windows/battlepass/battlepassLevelItem.ts';

export const LEVEL_SIZE = { width: 142, height: 346 };
/**
 * With its centre 98 from the middle, a cell reaches from 23 to 173. That is exactly half of the
 * 346 height, and it leaves 4 free beside the level pill, which reaches 19.
 */
const CELL = { width: 130, height: 150 };
/** Of the two cells, from the track between them. */
const APART = 98;

/**
 * The lock is optional: only the advance reward passes one, and without it no lock picture is made
 * at all. Claim, mask and lock start hidden.
 */
type RewardProps = {
  y: number;
  bg: Ref<Sprite>;
  item: Ref<ItemComp>;
  mask: Ref<Node>;
  claim: Ref<Node>;
  lock?: Ref<Node>;
};

const Reward = ({ y, bg, item, mask, claim, lock }: RewardProps) => (
  <node y={y} {...CELL}>
    <node {...CELL}>
      <Sprite ref={bg} />
    </node>
    <node ref={claim} name="claim" active={false}>
      <Effect skeleton="UI/superrace/superrace" loop scaleX={0.78} scaleY={0.9} />
      <FixedPicture path="base/baseui/btn_02" y={-54} width={110} height={38}>
        <Text y={1} text={words_ch.btl_get} size={24} color={0x3b2208} />
      </FixedPicture>
    </node>
    <ItemView ref={item} y={14} scaleX={0.86} scaleY={0.86} />
    <FixedPicture ref={mask} active={false} opacity={130} {...CELL} path="kit/veil" />
    {lock && <FixedPicture ref={lock} active={false} x={44} y={54} width={32} height={32} path="lobby/ui/bg_suozi" />}
  </node>
);

/**
 * Works with no arguments at all, in which case it makes its own ref, which the click handler
 * needs in any event. The caller's attributes are spread last on the outer node, so they can place
 * and scale it and also override its name or size.
 */
export default ({ ref: item = ref(BattlepassLevelItem), ...place }: NodeAttributes & LevelItemProps = {}) => {
  const parts = {
    levelLabel: ref(Label),
    reached: ref(Node),
    baseBg: ref(Sprite),
    baseItem: ref(ItemComp),
    baseMask: ref(Node),
    baseClaim: ref(Node),
    advanceBg: ref(Sprite),
    advanceItem: ref(ItemComp),
    advanceMask: ref(Node),
    advanceClaim: ref(Node),
    advanceLock: ref(Node),
  };
  return (
    <node name="bpLevelItem" {...LEVEL_SIZE} {...place}>
      <BattlepassLevelItem ref={item} {...parts} />
      <Press {...LEVEL_SIZE} silent onClick={call(item, 'onClick')}>
        <FixedPicture path="kit/barGround" width={LEVEL_SIZE.width} height={8} />
        <node ref={parts.reached} width={LEVEL_SIZE.width} height={8}>
          <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.exp} />
        </node>
        <FixedPicture path="kit/pill" width={88} height={38}>
          <Text ref={parts.levelLabel} y={1} size={24} color={colors.title} />
        </FixedPicture>
        <Reward y={APART} bg={parts.baseBg} item={parts.baseItem} mask={parts.baseMask} claim={parts.baseClaim} />
        <Reward
          y={-APART}
          bg={parts.advanceBg}
          item={parts.advanceItem}
          mask={parts.advanceMask}
          claim={parts.advanceClaim}
          lock={parts.advanceLock}
        />
      </Press>
    </node>
  );
};
type LevelItemProps = { ref?: Ref<BattlepassLevelItem> };
