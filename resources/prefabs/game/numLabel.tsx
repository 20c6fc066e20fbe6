/*
 * Puts a lone NumLabel on a node of its own, without presetting anything.
 */
import { NumLabel } from '#src/ui/display/numLabel.ts';

export default () => (
  <node name="numLabel">
    <NumLabel />
  </node>
);
