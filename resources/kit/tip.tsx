import { asset, Layout, Sprite } from '#engine';
import type { ElementProps } from './element.ts';

/**
 * The root of a tooltip's prefab: its children stand in a column, and it is as large as they are once its `Layout` has
 * run. `TipsMgr` puts its upper left corner at the pointer.
 */
export const TipPanel = ({ picture = 'kit/note', children, ...place }: ElementProps & { picture?: string }) => (
  <node anchorX={0} anchorY={1} {...place}>
    <Sprite picture={asset('picture', picture)} />
    <Layout kind="column" spacing={8} padding={{ left: 24, right: 24, top: 18, bottom: 10 }} align="start" fit="both" />
    {children}
    <node name="leastWidth" width={132} />
  </node>
);
