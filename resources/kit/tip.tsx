import { asset, InputBlocker, Layout, type Node, type Ref, RichText, Sprite } from '#engine';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';

/** `ground` is for one whose picture follows what it shows. */
export type TipPanelProps = ElementProps & { ref?: Ref<Node>; picture?: string; ground?: Ref<Sprite> };

/**
 * The root of a tooltip's prefab: its children stand in a column, and it is as large as they are once its `Layout` has
 * run. `TipsMgr` puts its upper left corner at the pointer.
 */
export const TipPanel = ({ picture = 'kit/note', ground, children, ...place }: TipPanelProps) => (
  <node anchorX={0} anchorY={1} {...place}>
    <Sprite ref={ground} picture={asset('picture', picture)} />
    <Layout kind="column" spacing={8} padding={{ left: 24, right: 24, top: 18, bottom: 10 }} align="start" fit="both" />
    {children}
    <node name="leastWidth" width={132} />
  </node>
);

/** The running text of a tooltip. */
export const TipText = ({ ref, maxWidth }: { ref: Ref<RichText>; maxWidth?: number }) => (
  <node name="text">
    <RichText
      ref={ref}
      size={20}
      lineHeight={30}
      maxWidth={maxWidth}
      color={colors.text}
      pictures="lobby/ui"
      balanced
    />
    <LabelSizeChangeComponent isRichText isRun addFontSize={2} />
  </node>
);

/** The root of a menu at the mouse, as high as its lines. */
export const MenuPanel = ({ lines, children, ...place }: ElementProps & { lines: Ref<Node> }) => (
  <node anchorX={0} anchorY={1} width={110} {...place}>
    <Sprite picture={asset('picture', 'kit/note')} />
    <InputBlocker />
    <Layout kind="column" padding={{ top: 8, bottom: 8 }} align="center" fit="height" />
    {children}
    <node ref={lines} name="lines">
      <Layout kind="column" align="center" fit="both" />
    </node>
  </node>
);
