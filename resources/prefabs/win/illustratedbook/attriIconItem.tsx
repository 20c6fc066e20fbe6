import { Layout, Sprite } from '#engine';
import { Text } from '#kit';

/** A sign and a text for each of three requirements. */
export default () => (
  <node name="attriIconItem" anchorX={0} anchorY={1} height={36}>
    <Layout kind="row" spacing={6} align="center" fit="width" />
    {[0, 1, 2].map(() => (
      <>
        <node width={30} height={30}>
          <Sprite />
        </node>
        <Text width={88} height={36} box="clip" align="left" size={22} />
      </>
    ))}
  </node>
);
