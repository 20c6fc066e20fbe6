/*
 * Lays a wide strip along the lower edge of its parent, tied to three sides, with a picture for
 * Trusteeship.
 */
import { asset, Sprite, Widget } from '#engine';
import { Trusteeship } from '#src/battle/views/controls/trusteeship.ts';

export default () => (
  <node name="trusteeship" y={-450} anchorY={0} width={1600} height={255}>
    <Widget left={0} right={0} bottom={0} />
    <Trusteeship />
    <node x={65} y={110} width={1100} height={130}>
      <Sprite picture={asset('picture', 'kit/battle/trusteeship')} />
    </node>
  </node>
);
