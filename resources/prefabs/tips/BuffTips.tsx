/*
 * Builds the tip for a buff: a head with icon, name and type, then a rule and two texts. BuffTips
 * fills the five pieces through refs.
 */
import { Label, Layout, RichText, ref, Sprite, Widget } from '#engine';
import { colors, Rule, Text, TipPanel, TipText } from '#kit';
import { BuffTips } from '#src/ui/tips/buffTips.ts';

/**
 * Shared by the head, the rule and both texts, so that their edges line up.
 */
const INNER = 320;

export default () => {
  const parts = {
    icon: ref(Sprite),
    buffName: ref(Label),
    typeName: ref(Label),
    desc: ref(RichText),
    orgin: ref(RichText),
  };
  // The head keeps its fixed width, which gives the type's name a right edge to hold to; with
  // anchorX 1 that name grows leftwards, towards the buff's name.
  return (
    <TipPanel name="BuffTips">
      <BuffTips {...parts} />
      <node name="head" width={INNER} height={36}>
        <Layout kind="row" spacing={10} align="center" />
        <node width={34} height={34}>
          <Sprite ref={parts.icon} />
        </node>
        <Text ref={parts.buffName} size={24} color={colors.title} addFontSize={2} />
        <node>
          <Widget right={0} />
          <Text ref={parts.typeName} anchorX={1} size={18} color={colors.soft} addFontSize={2} />
        </node>
      </node>
      <Rule width={INNER} />
      <TipText ref={parts.desc} maxWidth={INNER} />
      <TipText ref={parts.orgin} maxWidth={INNER} />
    </TipPanel>
  );
};
