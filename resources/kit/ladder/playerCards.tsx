/*
 * Builds the two player cards of the ladder, one for ranked and one for casual play, and the small
 * pieces they share. Each card makes its refs, spreads them into the block component on its root
 * and attaches them to the elements below, so the block can fill in names, heads and emblems. Both
 * cards start inactive. Pictures with a fixed path are set here, while emblems, titles and rank
 * icons are left for the blocks to choose.
 */
import { asset, Label, Layout, Node, type NodeAttributes, type Ref, ref, Skeleton, Sprite } from '#engine';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { CasualBlock } from '#src/windows/ladder/casualBlock.ts';
import { LadderStars } from '#src/windows/ladder/ladderStars.ts';
import { RankBlock } from '#src/windows/ladder/rankBlock.ts';
import { colors } from '../colors.ts';
import { Effect } from '../effects.tsx';
import { LoadedPicture } from '../loadedPicture.tsx';
import { UserHead } from '../player.tsx';
import { Text } from '../text.tsx';

/**
 * Used twice: as the radius of the arc and, negated, as the height of the top counter, which
 * therefore lies at the lowest point of the same circle.
 */
const STAR_RADIUS = 178;
const STAR_SIZE = 68;

export const Picture = ({ path, ...place }: NodeAttributes & { path: string }) => (
  <node {...place}>
    <Sprite picture={asset('picture', path)} />
  </node>
);

/**
 * Only the ref and the height are open to the caller; the size follows the spread and is the same
 * wherever a title appears.
 */
export const Title = (props: { ref: Ref<RuntimeImg>; y: number }) => (
  <LoadedPicture {...props} width={184} height={64} />
);

/**
 * `Skeleton` and `RuntimeSpine` sit on one node. No path is given here, so nothing is displayed
 * until the holder of the ref names a skeleton.
 */
const Spine = ({ ref: spine, y }: { ref: Ref<RuntimeSpine>; y?: number }) => (
  <node name="spine" y={y}>
    <Skeleton />
    <RuntimeSpine ref={spine} />
  </node>
);

/**
 * The caller makes these refs, because its own block has to reach the same stars and counter that
 * are created here.
 */
type RankStarsProps = { ladderStars: Ref<LadderStars>; topStar: Ref<Node>; topCount: Ref<Label> };

/** Below an emblem at the same place: the arc of stars, and the counter of the highest ranks. */
export function RankStars({ ladderStars, topStar, topCount }: RankStarsProps) {
  // Points to the very node that carries `LadderStars`, so the stars are put under "stars" and
  // stay apart from the top counter.
  const container = ref(Node);
  return (
    <node>
      <node ref={container} name="stars">
        <LadderStars ref={ladderStars} container={container} radius={STAR_RADIUS} starSize={STAR_SIZE} />
      </node>
      <node ref={topStar} name="topStar" active={false} y={-STAR_RADIUS} height={STAR_SIZE}>
        <Layout kind="row" spacing={4} align="center" fit="width" />
        <Picture path="popup/ladder/start" width={STAR_SIZE} height={STAR_SIZE} />
        <Text ref={topCount} name="count" size={44} color={colors.value} outline={3} />
      </node>
    </node>
  );
}

export function RankCard({ ref: block }: { ref: Ref<RankBlock> }) {
  // Kept apart from `parts` because it is spread twice, into `RankBlock` to be driven and into
  // `RankStars` to be filled. The emblem stands at y 112, so the top counter comes to 112 - 178 =
  // -66 in the card, above the score name at -136.
  const stars = { ladderStars: ref(LadderStars), topStar: ref(Node), topCount: ref(Label) };
  const parts = {
    labelScoreName: ref(Label),
    ladderScoreIcon: ref(RuntimeSpine),
    userName: ref(Label),
    userHeadComp: ref(UserHeadComp),
  };
  return (
    <node name="rankBlock" active={false}>
      <RankBlock ref={block} {...parts} {...stars} />
      <node y={112}>
        <Effect skeleton="UI/ladder/rank_ring" loop />
        <Spine ref={parts.ladderScoreIcon} />
        <RankStars {...stars} />
      </node>
      <Text ref={parts.labelScoreName} y={-136} size={46} color={colors.title} outline={3} />
      <node name="player" y={322} height={56}>
        <Layout kind="row" spacing={14} align="center" fit="width" />
        <node width={56} height={56}>
          <UserHead ref={parts.userHeadComp} scaleX={0.52} scaleY={0.52} />
        </node>
        <Text ref={parts.userName} size={26} color={colors.title} outline={2} />
      </node>
    </node>
  );
}

export function CasualCard({ ref: block }: { ref: Ref<CasualBlock> }) {
  const parts = {
    normalUserName: ref(Label),
    normalUserHeadComp: ref(UserHeadComp),
    titleImg: ref(RuntimeImg),
    normalRankIcon: ref(Sprite),
    normalRankName: ref(Label),
    normalBgSpine: ref(RuntimeSpine),
  };
  // The skeleton comes before the head at the same place, y 160, so the head lies on it. The
  // column below is anchored by its upper edge at y -18 and fits its height, so it grows downwards
  // and never up into the head. The icon sits in a node of 56 by 56, which gives the row a fixed
  // size to arrange whatever picture is set.
  return (
    <node name="casualBlock" active={false}>
      <CasualBlock ref={block} {...parts} />
      <Spine ref={parts.normalBgSpine} y={160} />
      <UserHead ref={parts.normalUserHeadComp} y={160} scaleX={2.1} scaleY={2.1} />
      <node y={-18} anchorY={1} width={400}>
        <Layout kind="column" spacing={0} align="center" fit="height" />
        <Text ref={parts.normalUserName} size={36} color={colors.title} outline={2.5} />
        <Title ref={parts.titleImg} y={0} />
        <node height={56}>
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <node width={56} height={56}>
            <Sprite ref={parts.normalRankIcon} />
          </node>
          <Text ref={parts.normalRankName} size={26} color={colors.soft} outline={2} />
        </node>
      </node>
    </node>
  );
}
