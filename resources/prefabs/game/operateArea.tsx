/*
 * Wraps OperateArea in a node of 980 by 210 and places the caller's children inside it.
 */
import type { Attributes } from '#engine';
import type { ElementProps } from '#kit';
import { OperateArea } from '#src/battle/views/controls/operateArea.ts';

/**
 * These five attributes go to the component; whatever else is passed lands on the node, so a
 * further OperateArea attribute must be added both here and in the destructuring.
 */
type Props = ElementProps &
  Pick<Attributes<OperateArea>, 'ref' | 'equipSelf' | 'buttonbarArea' | 'spellArea' | 'promptBox'>;

/** The `promptBox` is a `TickBox` whose click calls `clickAutoBox`. */
export default ({ ref: area, equipSelf, buttonbarArea, spellArea, promptBox, children, ...place }: Props = {}) => (
  <node name="operateArea" width={980} height={210} {...place}>
    <OperateArea ref={area} {...{ equipSelf, buttonbarArea, spellArea, promptBox }} />
    {children}
  </node>
);
