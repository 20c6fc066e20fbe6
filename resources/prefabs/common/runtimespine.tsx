/*
 * Puts a `RuntimeSpine` on the same node as the skeleton.
 */
import { Skeleton } from '#engine';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

export default () => (
  <node name="runtimespine" width={100} height={100}>
    <Skeleton />
    <RuntimeSpine />
  </node>
);
