/*
 * Lays out a list row for one hero: the name with an ornament on top and an empty grid below,
 * which SkinListItem reaches through the content ref. The row hangs from its top left corner.
 */
import { asset, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { colors, Text } from '#kit';
import { SkinListItem } from '#src/windows/collection/skins/skinListItem.ts';

export default () => {
  const parts = { heroName: ref(Label), content: ref(Node) };
  // The head ends 8 + 52 = 60 below the top, so cards starting at 66 leave 6 free. The grid starts
  // a new line after six cards and grows with them, but the row itself stays 358 high.
  return (
    <node name="skinListItem" anchorX={0} anchorY={1} width={1285} height={358}>
      <SkinListItem {...parts} />
      <node name="head" anchorX={0} height={52}>
        <Widget left={6} top={8} />
        <Layout kind="row" spacing={14} align="center" fit="width" />
        <Text ref={parts.heroName} size={28} color={colors.title} outline={1.5} />
        <node width={232} height={14}>
          <Sprite picture={asset('picture', 'kit/wing')} />
        </node>
      </node>
      <node ref={parts.content} name="cards" anchorX={0} anchorY={1}>
        <Widget left={0} top={66} />
        <Layout kind="grid" columns={6} spacing={18} rowSpacing={12} fit="both" />
      </node>
    </node>
  );
};
