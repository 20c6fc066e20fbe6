/*
 * Draws one map as three stacked pictures, the base, a hover layer and a border, with a lock and
 * its label on top. MapItemComp gets the refs and decides which layers are seen; just the base
 * starts active.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { MapItemComp } from '#src/windows/adventure/lands/mapItemComp.ts';

export default () => {
  const parts = {
    mapBg: ref(RuntimeImg),
    mapHover: ref(RuntimeImg),
    mapBorder: ref(RuntimeImg),
    lockNode: ref(Node),
    lockLabel: ref(Label),
  };
  // Makes one picture layer. The sprite takes the size of its own picture, so the layers fit
  // together only if their pictures are cut for that.
  const layer = (picture: typeof parts.mapBg, active = true) => (
    <node active={active}>
      <Sprite sizeMode="own" />
      <RuntimeImg ref={picture} />
    </node>
  );
  return (
    <node name="mapItem" width={260} height={200}>
      <MapItemComp {...parts} />
      {layer(parts.mapBg)}
      {layer(parts.mapHover, false)}
      {layer(parts.mapBorder, false)}
      <node ref={parts.lockNode} name="lock" active={false}>
        <node y={26} width={52} height={52}>
          <Sprite picture={asset('picture', 'lobby/ui/bg_suozi')} />
        </node>
        <Text ref={parts.lockLabel} y={-20} size={20} color={colors.title} outline={2} />
      </node>
    </node>
  );
};
