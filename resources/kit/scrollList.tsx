import {
  type Attributes,
  asset,
  type Blueprint,
  type Children,
  Layout,
  Node,
  type Ref,
  ref,
  ScrollBar,
  ScrollView,
  Sprite,
  Widget,
} from '#engine';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { type ElementProps, sortChildren } from './element.ts';

const BAR_ROOM = 24;

type ScrollerProps = ElementProps & { view?: Ref<ScrollView>; horizontal?: boolean; inside?: Children };

/** A view and, unless it runs sideways, a bar on its right. */
function Scroller({ view, horizontal = false, inside, width = 900, height = 400, children, ...place }: ScrollerProps) {
  const content = ref(Node);
  const bar = horizontal ? undefined : ref(ScrollBar);
  const handle = ref(Node);
  const barRoom = bar ? BAR_ROOM : 0;
  return (
    <node width={width} height={height} {...place}>
      <node name="view" anchorX={0} anchorY={1} width={width - barRoom} height={height}>
        <Widget left={0} right={barRoom} top={0} bottom={0} />
        <ScrollView ref={view} content={content} scrollBar={bar} horizontal={horizontal} vertical={!horizontal} />
        <node ref={content} name="content" anchorX={0} anchorY={1} width={width - barRoom} height={0}>
          {!horizontal && <Widget left={0} right={0} />}
          {inside}
        </node>
      </node>
      {bar && (
        <node name="bar" width={8} height={height}>
          <Widget right={0} top={0} bottom={0} />
          <Sprite picture={asset('picture', 'kit/barGround')} />
          <ScrollBar ref={bar} handle={handle} />
          {/* Wider than it looks, so that a finger hits it. */}
          <node ref={handle} name="handle" anchorY={0} width={BAR_ROOM}>
            <node width={8}>
              <Widget top={0} bottom={0} />
              <Sprite picture={asset('picture', 'kit/barHandle')} />
            </node>
          </node>
        </node>
      )}
      {children}
    </node>
  );
}

export type ScrollListProps = ElementProps & {
  ref?: Ref<ListViewCtrl>;
  horizontal?: boolean;
  /** Sizes, gaps and the like. A `column` given here stays, whatever fits. */
  list?: Attributes<ListViewCtrl>;
};

/**
 * A list or grid that the screen fills. Its entries have 24 less than its width, unless it is `horizontal`.
 * Nodes among the children lie over it and don't scroll.
 */
export function ScrollList({ ref: ctrl, list, children, ...scroller }: ScrollListProps) {
  const view = ref(ScrollView);
  const raw = scroller.horizontal ? 1 : 0;
  return (
    <Scroller name="list" {...scroller} view={view}>
      <ListViewCtrl ref={ctrl} scrollView={view} raw={raw} mustcolumn={!!list?.column} {...list} />
      {children}
    </Scroller>
  );
}

export type ScrollAreaProps = ElementProps & {
  ref?: Ref<ScrollView>;
  /** Places the nodes and gives them their height; without it they stand in a column. */
  layout?: Blueprint;
};

/** Scrolls what the prefab itself writes into it, such as a long text. */
export function ScrollArea({ ref: view, layout, children, ...place }: ScrollAreaProps) {
  const { components, nodes } = sortChildren(children);
  const column = <Layout kind="column" spacing={10} align="center" fit="height" />;
  return (
    <Scroller {...place} view={view} inside={[layout ?? column, nodes]}>
      {components}
    </Scroller>
  );
}
