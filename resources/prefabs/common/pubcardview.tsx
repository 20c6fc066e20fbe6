/*
 * Builds a card-sized node with its art and, drawn over it, a count below the centre.
 * `PubcardComp` gets the picture and the label through refs.
 */
import { Label, ref } from '#engine';
import { CARD_SIZE, colors, LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { PubcardComp } from '#src/windows/cards/pubcardComp.ts';

export default () => {
  const parts = { img: ref(RuntimeImg), countLabel: ref(Label) };
  return (
    <node name="pubcardview" {...CARD_SIZE}>
      <PubcardComp {...parts} />
      <LoadedPicture ref={parts.img} name="art" {...CARD_SIZE} />
      <Text ref={parts.countLabel} name="count" y={-124} size={22} color={colors.title} />
    </node>
  );
};
