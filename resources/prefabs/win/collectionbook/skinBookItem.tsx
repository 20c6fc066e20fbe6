/*
 * Builds one entry of the skin book: a picture, a name pill that widens with its text, and a red
 * dot hidden at first. The item component works on them through refs.
 */
import { asset, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, LoadedPicture, RedDot } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SkinBookItem } from '#src/windows/collection/books/skinBookItem.ts';

export default () => {
  // nameContent is the whole pill, passed along because no position is set for it here. The dot at
  // 136, 176 sits 14 inside the upper right corner of the 300 x 380 picture.
  const parts = { skinImg: ref(RuntimeImg), nameText: ref(RichText), warningNode: ref(Node), nameContent: ref(Node) };
  return (
    <node name="skinBookItem">
      <SkinBookItem {...parts} />
      <LoadedPicture ref={parts.skinImg} width={300} height={380} />
      <node ref={parts.nameContent} height={40}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Layout kind="row" padding={{ left: 20, right: 20 }} align="center" fit="width" />
        <node>
          <RichText ref={parts.nameText} size={24} color={colors.title} />
        </node>
      </node>
      <node x={136} y={176} width={20} height={20}>
        <RedDot ref={parts.warningNode} active={false} />
      </node>
    </node>
  );
};
