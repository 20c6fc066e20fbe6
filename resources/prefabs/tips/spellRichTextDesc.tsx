/*
 * Builds a spell line whose text is rich text; SpellLine receives the same `desc` ref that the
 * text fills, and pictures inside the text come from "lobby/ui".
 */
import { RichText, ref } from '#engine';
import { colors, SpellLine } from '#kit';

export default () => {
  const desc = ref(RichText);
  return (
    <SpellLine name="spellRichTextDesc" desc={desc}>
      <node anchorX={0} anchorY={1}>
        <RichText ref={desc} size={20} lineHeight={30} maxWidth={360} color={colors.soft} pictures="lobby/ui" />
      </node>
    </SpellLine>
  );
};
