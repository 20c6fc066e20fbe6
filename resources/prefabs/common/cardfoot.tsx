import { asset, Sprite } from '#engine';
import { Text } from '#kit';

/** Lies over the foot of a card's art, and says its name as large as there is room. */
export default () => (
  <node name="foot" width={140}>
    <Sprite picture={asset('picture', 'kit/card/blankFoot')} />
    <Text widest={138} align="center" color={0xfff4d8} />
  </node>
);
