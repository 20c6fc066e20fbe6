/*
 * Builds a row for one buff: a head line with icon, name and type, and two texts below.
 * BattlingBuffItemComp gets the refs to fill.
 */
import { Label, Layout, RichText, ref, Sprite } from '#engine';
import { colors, ListRow, Text } from '#kit';
import { BattlingBuffItemComp } from '#src/windows/battlewin/battlingBuffItemComp.ts';

/**
 * Equal to the width of the head line, which leaves 18 on each side of a row 454 wide.
 */
const TEXT = { size: 22, lineHeight: 28, maxWidth: 418 };

export default () => {
  const parts = {
    icon: ref(Sprite),
    buffName: ref(Label),
    typeName: ref(Label),
    desc: ref(RichText),
    orgin: ref(RichText),
  };
  // The layout replaces the height of 170: two lines in desc and one in orgin come to 12 + 42 + 4
  // + 56 + 4 + 28 + 14 = 160.
  return (
    <ListRow name="battlingInfoBuffItem" width={454} height={170}>
      <BattlingBuffItemComp {...parts} />
      <Layout kind="column" spacing={4} padding={{ top: 12, bottom: 14 }} align="center" fit="height" />
      <node width={418} height={42}>
        <node x={-190} width={38} height={38}>
          <Sprite ref={parts.icon} />
        </node>
        <Text ref={parts.buffName} x={-162} anchorX={0} size={25} color={colors.title} />
        <Text ref={parts.typeName} x={209} anchorX={1} size={22} color={colors.gain} />
      </node>
      <node name="desc">
        <RichText ref={parts.desc} {...TEXT} />
      </node>
      <node name="orgin">
        <RichText ref={parts.orgin} {...TEXT} />
      </node>
    </ListRow>
  );
};
