/*
 * Builds a preview panel: the item's name above a stand where a halo, an image, an effect and a
 * plain node lie on top of each other. The ItemPreviewTips component gets a ref to the name and to
 * each of the three layers above the halo, so it can fill them separately.
 */
import { asset, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import { ItemPreviewTips } from '#src/ui/tips/itemPreviewTips.ts';

/**
 * Shared by the stand and its image and effect layers, which keeps them centred on each other. The
 * halo is 330 square, so it reaches 5 past the stand at each side and 35 above and below.
 */
const BOX = { width: 320, height: 260 };

export default () => {
  const parts = { itemName: ref(Label), item: ref(RuntimeImg), effNode: ref(RuntimeNode), itemNode: ref(Node) };
  return (
    <node name="ItemPreviewTips" anchorX={0} anchorY={1}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <Layout kind="column" spacing={14} padding={24} align="center" fit="both" />
      <ItemPreviewTips {...parts} />
      <Text ref={parts.itemName} size={24} color={colors.title} addFontSize={2} />
      <node name="stand" {...BOX}>
        <node width={330} height={330}>
          <Sprite picture={asset('picture', 'kit/halo')} />
        </node>
        <node {...BOX}>
          <Sprite />
          <RuntimeImg ref={parts.item} isEnableFit />
        </node>
        <node {...BOX}>
          <RuntimeNode ref={parts.effNode} />
        </node>
        <node ref={parts.itemNode} />
      </node>
    </node>
  );
};
