/*
 * Lays out a player's ladder rank: the emblem with its ring and stars, the name of the rank below,
 * and the player's head and name above. One set of star refs goes both to the RankBlock component
 * and to RankStars, which is how the component reaches nodes that are built in another module.
 */
import { Label, Layout, type Ref, ref, Skeleton } from '#engine';
import { colors, Effect, Text, UserHead } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { RankBlock } from '#src/windows/ladder/rankBlock.ts';
import RankStars, { starRefs } from './rankStars.tsx';

/**
 * The default argument lets this be called with nothing, and a parent that needs the RankBlock
 * component passes a ref to receive it.
 */
export default ({ ref: block }: { ref?: Ref<RankBlock> } = {}) => {
  // RankStars makes its own set when it is called without one, and then the refs held by RankBlock
  // would stay unbound.
  const stars = starRefs();
  const parts = {
    labelScoreName: ref(Label),
    ladderScoreIcon: ref(RuntimeSpine),
    userName: ref(Label),
    userHeadComp: ref(UserHeadComp),
  };
  return (
    <node name="rankBlock">
      <RankBlock ref={block} {...parts} {...stars} />
      <node y={94}>
        <Effect skeleton="UI/ladder/rank_ring" loop />
        <node name="emblem">
          <Skeleton />
          <RuntimeSpine ref={parts.ladderScoreIcon} />
        </node>
        <RankStars {...stars} />
      </node>
      <Text ref={parts.labelScoreName} y={-150} size={46} color={colors.title} outline={2.5} />
      <node name="player" y={310} height={56}>
        <Layout kind="row" spacing={10} align="center" fit="width" />
        <node width={56} height={56}>
          <UserHead ref={parts.userHeadComp} scaleX={0.48} scaleY={0.48} />
        </node>
        <Text ref={parts.userName} size={26} color={colors.title} outline={1.5} />
      </node>
    </node>
  );
};
