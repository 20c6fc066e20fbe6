import { Layout, Node, type Ref, ref } from '#engine';
import { DuelCardArea } from '#src/battle/views/duel/duelCardArea.ts';

/** The pairs lie left of the cards on the table. */
export default ({ ref: area }: { ref?: Ref<DuelCardArea> } = {}) => {
  const parts = { duel: ref(Node), duelInfo: ref(Node) };
  return (
    <node name="duelArea" active={false}>
      <DuelCardArea ref={area} {...parts} />
      <node ref={parts.duelInfo} name="duelInfo" x={-530} y={56} height={272}>
        <Layout kind="row" spacing={8} fit="width" />
      </node>
      <node ref={parts.duel} name="duel" width={400} height={190} />
    </node>
  );
};
