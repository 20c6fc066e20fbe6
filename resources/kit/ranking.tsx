/*
 * Lays out the pieces of an entry in a ranking: the place, the player and the standing on the
 * ladder. Each piece has a function beside it that makes its refs; the caller runs it for an entry
 * and passes the result as `refs`, keeping it to fill the labels and pictures later. Until then
 * the pieces show little more than their starting state.
 */
import { asset, Label, Layout, type NodeAttributes, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Avatar } from './player.tsx';
import type { PressProps } from './press.tsx';
import { Text } from './text.tsx';

/**
 * Medal, digits and words share one spot. The ref holds the medal's sprite, but it is the node
 * around it that starts inactive, so giving the sprite a picture doesn't show it yet. The words
 * start as `rank_0`.
 */
export const placeRefs = () => ({ rankLabel: ref(Label), topRankSp: ref(Sprite), rankNumNode: ref(NumLabel) });

/** A place in a ranking: a medal, digits, or words for who isn't on the list. */
export const RankPlace = ({ refs, ...place }: NodeAttributes & { refs: ReturnType<typeof placeRefs> }) => (
  <node name="place" {...place}>
    <node active={false} scaleX={1.35} scaleY={1.35}>
      <Sprite ref={refs.topRankSp} sizeMode="own" />
    </node>
    <node scaleX={1.1} scaleY={1.1}>
      <NumLabel ref={refs.rankNumNode} />
    </node>
    <Text ref={refs.rankLabel} text={words_ch.rank_0} size={22} color={colors.quiet} />
  </node>
);

/**
 * Head and level travel on through `Avatar` to the elements inside it, while the name and `vipLv`
 * stand in the row beside the head.
 */
export const rankedRefs = () => ({
  userHead: ref(UserHeadComp),
  levelLabel: ref(Label),
  nicknameLabel: ref(Label),
  vipLv: ref(RuntimeImg),
});

/**
 * Without `onHead` the head stays an `Avatar` but is disabled. `PlayerRow` differs: there a
 * missing handler opens the player's card.
 */
type RankedPlayerProps = NodeAttributes & { refs: ReturnType<typeof rankedRefs>; onHead?: PressProps['onClick'] };

/** Who is ranked, from the middle of his head on to the right. */
export const RankedPlayer = ({ refs, onHead, ...place }: RankedPlayerProps) => (
  <node name="player" {...place}>
    <node scaleX={0.82} scaleY={0.82}>
      <Avatar name="head" head={refs.userHead} level={refs.levelLabel} silent onClick={onHead} disabled={!onHead} />
    </node>
    <node x={66} anchorX={0} height={52}>
      <Layout kind="row" spacing={10} align="center" fit="width" />
      <Text ref={refs.nicknameLabel} widest={270} size={26} outline={1.3} />
      <LoadedPicture ref={refs.vipLv} width={46} height={46} />
    </node>
  </node>
);

/**
 * The star's node starts inactive, whereas its label is merely without text. Showing or clearing
 * the stars therefore means handling both.
 */
export const standingRefs = () => ({
  ladderRankImg: ref(RuntimeImg),
  rankNameSp: ref(Sprite),
  rankStarLabel: ref(Label),
  rankStarIcon: ref(Sprite),
});

/** A rank on the ladder: its emblem, its name, and at the top the stars. */
export const LadderStanding = ({ refs, ...place }: NodeAttributes & { refs: ReturnType<typeof standingRefs> }) => (
  <node name="standing" {...place}>
    <node scaleX={0.4} scaleY={0.4}>
      <Sprite sizeMode="own" />
      <RuntimeImg ref={refs.ladderRankImg} />
    </node>
    <node x={112}>
      <Sprite ref={refs.rankNameSp} sizeMode="own" />
    </node>
    <node x={192} width={30} height={30} active={false}>
      <Sprite ref={refs.rankStarIcon} picture={asset('picture', 'popup/ladder/start')} />
    </node>
    <Text ref={refs.rankStarLabel} x={212} anchorX={0} size={24} color={colors.value} outline={1.3} />
  </node>
);
