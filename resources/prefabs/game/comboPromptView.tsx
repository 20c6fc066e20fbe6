/*
 * Shows that a combo is running: a plate with an icon and fixed words, and a glow behind them.
 * `ComboPromptView` gets refs to both pictures and the spine.
 */
import { ref, Skeleton } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { ComboPromptView } from '#src/battle/views/hud/comboPromptView.ts';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

export default () => {
  const parts = { bgImg: ref(RuntimeImg), iconImg: ref(RuntimeImg), comboSpine: ref(RuntimeSpine) };
  // Anchored at its right edge, the node spans -260 to 0. The plate covers -260 to -20, so 20 stay
  // free at the right.
  return (
    <node name="comboPromptView" anchorX={1} width={260} height={68}>
      <ComboPromptView {...parts} />
      <node name="glow" x={-140} scaleY={0.5}>
        <Skeleton />
        <RuntimeSpine ref={parts.comboSpine} />
      </node>
      <LoadedPicture ref={parts.bgImg} x={-140} width={240} height={68} />
      <LoadedPicture ref={parts.iconImg} x={-212} width={48} height={48} />
      <Text x={-114} text={words_ch.combo_running} size={32} color={colors.title} outline={2} />
    </node>
  );
};
