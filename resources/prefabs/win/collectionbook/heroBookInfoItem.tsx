/*
 * Builds the portrait cell of one hero, with his name beneath and a selection frame that starts
 * hidden; the item component gets refs to all three.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroBookInfoItem } from '#src/windows/collection/books/heroBookInfoItem.ts';

/**
 * Shared by root and portrait so that they coincide. The selection frame measures 124 and so
 * stands out by 10 on each side.
 */
const SIZE = { width: 104, height: 104 };

export default () => {
  const parts = { headImg: ref(RuntimeImg), nameText: ref(Label), selectedNode: ref(Node) };
  return (
    <node name="heroBookInfoItem" {...SIZE}>
      <HeroBookInfoItem {...parts} />
      <LoadedPicture ref={parts.headImg} {...SIZE} />
      <node ref={parts.selectedNode} name="selected" active={false} width={124} height={124}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <Text ref={parts.nameText} y={-68} size={19} outline={1.5} addFontSize={2} />
    </node>
  );
};
