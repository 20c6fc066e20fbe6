/*
 * Layers a 102 by 102 loaded picture over a sprite in a 118 by 118 node.
 */
import { asset, Sprite } from '#engine';
import { LoadedPicture } from '#kit';

export default () => (
  <node name="monsterHead" width={118} height={118}>
    <Sprite picture={asset('picture', 'base/item/quality_1')} />
    <LoadedPicture width={102} height={102} />
  </node>
);
