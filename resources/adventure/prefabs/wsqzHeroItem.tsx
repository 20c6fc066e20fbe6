/*
 * Makes a head that can be pressed, with a mark for the chosen one. A press calls `onTouch` on
 * WsqzHeroItem, which holds the refs to the picture and the mark.
 */
import { call, Node, ref } from '#engine';
import { FixedPicture, LoadedPicture, Press } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WsqzHeroItem } from '#src/windows/adventure/decks/wsqzHeroItem.ts';

const SIZE = { width: 120, height: 120 };

export default () => {
  const item = ref(WsqzHeroItem);
  const parts = { headImg: ref(RuntimeImg), selectedNode: ref(Node) };
  // The mark starts hidden and stands out by (152 - 120) / 2 = 16 on each side.
  return (
    <node name="wsqzHeroItem" {...SIZE}>
      <WsqzHeroItem ref={item} {...parts} />
      <Press name="head" {...SIZE} picture="base/item/quality_4" silent onClick={call(item, 'onTouch')}>
        <LoadedPicture ref={parts.headImg} width={106} height={106} />
      </Press>
      <FixedPicture ref={parts.selectedNode} path="kit/cardSelected" active={false} width={152} height={152} />
    </node>
  );
};
