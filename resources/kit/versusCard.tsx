/*
 * Lays out one player's half of the versus screen as a tree of nodes whose texts and pictures
 * start empty. The refs made at the top are spread into `MatchStartUserInfo` and also set on the
 * nodes below, so that component reaches them by field name. One sign, taken from `isEnemy`,
 * mirrors the positions, so the same code serves both sides.
 */
import { Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CARD_HEIGHT, MatchStartUserInfo } from '#src/windows/ladder/matchStartUserInfo.ts';
import { colors } from './colors.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { UserHead } from './player.tsx';
import { Text } from './text.tsx';

const WIDTH = 620;

/**
 * `ref` isn't taken out by `Count`, so it goes with `x` to the outer node: hiding `loseNode` hides
 * the word and its number together. The number starts 30 to the right of the word's left end,
 * whatever the word's width.
 */
type CountProps = { ref?: Ref<Node>; x: number; word: string; count: Ref<Label>; color: number };
const Count = ({ word, count, color, ...place }: CountProps) => (
  <node {...place}>
    <Text anchorX={0} text={word} size={22} color={colors.soft} outline={1.5} />
    <Text ref={count} x={30} anchorX={0} size={26} color={color} outline={1.5} />
  </node>
);

/** A player on the versus screen: his head towards the edge of the screen, his rank towards the other side. */
export function VersusCard({ name, isEnemy }: { name: string; isEnemy?: boolean }) {
  const pictures = { bg: ref(RuntimeImg), rankIcon: ref(RuntimeImg), gender: ref(Sprite), titleIcon: ref(Sprite) };
  const lines = { nameLabel: ref(Label), levelLabel: ref(Label), rankName: ref(Label) };
  const record = { winCount: ref(Label), loseNode: ref(Node), loseCount: ref(Label) };
  // The keys must be the field names of `MatchStartUserInfo`, as the whole object is spread into
  // it.
  const parts = { head: ref(UserHeadComp), ...pictures, ...lines, ...record };
  // For an enemy the head is at x 232 and the rank at -244, otherwise at -232 and 244. The
  // background is mirrored for the enemy only, by `scaleX` -1. The enemy's name row ends at -176 +
  // 332 = 156 and grows to the left; the other starts at -152 and grows to the right.
  const side = isEnemy ? 1 : -1;
  return (
    <node name={name} width={WIDTH} height={CARD_HEIGHT}>
      <MatchStartUserInfo {...parts} />
      <LoadedPicture ref={parts.bg} name="bg" width={WIDTH} height={CARD_HEIGHT} scaleX={-side} />
      <UserHead ref={parts.head} x={side * 232} />
      <node x={isEnemy ? -176 : -152}>
        <node x={isEnemy ? 332 : 0} y={30} anchorX={isEnemy ? 1 : 0} height={40}>
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <Text ref={parts.nameLabel} widest={300} size={30} color={colors.title} outline={2} />
          <node width={26} height={26}>
            <Sprite ref={parts.gender} />
          </node>
        </node>
        <Text ref={parts.levelLabel} y={-30} anchorX={0} size={22} color={colors.text} outline={1.5} />
        <node x={138} y={-30}>
          <Count x={0} word={words_ch.match_wins} count={parts.winCount} color={colors.value} />
          <Count
            ref={parts.loseNode}
            x={102}
            word={words_ch.match_losses}
            count={parts.loseCount}
            color={colors.text}
          />
        </node>
      </node>
      <node name="title" x={side * 232} y={-58} width={148} height={51}>
        <Sprite ref={parts.titleIcon} />
      </node>
      <LoadedPicture ref={parts.rankIcon} name="rankIcon" x={-side * 244} y={14} width={92} height={92} />
      <Text ref={parts.rankName} x={-side * 244} y={-46} size={22} color={colors.title} outline={2} />
    </node>
  );
}
