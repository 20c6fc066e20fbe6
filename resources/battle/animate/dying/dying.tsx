import { Animation, type Clip, Sprite } from '#engine';
import { heroHalo, heroVeil } from '../../../standin/skeletons/heroLights.ts';

const pulse: Clip = {
  name: 'pulse',
  seconds: 1,
  loop: true,
  easing: 'sineInOut',
  moves: { '': { opacity: [140, 235, 140] } },
};

/** Lies over the card of a hero who is about to die. */
export default () => (
  <node name="dying">
    <Animation clips={[pulse]} playOnLoad />
    {[heroVeil, heroHalo].map((picture) => (
      <node>
        <Sprite picture={picture} sizeMode="own" tint={0xd00c1c} />
      </node>
    ))}
  </node>
);
