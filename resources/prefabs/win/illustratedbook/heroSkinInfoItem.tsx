/*
 * Builds the cell for one skin: its picture, a veil, a frame for the selected state and a rarity
 * sprite. The refs made here go to HeroSkinInfoItem and are each attached to an element below it,
 * which is how the component reaches them. Veil and frame start inactive.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { LoadedPicture } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSkinInfoItem } from '#src/windows/collection/skins/heroSkinInfoItem.ts';

/**
 * Root, picture and veil share this size so that the veil covers the picture exactly. The frame is
 * 132 wide, so it stands out by (132 - 112) / 2 = 10 on each side.
 */
const SIZE = { width: 112, height: 112 };

export default () => {
  const parts = { headImg: ref(RuntimeImg), selectedNode: ref(Node), mask: ref(Node), rareNode: ref(Sprite) };
  return (
    <node name="heroSkinInfoItem" {...SIZE}>
      <HeroSkinInfoItem {...parts} />
      <LoadedPicture ref={parts.headImg} {...SIZE} />
      <node ref={parts.mask} name="veil" active={false} {...SIZE}>
        <Sprite picture={asset('picture', 'kit/veil')} />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={132} height={132}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <node y={-50} width={64} height={27}>
        <Sprite ref={parts.rareNode} />
      </node>
    </node>
  );
};
