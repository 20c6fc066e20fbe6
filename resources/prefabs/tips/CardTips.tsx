/*
 * Builds the tip for a card: a head with three signs, the name and two notes, then a description
 * and the card's type at the lower right. CardTips gets refs to these eight pieces.
 */
import { Label, Layout, type NodeAttributes, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { colors, Text, TipPanel, TipText } from '#kit';
import { CardTips } from '#src/ui/tips/cardTips.ts';

/**
 * The node has no size of its own: the picture brings it, and the row in the head arranges the
 * signs by it.
 */
const Sign = ({ ref: sprite }: { ref: Ref<Sprite> }) => (
  <node>
    <Sprite ref={sprite} sizeMode="own" />
  </node>
);

export default ({ ref: tips, ...place }: NodeAttributes & { ref?: Ref<CardTips> } = {}) => {
  const parts = {
    typeicon: ref(Sprite),
    suit: ref(Sprite),
    num: ref(Sprite),
    cardname: ref(Label),
    spellStatuLabel: ref(Label),
    preFaceUpLabel: ref(Label),
    desc: ref(RichText),
    cardType: ref(Label),
  };
  // Shared by the three lesser labels, so that they stay equal in size.
  const small = { size: 18, addFontSize: 2 };
  // The caller's attributes go to the panel, after its name. The foot is tied 24 units from the
  // right, and anchorX 1 lets the type's name grow leftwards from there.
  return (
    <TipPanel name="CardTips" {...place}>
      <CardTips ref={tips} {...parts} />
      <node name="head" height={36}>
        <Layout kind="row" spacing={6} align="center" fit="width" />
        <Sign ref={parts.typeicon} />
        <Sign ref={parts.suit} />
        <Sign ref={parts.num} />
        <Text ref={parts.cardname} size={24} color={colors.title} addFontSize={2} />
        <Text ref={parts.spellStatuLabel} {...small} />
        <Text ref={parts.preFaceUpLabel} {...small} />
      </node>
      <TipText ref={parts.desc} />
      <node name="foot" height={22}>
        <Widget right={24} />
        <Text ref={parts.cardType} anchorX={1} {...small} color={colors.quiet} />
      </node>
    </TipPanel>
  );
};
