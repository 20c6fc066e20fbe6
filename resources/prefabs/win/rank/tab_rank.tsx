/*
 * Lays out one side tab whose press goes to RankTabItemComp, which also holds the label, the
 * selected picture and the two text colours.
 */
import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, Press, Text } from '#kit';
import { RankTabItemComp } from '#src/windows/rank/rankTabItemComp.ts';

/**
 * Shared by the button and the selected picture, so the latter covers the button's face exactly.
 */
const FACE = { width: 206, height: 66 };

export default () => {
  const tab = ref(RankTabItemComp);
  const parts = { label: ref(Label), selectNode: ref(Node) };
  // No height is given because the layout derives it from the children, so the tab grows if more
  // are added below its face.
  return (
    <node name="tab_rank" width={FACE.width}>
      <Layout kind="column" spacing={8} align="center" fit="height" />
      <RankTabItemComp ref={tab} {...parts} normalColor={colors.quiet} chosenColor={colors.title} />
      <Press name="tab" {...FACE} picture="kit/sideTab" hover="kit/sideTabHover" silent onClick={call(tab, 'onTouch')}>
        <node ref={parts.selectNode} active={false} {...FACE}>
          <Sprite picture={asset('picture', 'kit/sideTabOn')} />
        </node>
        <Text ref={parts.label} size={26} />
      </Press>
    </node>
  );
};
