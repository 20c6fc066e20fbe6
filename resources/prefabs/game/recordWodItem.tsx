/*
 * Makes one entry of the battle record: rich text that wraps at 540 and, anchored at its upper
 * left corner, grows downwards.
 */
import { RichText, ref } from '#engine';
import { colors } from '#kit';
import { RecordWordsComp } from '#src/battle/views/log/recordWordsComp.ts';

export default () => {
  const text = ref(RichText);
  return (
    <node name="record" anchorX={0} anchorY={1}>
      <RichText ref={text} size={23} lineHeight={32} maxWidth={540} color={colors.text} pictures="lobby/ui" />
      <RecordWordsComp text={text} />
    </node>
  );
};
