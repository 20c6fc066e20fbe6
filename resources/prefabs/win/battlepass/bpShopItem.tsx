/*
 * Builds a battle pass shop tile on top of the kit's common goods tile, adding a ribbon and a
 * lock.
 */
import { Label, Node, ref } from '#engine';
import { colors, FixedPicture, GoodTileView, goodTileRefs, PraiseRibbon, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BattlepassShopItem } from '#src/windows/battlepass/battlepassShopItem.ts';

export default () => {
  // The tile's own refs and the three extra ones form one object, so GoodTileView and
  // BattlepassShopItem work on the same nodes. The ribbon's label ref stays out of it.
  const parts = { ...goodTileRefs(), advanceFlag: ref(Node), lockNode: ref(Node), lockLabel: ref(Label) };
  return (
    <GoodTileView name="bpShopItem" parts={parts}>
      <BattlepassShopItem {...parts} />
      <PraiseRibbon
        ref={parts.advanceFlag}
        label={ref(Label)}
        text={words_ch.l_passAdvance}
        x={-73}
        y={102}
        width={88}
      />
      <node ref={parts.lockNode} name="lock" active={false} y={-136}>
        <FixedPicture path="lobby/ui/bg_suozi" y={58} width={44} height={44} />
        <Text ref={parts.lockLabel} size={23} color={colors.warning} />
      </node>
    </GoodTileView>
  );
};
