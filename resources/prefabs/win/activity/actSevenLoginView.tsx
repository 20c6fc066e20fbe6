/*
 * Provides an empty row, given to ActSevenLoginView as `actSevenLogin`; its height is fixed at 220
 * while its width follows the children added to it.
 */
import { Layout, Node, ref } from '#engine';
import { ActSevenLoginView } from '#src/windows/activity/actSevenLoginView.ts';

export default () => {
  const days = ref(Node);
  return (
    <node name="actSevenLoginView">
      <ActSevenLoginView actSevenLogin={days} />
      <node ref={days} y={-10} height={220}>
        <Layout kind="row" spacing={18} fit="width" />
      </node>
    </node>
  );
};
