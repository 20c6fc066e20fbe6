import { Label, ref, Widget } from '#engine';
import { colors, QuestRow, questRowRefs, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BattlepassTaskItem } from '#src/windows/battlepass/battlepassTaskItem.ts';

export default () => {
  const item = ref(BattlepassTaskItem);
  const parts = { ...questRowRefs(), scoreLabel: ref(Label) };
  return (
    <QuestRow name="bpPassTaskItem" row={item} parts={parts} indent={164}>
      <BattlepassTaskItem ref={item} {...parts} />
      <node width={120}>
        <Widget left={20} />
        <Text ref={parts.scoreLabel} y={12} size={32} color={colors.value} outline={1.5} />
        <Text y={-22} text={words_ch.l_passExp} size={18} color={colors.soft} />
      </node>
    </QuestRow>
  );
};
