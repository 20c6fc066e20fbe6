import { Label, ref, Widget } from '#engine';
import { colors, QuestRow, questRowRefs, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { DailyQuestItemComp } from '#src/windows/quest/dailyQuestItemComp.ts';

export default () => {
  const item = ref(DailyQuestItemComp);
  const parts = { ...questRowRefs(), scoreLabel: ref(Label) };
  return (
    <QuestRow name="dailyQuestItem" row={item} parts={parts} indent={164}>
      <DailyQuestItemComp ref={item} {...parts} />
      <node width={120}>
        <Widget left={20} />
        <Text ref={parts.scoreLabel} y={12} size={32} color={colors.value} outline={1.5} />
        <Text y={-22} text={words_ch.l_questScore} size={18} color={colors.soft} />
      </node>
    </QuestRow>
  );
};
