/*
 * Lays out the card of a spirit: art and border at full card size, the name near the lower edge
 * and a column of spells at the left. HeroSpiritComp reaches these pieces through four shared
 * refs.
 */
import { Label, Layout, Node, ref } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { HeroSpiritComp } from '#src/battle/views/spirit/heroSpiritComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** No higher than a hero's card, whose seat it takes. */
const CARD = { width: 168, height: 263 };

export default () => {
  const parts = {
    spiritImg: ref(RuntimeImg),
    borderImg: ref(RuntimeImg),
    spiritNameLabel: ref(Label),
    spiritSpellNode: ref(Node),
  };
  // The spell column stands on the card's lower edge, y -263 / 2 = -131.5, and anchorY 0 makes it
  // grow upwards.
  return (
    <node name="heroSpirit" {...CARD}>
      <HeroSpiritComp {...parts} />
      <LoadedPicture ref={parts.spiritImg} name="art" {...CARD} />
      <LoadedPicture ref={parts.borderImg} name="border" {...CARD} />
      <Text ref={parts.spiritNameLabel} y={-98} size={24} color={colors.title} outline={2} />
      <node ref={parts.spiritSpellNode} name="spells" x={-160} y={-CARD.height / 2} anchorY={0}>
        <Layout kind="column" spacing={2} fit="height" />
      </node>
    </node>
  );
};
