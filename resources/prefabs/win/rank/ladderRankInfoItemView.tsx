/*
 * Lays out a compact line with a type label, a rank icon, a rank name picture and a place, all
 * filled by LadderRankInfoItemComp.
 */
import { Label, ref, Sprite } from '#engine';
import { colors, placeRefs, RankPlace, Text } from '#kit';
import { LadderRankInfoItemComp } from '#src/windows/rank/ladderRankInfoItemComp.ts';

export default () => {
  const parts = { typeLabel: ref(Label), rankIcon: ref(Sprite), rankNameSp: ref(Sprite) };
  const place = placeRefs();
  // The two rank sprites take their pictures' own size, so the nodes around them fix only the
  // centre.
  return (
    <node name="ladderRankInfoItemView" width={600} height={110}>
      <LadderRankInfoItemComp {...parts} {...place} />
      <Text ref={parts.typeLabel} x={-250} anchorX={0} size={24} color={colors.soft} />
      <node x={-74}>
        <Sprite ref={parts.rankIcon} sizeMode="own" />
      </node>
      <node x={34}>
        <Sprite ref={parts.rankNameSp} sizeMode="own" />
      </node>
      <RankPlace refs={place} x={190} />
    </node>
  );
};
