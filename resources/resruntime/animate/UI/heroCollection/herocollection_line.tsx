import { Sprite } from '#engine';
import { light, streak } from '../../../../standin/skeletons/lights.ts';

/** Joins two stars: it is scaled from its left end until it reaches the other. */
export default () => (
  <node name="line" anchorX={0} width={100} height={1.6}>
    <Sprite picture={streak} tint={light.blue} />
  </node>
);
