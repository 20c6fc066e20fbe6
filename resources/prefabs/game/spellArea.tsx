import type { Ref } from '#engine';
import type { ElementProps } from '#kit';
import { SpellArea } from '#src/battle/views/controls/spellArea.ts';

/** Its origin is the middle of its lower edge. */
export default ({ ref: area, children, ...place }: ElementProps & { ref?: Ref<SpellArea> } = {}) => (
  <node name="spellAreaSelf" anchorY={0} width={140} {...place}>
    <SpellArea ref={area} />
    {children}
  </node>
);
