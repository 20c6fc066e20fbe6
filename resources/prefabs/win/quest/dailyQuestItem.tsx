/*
 * Builds one row of the daily quest list from the shared QuestRow, adding a score to it.
 */
import { Label, ref } from '#engine';
import { QuestRow, questRowRefs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { DailyQuestItemComp } from '#src/windows/quest/dailyQuestItemComp.ts';

export default () => {
  const row = ref(DailyQuestItemComp);
  const parts = { ...questRowRefs(), scoreLabel: ref(Label) };
  // The same label ref also goes to the component through parts, so it fills the label QuestRow
  // places.
  const score = { label: parts.scoreLabel, caption: words_ch.l_questScore };
  return (
    <QuestRow name="dailyQuestItem" row={row} parts={parts} score={score}>
      <DailyQuestItemComp ref={row} {...parts} />
    </QuestRow>
  );
};
