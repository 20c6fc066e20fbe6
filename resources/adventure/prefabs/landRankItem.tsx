/*
 * Lays out one row of the land ranking, with place, name and time, for LandRankItem to fill.
 */
import { Label, ref, Sprite } from '#engine';
import { colors, ListRow, Text } from '#kit';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { LandRankItem } from '#src/windows/adventure/lands/landRankItem.ts';

export default () => {
  const parts = { rankLabel: ref(NumLabel), topRankSp: ref(Sprite), nicknameLabel: ref(Label), timeLabel: ref(Label) };
  // The picture for top ranks and the number stand on the same spot, x -166, so one has to give
  // way to the other. The three x values match the heads in landWin.tsx, each plus 12.
  return (
    <ListRow width={410} height={58}>
      <LandRankItem {...parts} />
      <node x={-166}>
        <Sprite ref={parts.topRankSp} sizeMode="own" />
      </node>
      <node x={-166}>
        <NumLabel ref={parts.rankLabel} />
      </node>
      <Text ref={parts.nicknameLabel} x={-38} widest={180} />
      <Text ref={parts.timeLabel} x={126} width={136} height={40} box="clip" align="center" color={colors.value} />
    </ListRow>
  );
};
