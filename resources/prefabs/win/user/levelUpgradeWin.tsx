/*
 * Builds the celebration of a new level, whose number is shown by a NumLabel. LevelUpgradeWin
 * shares the animation's ref with the frame, and closing the celebration calls its onClose.
 */
import { call, ref } from '#engine';
import { Celebration } from '#kit';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LevelUpgradeWin } from '#src/windows/profile/levelUpgradeWin.ts';

export default () => {
  const win = ref(LevelUpgradeWin);
  const parts = { numLabel: ref(NumLabel), runSpine: ref(RuntimeSpine) };
  return (
    <Celebration name="levelUpgradeWin" spine={parts.runSpine} onClose={call(win, 'onClose')}>
      <LevelUpgradeWin ref={win} {...parts} />
      <node name="level">
        <NumLabel ref={parts.numLabel} />
      </node>
    </Celebration>
  );
};
