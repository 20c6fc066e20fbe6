/*
 * Draws one land as a tile, with a lock over its picture that starts hidden. It works alone or
 * inside another layout, which can pass a ref to get hold of the LandItem component.
 */
import { asset, Node, type Ref, ref, Sprite } from '#engine';
import { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import { LandItem } from '#src/windows/adventure/lands/landItem.ts';

const SIZE = { width: 370, height: 652 };

/**
 * Both the props and the ref may be left out, so the function can also be called with no argument.
 */
export default ({ ref: tile }: { ref?: Ref<LandItem> } = {}) => {
  const parts = { bgImg: ref(RuntimeNode), lockNode: ref(Node) };
  return (
    <node name="landItem" {...SIZE}>
      <LandItem ref={tile} {...parts} />
      <node {...SIZE}>
        <RuntimeNode ref={parts.bgImg} />
      </node>
      <node ref={parts.lockNode} name="lock" active={false} width={96} height={96}>
        <Sprite picture={asset('picture', 'lobby/ui/bg_suozi')} />
      </node>
    </node>
  );
};
