/*
 * A list row with a zone's name at the left and, beside it, the node for the content. That node
 * runs from -385 to -385 + 890 = 505, inside the row's right edge at 520.
 */
import { Label, Node, ref } from '#engine';
import { CARD_SIZE, colors, ListRow, Text } from '#kit';
import { CardArea } from '#src/battle/views/cards/cardArea.ts';

export default () => {
  const parts = { zoneName: ref(Label), content: ref(Node) };
  return (
    <ListRow name="cardArea" width={1040} height={230}>
      <CardArea {...parts} />
      <Text ref={parts.zoneName} x={-450} size={28} color={colors.title} />
      <node ref={parts.content} name="content" x={-385} anchorX={0} width={890} height={CARD_SIZE.height} />
    </ListRow>
  );
};
