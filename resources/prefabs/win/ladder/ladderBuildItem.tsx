/*
 * Lays out one slot in the list of ladder decks, which can be locked, free for a new deck or
 * filled with one. Each state has its own node over a common ground, and LadderBuildItem gets all
 * three along with the parts to fill. Taps on the free slot, the hero and the two buttons go to
 * separate methods of that component.
 */
import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Press, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LadderBuildItem } from '#src/windows/ladder/decks/ladderBuildItem.ts';

/**
 * ladderDecksWin takes its cell size and list width from this, so the list follows a change here.
 * The invitation to add a deck fills the same size, which makes the whole free slot a button.
 */
export const LADDER_SLOT_SIZE = { width: 1030, height: 142 };
/** Of the cards, whose names can't be read at their own size. */
const CARDS_SCALE = 1.4;

/** In the middle of a place without a deck. */
const Invitation = ({
  picture,
  label,
  text,
}: {
  /**
   * A path for asset('picture', ...), without a file ending.
   */
  picture: string;
  /**
   * For words that are set at run time, as with the locked state, whose label goes to the
   * component.
   */
  label?: ReturnType<typeof ref<Label>>;
  /**
   * For fixed words, as with the free slot. Each use passes either this or the label.
   */
  text?: string;
}) => (
  <node height={60}>
    <Layout kind="row" spacing={16} align="center" fit="width" />
    <node width={54} height={54}>
      <Sprite picture={asset('picture', picture)} />
    </node>
    <Text ref={label} text={text} size={24} color={colors.soft} addFontSize={3} />
  </node>
);

export default () => {
  const slot = ref(LadderBuildItem);
  // The three state nodes start inactive, so a slot shows nothing but its ground until one of them
  // is turned on. They overlap, so turning one on calls for the others to be off.
  const parts = {
    lockNode: ref(Node),
    lockLabel: ref(Label),
    addNode: ref(Node),
    deckNode: ref(Node),
    heroName: ref(Label),
    heroImg: ref(RuntimeImg),
    cards: ref(Node),
  };
  // The hero's press area reaches from -499 to -395, and the cards start at -378, clear of it. The
  // cards node is empty here and carries the scale itself, so whatever is put in it is enlarged
  // 1.4 times, gaps included.
  return (
    <node name="ladderBuildItem" {...LADDER_SLOT_SIZE}>
      <LadderBuildItem ref={slot} {...parts} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <node ref={parts.lockNode} name="locked" active={false}>
        <Invitation picture="lobby/ui/bg_suozi" label={parts.lockLabel} />
      </node>
      <node ref={parts.addNode} name="add" active={false}>
        <Press name="addDeck" {...LADDER_SLOT_SIZE} onClick={call(slot, 'onClickSlot')}>
          <Invitation picture="base/baseui/invite" text={words_ch.ladderDeck_add} />
        </Press>
      </node>
      <node ref={parts.deckNode} name="deck" active={false}>
        <Press name="hero" x={-447} width={104} height={124} onClick={call(slot, 'onClickHero')}>
          <LoadedPicture ref={parts.heroImg} name="head" y={14} width={84} height={84} />
          <Text ref={parts.heroName} y={-46} size={20} color={colors.title} outline={1.5} addFontSize={2} />
        </Press>
        <node ref={parts.cards} name="cards" x={-378} scaleX={CARDS_SCALE} scaleY={CARDS_SCALE} />
        <SmallButton name="edit" x={438} y={29} label={words_ch.btl_edit} onClick={call(slot, 'onClickEdit')} />
        <SmallButton
          name="replace"
          x={438}
          y={-29}
          label={words_ch.btl_replace}
          onClick={call(slot, 'onClickReplace')}
        />
      </node>
    </node>
  );
};
