import { asset, Sprite } from '#engine';

/** The time that is left to say "ready". */
export default () => (
  <node name="slider_loop" width={560} height={560}>
    <Sprite picture={asset('picture', 'kit/countdown')} fill={{ kind: 'radial', share: 1 }} />
  </node>
);
