import { Label, type Ref, type RichText } from '#engine';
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
