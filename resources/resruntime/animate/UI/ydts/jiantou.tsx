/*
 * Bobs a pointer picture up and down without end.
 */
import { Animation, asset, type Clip, Sprite } from '#engine';

/**
 * The track finds its node by the name "arrow", and it ends at its starting height of 10, so the
 * loop has no jump.
 */
const nudge: Clip = {
  name: 'nudge',
  seconds: 0.9,
  loop: true,
  easing: 'sineInOut',
  moves: { arrow: { y: [10, -6, 10] } },
};

/** Points down at what the tutorial wants touched. */
export default () => (
  <node name="jiantou" width={60} height={80}>
    <Animation clips={[nudge]} playOnLoad />
    <node name="arrow" width={60} height={80}>
      <Sprite picture={asset('picture', 'kit/pointer')} />
    </node>
  </node>
);
