/*
 * A plate with a row layout that spaces its children by 6 and widens with them.
 */
import { asset, Layout, Sprite } from '#engine';
import { ForceFilterBarComp } from '#src/battle/views/hero/forceFilterBarComp.ts';

export default () => (
  <node name="forceFilterBar" height={76}>
    <ForceFilterBarComp />
    <Sprite picture={asset('picture', 'kit/rowOn')} />
    <Layout kind="row" spacing={6} padding={12} fit="width" />
  </node>
);
