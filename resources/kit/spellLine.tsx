import { Label, type Ref, RichText } from '#engine';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { SpellDesc } from '#src/ui/tips/spellDesc.ts';
import type { ElementProps } from './element.ts';

/** A spell's name, which ends at its place; the text among the children begins there. */
export const SpellLine = ({ desc, children, ...place }: ElementProps & { desc: Ref<Label> | Ref<RichText> }) => (
  <node anchorX={1} anchorY={1} {...place}>
    <Label size={20} lineHeight={30} color={0xe0bf84} />
    <SpellDesc desc={desc} />
    {children}
  </node>
);

type SpellTextProps = { ref: Ref<RichText>; maxWidth: number; lineHeight?: number };

/** All spells of a hero as one text, for the lines of `spellLinesOf`. */
export const SpellText = ({ ref, maxWidth, lineHeight = 36 }: SpellTextProps) => (
  <node name="spells">
    <RichText ref={ref} size={22} lineHeight={lineHeight} maxWidth={maxWidth} />
    <LabelSizeChangeComponent isRichText isRun addFontSize={2} />
  </node>
);
