/*
 * Puts a `RuntimeImg` beside a sprite that takes its picture's own size.
 */
import { Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => (
  <node name="runtimeImg" width={100} height={100}>
    <Sprite sizeMode="own" />
    <RuntimeImg />
  </node>
);
