/*
 * Builds a task row from the shared QuestRow, with QuestRowComp as its component.
 */
import { ref } from '#engine';
import { QuestRow, questRowRefs } from '#kit';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';

export default () => {
  const row = ref(QuestRowComp);
  // Called once and given to both: separate sets would leave the component with refs that no node
  // fills.
  const parts = questRowRefs();
  return (
    <QuestRow name="actSevenTaskItem" row={row} parts={parts}>
      <QuestRowComp ref={row} {...parts} />
    </QuestRow>
  );
};
