/*
 * Builds the tip for a hero: a portrait with a heading of force, name and three attributes, and
 * the text of the spells. PortraitTip supplies the frame, and HeroTips, placed inside it, works on
 * the pieces through the same refs.
 */
import { Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import { AttributePlate, colors, PortraitTip, Text } from '#kit';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroTips } from '#src/ui/tips/heroTips.ts';

const LARGER = { scaleX: 1.4, scaleY: 1.4 };

export default () => {
  // Spread whole into HeroTips, so the keys, odd spellings included, must match its attributes.
  const parts = {
    bg: ref(Sprite),
    heroImg: ref(RuntimeImg),
    quilty: ref(Node),
    force: ref(Sprite),
    heroName: ref(Label),
    stengthBg: ref(Sprite),
    stengthLabel: ref(NumLabel),
    speedBg: ref(Sprite),
    speedLabel: ref(NumLabel),
    intellectBg: ref(Sprite),
    intellectLabel: ref(NumLabel),
    spellDesc: ref(RichText),
  };
  // Made beforehand because PortraitTip takes it as an attribute, not as a child. The second row
  // needs countScale, since its plates are enlarged: one 100 wide takes up 140, and spacing by the
  // plain width would make them crowd each other.
  const heading = (
    <>
      <node height={44}>
        <Layout kind="row" spacing={10} align="center" fit="width" />
        <node width={44} height={44}>
          <Sprite ref={parts.force} />
        </node>
        <Text ref={parts.heroName} size={28} color={colors.title} outline={1.5} addFontSize={2} />
      </node>
      <node>
        <Layout kind="row" spacing={10} align="center" fit="both" countScale />
        <AttributePlate icon={parts.stengthBg} digits={parts.stengthLabel} {...LARGER} />
        <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} {...LARGER} />
        <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} {...LARGER} />
      </node>
    </>
  );
  // These four are attached by PortraitTip, under its own names ground, figure, glow and spells;
  // the other eight are attached in the heading.
  const { bg, heroImg, quilty, spellDesc } = parts;
  return (
    <PortraitTip name="HeroTips" ground={bg} figure={heroImg} glow={quilty} heading={heading} spells={spellDesc}>
      <HeroTips {...parts} />
    </PortraitTip>
  );
};
