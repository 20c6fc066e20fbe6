/*
 * Builds the row of a deck in one of two looks, whose measures stand in `WIDE` and `NARROW`.
 * `DeckRow` picks a look, makes the refs, hands them to `SelectBuildItemComp` and sets the same
 * refs on its nodes. The nodes start without names, numbers or cards, which are left to the
 * component.
 */
import { asset, Label, Node, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * The size of the wide row only; the narrow one has its own below.
 */
export const DECK_ROW_SIZE = { width: 1100, height: 156 };

/**
 * With `anchorX` 0 the x is where a text begins, so texts of different length line up. The head
 * ends at -478 + 46 = -432, which leaves 20 before them.
 */
const WORDS = { x: -412, anchorX: 0 };
/**
 * The name runs from -412 to -216 and the cards' node is at -210, so a wider name would run into
 * the cards. It may grow in height instead.
 */
const WIDE = {
  size: DECK_ROW_SIZE,
  head: { x: -478, y: 16, width: 92, height: 92 },
  hero: { x: -478, y: -49 },
  name: { ...WORDS, width: 196, box: 'grow' },
  cards: { x: -210 },
} as const;
/**
 * Here the name lies above the cards, from 34 to 66 in a row that ends at 69. It has no room for a
 * second line and is clipped.
 */
const NARROW = {
  size: { width: 776, height: 138 },
  head: { x: -330, y: 14, width: 84, height: 84 },
  hero: { x: -330, y: -46 },
  name: { x: -262, y: 50, anchorX: 0, width: 300, height: 32, box: 'clip' },
  cards: { x: -264, y: -17, scaleX: 0.82, scaleY: 0.82 },
} as const;

type DeckRowProps = ElementProps & { ref?: Ref<SelectBuildItemComp>; isNarrow?: boolean };

/**
 * A deck with its hero and its eight cards, 1100 × 156, or 776 × 138 with the name above the cards. `deck` or, in the
 * wide one, `heroRecord` fills it.
 */
export function DeckRow({ ref: row, isNarrow, children, ...place }: DeckRowProps) {
  // Without `isNarrow` the row is wide.
  const look = isNarrow ? NARROW : WIDE;
  const parts = {
    heroImg: ref(RuntimeImg),
    heroName: ref(Label),
    cards: ref(Node),
    buildName: ref(Label),
    buildNameNode: ref(Node),
    selectedBorder: ref(Node),
    seasonInfoNode: ref(Node),
    countLabel: ref(Label),
    winrateLabel: ref(Label),
  };
  // `place` comes after the size of the look, so a width or height from the caller wins for the
  // outer node, but not for the border. The season's texts begin at -412, outside a narrow row,
  // whose left edge is at -388; they suit the wide one.
  return (
    <node name="selectBuildItem" {...look.size} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <SelectBuildItemComp ref={row} {...parts} />
      <node ref={parts.selectedBorder} name="selected" active={false} {...look.size}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <LoadedPicture ref={parts.heroImg} name="head" {...look.head} />
      <Text ref={parts.heroName} {...look.hero} size={21} color={colors.soft} />
      <node ref={parts.buildNameNode} name="deckName">
        <Text ref={parts.buildName} {...look.name} align="left" size={24} color={colors.title} />
      </node>
      <node ref={parts.seasonInfoNode} name="season" active={false}>
        <Text {...WORDS} y={20} text={words_ch.userinfo_game_count} size={22} color={colors.soft} />
        <Text ref={parts.countLabel} {...WORDS} x={-340} y={20} size={24} color={colors.value} />
        <Text {...WORDS} y={-20} text={words_ch.winrate} size={22} color={colors.soft} />
        <Text ref={parts.winrateLabel} {...WORDS} x={-340} y={-20} size={24} color={colors.value} />
      </node>
      <node ref={parts.cards} name="cards" {...look.cards} />
      {children}
    </node>
  );
}
