import { asset, type Blueprint, Layout, Node, type Ref, ref, ScrollBar, ScrollView, Sprite, Widget } from '#engine';
import { type ElementProps, sortChildren } from './element.ts';

export type ScrollListProps = ElementProps & {
  ref?: Ref<ScrollView>;
  /** Places the rows and gives the list its height; without it they stand in a column. */
  layout?: Blueprint;
};

const BAR_ROOM = 24;

/** A list that can be longer than its place, with a bar on its right. Nodes among the children are its rows. */
export function ScrollList({ ref: view, width = 900, height = 400, layout, children, ...place }: ScrollListProps) {
  const { components, nodes } = sortChildren(children);
  const content = ref(Node);
  const bar = ref(ScrollBar);
  const handle = ref(Node);
  return (
    <node width={width} height={height} {...place}>
      {components}
      <node name="view" anchorX={0} anchorY={1} width={width - BAR_ROOM} height={height}>
        <Widget left={0} right={BAR_ROOM} top={0} bottom={0} />
        <ScrollView ref={view} content={content} scrollBar={bar} />
        <node ref={content} name="content" anchorX={0} anchorY={1} width={width - BAR_ROOM} height={0}>
          <Widget left={0} right={0} />
          {layout ?? <Layout kind="column" spacing={10} align="center" fit="height" />}
          {nodes}
        </node>
      </node>
      <node name="bar" width={8} height={height}>
        <Widget right={0} top={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/barGround')} />
        <ScrollBar ref={bar} handle={handle} />
        <node ref={handle} anchorY={0} width={8}>
          <Sprite picture={asset('picture', 'kit/barHandle')} />
        </node>
      </node>
    </node>
  );
}
