import { asset, Sprite } from '#engine';
import { Text } from '#kit';

/** The colours of the count are dark, so it has a pale ground. */
export default () => (
  <node name="shieldItem" width={44} height={44}>
    <Sprite />
    <node x={-34} width={38} height={34}>
      <Sprite picture={asset('picture', 'battle/hero/shield_count')} />
    </node>
    <Text name="count" x={-34} size={27} />
  </node>
);
