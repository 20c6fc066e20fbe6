/*
 * Draws a tab that hangs from its right edge and gives ZoneTab the refs to fill it. Its area runs
 * from -280 to 0, so the veil, as wide and placed at -140, covers it exactly, while the icon sits
 * on the edge.
 */
import { asset, FingerReach, Label, Node, ref, Sprite } from '#engine';
import { Text } from '#kit';
import { ZoneTab } from '#src/windows/adventure/zone/zoneTab.ts';

export default () => {
  const parts = { ground: ref(Sprite), iconSp: ref(Sprite), nameLabel: ref(Label), lockNode: ref(Node) };
  return (
    <node name="zoneTab" anchorX={1} width={280} height={66}>
      <FingerReach />
      <ZoneTab {...parts} />
      <Sprite ref={parts.ground} />
      <node name="icon" width={44} height={44}>
        <Sprite ref={parts.iconSp} />
      </node>
      <Text ref={parts.nameLabel} x={-96} y={1} size={24} outline={1.3} />
      <node ref={parts.lockNode} active={false} x={-140} width={280} height={66}>
        <Sprite picture={asset('picture', 'kit/veil')} />
      </node>
    </node>
  );
};
