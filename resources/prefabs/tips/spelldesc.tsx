/*
 * Builds a spell line with a plain label, 360 wide like the rich text variant, anchored top left
 * so that longer text grows downwards.
 */
import { Label, ref } from '#engine';
import { colors, SpellLine, Text } from '#kit';

export default () => {
  const desc = ref(Label);
  return (
    <SpellLine name="spelldesc" desc={desc}>
      <Text
        ref={desc}
        anchorX={0}
        anchorY={1}
        width={360}
        box="grow"
        align="left"
        lineHeight={30}
        color={colors.soft}
      />
    </SpellLine>
  );
};
