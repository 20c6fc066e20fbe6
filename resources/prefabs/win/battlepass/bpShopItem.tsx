import { Label, Node, ref } from '#engine';
import { colors, FixedPicture, GoodTileView, goodTileRefs, PraiseRibbon, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BattlepassShopItem } from '#src/windows/battlepass/battlepassShopItem.ts';

export default () => {
  const parts = { ...goodTileRefs(), advanceFlag: ref(Node), lockNode: ref(Node), lockLabel: ref(Label) };
  return (
    <GoodTileView name="bpShopItem" parts={parts}>
      <BattlepassShopItem {...parts} />
      <PraiseRibbon
        ref={parts.advanceFlag}
        label={ref(Label)}
        text={words_ch.l_passAdvance}
        x={-52}
        y={84}
        width={80}
      />
      <node ref={parts.lockNode} name="lock" active={false} y={-109}>
        <FixedPicture path="lobby/ui/bg_suozi" y={56} width={40} height={40} />
        <Text ref={parts.lockLabel} size={18} color={colors.warning} />
      </node>
    </GoodTileView>
  );
};
