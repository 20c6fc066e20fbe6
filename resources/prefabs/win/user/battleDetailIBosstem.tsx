/*
 * Builds the row that stands for a boss in a match's details: a loaded picture across the whole
 * row with the name over it. It takes its size from the player rows, so both kinds line up in one
 * column.
 */
import { Label, ref } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleDetailBossComp } from '#src/windows/profile/records/battleDetailBossComp.ts';
import { ROW } from './battleDetailItemView.tsx';

export default () => {
  const parts = { bossBg: ref(RuntimeImg), bossName: ref(Label) };
  return (
    <node name="battleDetailIBosstem" {...ROW}>
      <BattleDetailBossComp {...parts} />
      <LoadedPicture ref={parts.bossBg} {...ROW} />
      <Text ref={parts.bossName} size={34} color={colors.title} outline={2} />
    </node>
  );
};
