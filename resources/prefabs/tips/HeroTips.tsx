import { Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, PortraitTip, Text } from '#kit';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroTips } from '#src/ui/tips/heroTips.ts';

const Attribute = ({ plate, number }: { plate: Ref<Sprite>; number: Ref<NumLabel> }) => (
  <node width={77} height={42}>
    <Sprite ref={plate} />
    <node x={16}>
      <NumLabel ref={number} />
    </node>
  </node>
);

export default () => {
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
        <Layout kind="row" spacing={10} align="center" fit="both" />
        <Attribute plate={parts.stengthBg} number={parts.stengthLabel} />
        <Attribute plate={parts.speedBg} number={parts.speedLabel} />
        <Attribute plate={parts.intellectBg} number={parts.intellectLabel} />
      </node>
    </>
  );
  const { bg, heroImg, quilty, spellDesc } = parts;
  return (
    <PortraitTip name="HeroTips" ground={bg} figure={heroImg} glow={quilty} heading={heading} spells={spellDesc}>
      <HeroTips {...parts} />
    </PortraitTip>
  );
};
