import { Animation, asset, type Clip, Sprite } from '#engine';

const pulse: Clip = {
  name: 'pulse',
  seconds: 1,
  loop: true,
  easing: 'sineInOut',
  moves: { '': { opacity: [50, 130, 50] } },
};

/** Lies over the card of a hero who is about to die. */
export default () => (
  <node name="dying" width={191} height={266}>
    <Animation clips={[pulse]} playOnLoad />
    <Sprite picture={asset('picture', 'kit/barFill')} tint={0xe0202c} />
  </node>
);
