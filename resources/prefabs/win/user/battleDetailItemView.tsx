/*
 * Builds a player's row in the details of a match, and provides the pieces that other rows reuse:
 * the set of refs, the MVP badge and the strip of titles. BattleDetailItemComp receives the refs
 * and fills the row; a click on the hero's picture calls its showSimpleInfo. The large row hands
 * the same refs to the same component, so a part added to the set has to find a place in both
 * layouts.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Press, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleDetailItemComp } from '#src/windows/profile/records/battleDetailItemComp.ts';
import { SMALL_ROW } from '#src/windows/profile/records/battleDetailinfoWin.ts';

/**
 * The height comes from the window's code, which thus shares one value with this layout. The width
 * of 752 equals that of the columns in the details window.
 */
export const ROW = { width: 752, height: SMALL_ROW.height };
/**
 * Just the length counts: the strip gets five pictures. At size 30 with gaps of 2, a full one is 5
 * * 30 + 4 * 2 = 158 wide.
 */
const TITLES = [1, 2, 3, 4, 5];

/** Shared with the large rows. */
export const playerRefs = () => ({
  heroName: ref(Label),
  nickname: ref(Label),
  gameResultIcon: ref(Sprite),
  figureIcon: ref(Sprite),
  mask: ref(Sprite),
  heroImg: ref(RuntimeImg),
  mvpNode: ref(Node),
  titleNode: ref(Node),
  judgeLayout: ref(Node),
  buildCardNode: ref(Node),
});

/**
 * It starts hidden, so whoever holds the ref has to switch it on for the player concerned.
 */
export const Mvp = ({ ref: mvp }: { ref: Ref<Node> }) => (
  <node ref={mvp} name="mvp" active={false} width={58} height={26}>
    <Sprite picture={asset('picture', 'kit/pill')} />
    <Text text="MVP" size={17} color={colors.value} />
  </node>
);

/** The titles that a player has won in a match. */
export const TitlePictures = ({ ref: titles, size }: { ref: Ref<Node>; size: number }) => (
  <node ref={titles} height={size}>
    <Layout kind="row" spacing={2} fit="width" />
    {TITLES.map(() => (
      <LoadedPicture width={size} height={size} />
    ))}
  </node>
);

/**
 * The marks are anchored at their right end and the name at its left, so the two grow towards each
 * other; the name is held to 290 for that reason.
 */
export default () => {
  const row = ref(BattleDetailItemComp);
  const parts = playerRefs();
  return (
    <node name="battleDetailItemView" {...ROW}>
      <Sprite ref={parts.mask} picture={asset('picture', 'base/userinfo/bg_battledetail')} />
      <BattleDetailItemComp ref={row} {...parts} />
      <Press name="player" x={-311} width={118} height={128} silent onClick={call(row, 'showSimpleInfo')}>
        <LoadedPicture ref={parts.heroImg} y={10} width={100} height={100} />
        <Text ref={parts.heroName} y={-52} size={19} color={colors.title} outline={1.5} />
        <node x={-40} y={46} width={36} height={36}>
          <Sprite ref={parts.figureIcon} />
        </node>
      </Press>
      <node x={-250} y={53} anchorX={0} height={30}>
        <Layout kind="row" spacing={10} fit="width" />
        <Text ref={parts.nickname} widest={290} size={22} outline={1.3} />
        <Mvp ref={parts.mvpNode} />
      </node>
      <node name="marks" x={364} y={53} anchorX={1} height={30}>
        <Layout kind="row" spacing={10} fit="width" />
        <node ref={parts.titleNode} name="titles" height={30}>
          <Layout kind="row" fit="width" />
          <TitlePictures ref={parts.judgeLayout} size={30} />
        </node>
        <node name="result" width={78} height={29}>
          <Sprite ref={parts.gameResultIcon} />
        </node>
      </node>
      <node ref={parts.buildCardNode} name="cards" x={-252} y={-16} />
    </node>
  );
};
