import { asset, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { DuelCardArea } from '#src/battle/views/duel/duelCardArea.ts';

/** The row fills the table between the opponent and the prompt. */
const ROW = { y: 27, scaleX: 1.42, scaleY: 1.42 };

/** The pairs lie left of the cards on the table. */
export default ({ ref: area }: { ref?: Ref<DuelCardArea> } = {}) => {
  const parts = { duel: ref(Node), ground: ref(Node), duelInfo: ref(Node) };
  return (
    <node name="duelArea" active={false}>
      <DuelCardArea ref={area} {...parts} />
      <node ref={parts.ground} name="ground" y={ROW.y} width={900} height={380} opacity={0}>
        <Sprite picture={asset('picture', 'battle/ui/duel_ground')} />
      </node>
      <node ref={parts.duelInfo} name="duelInfo" x={-530} y={56} height={272}>
        <Layout kind="row" spacing={8} fit="width" />
      </node>
      <node ref={parts.duel} name="duel" width={400} height={190} {...ROW} />
    </node>
  );
};
