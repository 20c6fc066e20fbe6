/*
 * Draws the star display of a rank in two forms, an arc filled by LadderStars and a pill with one
 * star and a number, whose refs the caller can supply.
 */
import { Label, Layout, Node, ref } from '#engine';
import { colors, FixedPicture, Text } from '#kit';
import { LadderStars } from '#src/windows/ladder/ladderStars.ts';

/**
 * Used twice: as the radius of the arc and, with 4 added, as the depth of the pill, which so sits
 * at y = -174 near the arc's lowest point.
 */
const RADIUS = 178;
const SIZE = 68;

export const starRefs = () => ({ ladderStars: ref(LadderStars), topStar: ref(Node), topCount: ref(Label) });

/** Below an emblem at the same place: the arc of stars, and the counter of the highest ranks. */
export default ({ ladderStars, topStar, topCount } = starRefs()) => {
  // Stays private, since LadderStars alone needs it.
  const container = ref(Node);
  return (
    <node name="rankStars">
      <node ref={container} name="stars">
        <LadderStars ref={ladderStars} container={container} radius={RADIUS} starSize={SIZE} />
      </node>
      <FixedPicture ref={topStar} name="topStar" path="kit/pill" active={false} y={-RADIUS + 4} width={190} height={58}>
        <node height={SIZE}>
          <Layout kind="row" spacing={4} align="center" fit="width" />
          <FixedPicture path="popup/ladder/start" width={54} height={54} />
          <Text ref={topCount} name="count" size={38} color={colors.value} />
        </node>
      </FixedPicture>
    </node>
  );
};
