/*
 * Builds one battle pass task row from the common quest row and adds a score label with its
 * caption.
 */
import { Label, ref } from '#engine';
import { QuestRow, questRowRefs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BattlepassTaskItem } from '#src/windows/battlepass/battlepassTaskItem.ts';

export default () => {
  const row = ref(BattlepassTaskItem);
  // Row layout and component receive the same refs, so both work on the same nodes.
  const parts = { ...questRowRefs(), scoreLabel: ref(Label) };
  const score = { label: parts.scoreLabel, caption: words_ch.l_passExp };
  return (
    <QuestRow name="bpPassTaskItem" row={row} parts={parts} score={score}>
      <BattlepassTaskItem ref={row} {...parts} />
    </QuestRow>
  );
};
