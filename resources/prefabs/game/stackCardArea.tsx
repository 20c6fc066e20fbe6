/*
 * Wraps StackCardArea in a node of 900 by 190, with the caller's children inside.
 */
import type { Ref } from '#engine';
import type { ElementProps } from '#kit';
import { StackCardArea } from '#src/battle/views/cards/stackCardArea.ts';

/**
 * The ref can keep its own name because the engine's ref function is not imported here.
 */
export default ({ ref, children, ...place }: ElementProps & { ref?: Ref<StackCardArea> } = {}) => (
  <node name="stackCardArea" width={900} height={190} {...place}>
    <StackCardArea ref={ref} />
    {children}
  </node>
);
