import { asset, type Children, Label, Layout, Mask, type Node, type Ref, RichText, ref, Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import { Text } from './text.tsx';
import { TipPanel, type TipPanelProps, TipText } from './tip.tsx';

const INNER = 400;
const PORTRAIT = 118;

export type PortraitTipProps = TipPanelProps & {
  /** Takes a figure of 402 × 560. */
  figure: Ref<RuntimeImg>;
  /** Lies over the portrait, for an effect. */
  glow?: Ref<Node>;
  /** Stands beside the portrait, in a column. */
  heading: Children;
  spells: Ref<RichText>;
};

/** The tooltip of a hero or a spirit: who it is, and below that what it can do. */
export const PortraitTip = ({ figure, glow, heading, spells, children, ...panel }: PortraitTipProps) => (
  <TipPanel {...panel}>
    {children}
    <node name="head" height={PORTRAIT + 12}>
      <Layout kind="row" spacing={22} align="center" fit="width" />
      <node name="portrait" width={PORTRAIT} height={PORTRAIT}>
        <Sprite picture={asset('picture', 'base/item/quality_1')} />
        <node width={PORTRAIT - 12} height={PORTRAIT - 12}>
          <Mask />
          <LoadedPicture ref={figure} width={121} height={168} />
        </node>
        <node ref={glow} />
      </node>
      <node>
        <Layout kind="column" spacing={16} align="start" fit="both" />
        {heading}
      </node>
    </node>
    <Rule width={INNER} />
    <TipText ref={spells} maxWidth={INNER} />
  </TipPanel>
);

const spiritParts = () => ({ spiritImg: ref(RuntimeImg), spiritNameLabel: ref(Label), spellDesc: ref(RichText) });

/** `view` gives the component that fills the parts. */
export function SpiritTip({ name, view }: { name: string; view(parts: ReturnType<typeof spiritParts>): Children }) {
  const parts = spiritParts();
  const heading = <Text ref={parts.spiritNameLabel} size={28} color={colors.title} outline={1.5} addFontSize={2} />;
  return (
    <PortraitTip name={name} figure={parts.spiritImg} heading={heading} spells={parts.spellDesc}>
      {view(parts)}
    </PortraitTip>
  );
}
