import { Skeleton } from '#engine';

/** Where a boss makes its entry: the battle puts its figure in. */
export default () => (
  <node name="boss">
    <node name="node_boss">
      <Skeleton />
    </node>
  </node>
);
