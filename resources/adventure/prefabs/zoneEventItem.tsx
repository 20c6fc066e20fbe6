/*
 * Stacks a halo, an icon and a status sprite, and gives ZoneEventItem the refs to change them. The
 * halo starts hidden and comes first, so it lies behind the icon. The status takes its picture's
 * own size, shrunk to 0.8 by its node.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { ZoneEventItem } from '#src/windows/adventure/zone/zoneEventItem.ts';

export default () => {
  const parts = { selectedNode: ref(Node), iconSp: ref(Sprite), statuSp: ref(Sprite) };
  return (
    <node name="stage" width={104} height={104}>
      <ZoneEventItem {...parts} />
      <node ref={parts.selectedNode} name="selected" active={false} width={190} height={190}>
        <Sprite picture={asset('picture', 'kit/halo')} />
      </node>
      <node name="icon" width={96} height={96}>
        <Sprite ref={parts.iconSp} />
      </node>
      <node name="status" y={-48} scaleX={0.8} scaleY={0.8}>
        <Sprite ref={parts.statuSp} sizeMode="own" />
      </node>
    </node>
  );
};
