/*
 * Builds a shop tile from the kit's common one, adding a node for the ware and a cover for the
 * disabled state. One set of refs serves both the tile and EventShopItem.
 */
import { Node, ref } from '#engine';
import { FixedPicture, GoodTileView, goodTileRefs } from '#kit';
import { EventShopItem } from '#src/windows/adventure/stages/eventShopItem.ts';

export default () => {
  const parts = { ...goodTileRefs(), disableNode: ref(Node), wareNode: ref(Node) };
  return (
    <GoodTileView name="eventShopItem" parts={parts} ground="resruntime/wsqz/shopitem_bg">
      <EventShopItem {...parts} />
      <node ref={parts.wareNode} name="ware" y={24} />
      <FixedPicture
        ref={parts.disableNode}
        active={false}
        width={234}
        height={342}
        path="popup/shop/bg_common_disable"
      />
    </GoodTileView>
  );
};
