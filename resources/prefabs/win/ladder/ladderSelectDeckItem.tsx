/*
 * Lays out one deck choice with a hero head, the deck name and an empty node for the cards.
 * LadderSelectDeckItemComp gets refs to these and to the selected frame.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LadderSelectDeckItemComp } from '#src/windows/ladder/decks/ladderSelectDeckItemComp.ts';

export const DECK_CHOICE_SIZE = { width: 800, height: 178 };

export default () => {
  const parts = { deckName: ref(Label), heroImg: ref(RuntimeImg), cards: ref(Node), selectedNode: ref(Node) };
  // The selected frame is as large as the row and comes after the ground but before the head and
  // the name, so it covers the first and not the others. It starts inactive.
  return (
    <node name="ladderSelectDeckItem" {...DECK_CHOICE_SIZE}>
      <LadderSelectDeckItemComp {...parts} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <node ref={parts.selectedNode} name="selected" active={false} {...DECK_CHOICE_SIZE}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <LoadedPicture ref={parts.heroImg} name="head" x={-340} width={84} height={84} />
      <Text ref={parts.deckName} x={-284} y={66} anchorX={0} size={24} color={colors.title} />
      <node ref={parts.cards} name="cards" x={-284} y={-16} />
    </node>
  );
};
