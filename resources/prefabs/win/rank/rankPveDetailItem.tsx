/*
 * Lays out one hero's row: portrait, force icon, name and health at the left, then two strips of
 * cards. The window that lists these rows imports the sizes and columns from here, so its captions
 * and cells follow any change.
 */
import { asset, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, EmptyPlace, ListRow, LoadedPicture, Text } from '#kit';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RankPveDetailItem } from '#src/windows/rank/rankPveDetailItem.ts';

export const ROW = { width: 1500, height: 128 };
/** Where the columns begin. */
export const COLUMNS = { hero: -738, cards: -434, warCards: 158 };
/**
 * Enlarges a strip as a whole: its height of 53 becomes about 95, which fits in the row's 128.
 */
const CARDS = 1.8;

/**
 * The component receives this function itself, not an element, so it can make a fresh empty place
 * for each one it needs.
 */
const emptyPlace = () => <EmptyPlace picture="popup/buildwin/deck_card_bg" scale={0.25} />;

/**
 * The left anchor keeps the first card at x while the strip grows to the right. The first strip
 * has 158 + 434 = 592 units before the second begins, or about 328 of its own units before
 * scaling.
 */
const Cards = ({ ref: row, x }: { ref: Ref<Node>; x: number }) => (
  <node ref={row} name="cards" x={x} anchorX={0} height={53} scaleX={CARDS} scaleY={CARDS}>
    <Layout kind="row" spacing={1.5} align="center" fit="width" countScale />
  </node>
);

export default () => {
  const parts = {
    skinRunTime: ref(RuntimeImg),
    force: ref(Sprite),
    heroName: ref(Label),
    HP: ref(NumLabel),
    cardLayout: ref(Node),
    cardPveLayout: ref(Node),
  };
  return (
    <ListRow name="rankPveDetailItem" {...ROW}>
      <RankPveDetailItem {...parts} emptyPlace={emptyPlace} />
      <LoadedPicture ref={parts.skinRunTime} x={COLUMNS.hero + 58} width={104} height={104} />
      <node x={COLUMNS.hero + 140} y={26} width={40} height={40}>
        <Sprite ref={parts.force} />
      </node>
      <Text ref={parts.heroName} x={COLUMNS.hero + 166} y={26} anchorX={0} size={26} color={colors.title} />
      <node x={COLUMNS.hero + 144} y={-26} width={46} height={46}>
        <Sprite picture={asset('picture', 'kit/health')} />
      </node>
      <node x={COLUMNS.hero + 192} y={-26}>
        <NumLabel ref={parts.HP} />
      </node>
      <Cards ref={parts.cardLayout} x={COLUMNS.cards} />
      <Cards ref={parts.cardPveLayout} x={COLUMNS.warCards} />
    </ListRow>
  );
};
