/*
 * Shows a cup with its name under a heading and a spine effect behind it. ArenaUpgradeWin gets the
 * refs to cup, name and effect, and the confirm button calls its onClose.
 */
import { call, Label, ref, Skeleton } from '#engine';
import { colors, Dim, Heading, LoadedPicture, PrimaryButton, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ArenaUpgradeWin } from '#src/windows/arena/arenaUpgradeWin.ts';

/**
 * Shared by the effect and the cup, so that the light stays centred on the picture.
 */
const CUP_Y = 60;

export default () => {
  const win = ref(ArenaUpgradeWin);
  const parts = { cup: ref(RuntimeImg), cupName: ref(Label), shine: ref(RuntimeSpine) };
  // The order sets the depth: the dim layer, then the effect, then the cup over it. The confirm
  // button is the one control in this tree.
  return (
    <WindowFrame name="arenaUpgradeWin" growth={0.15} content={<ArenaUpgradeWin ref={win} {...parts} />}>
      {/* Once more than under a dialog: no panel lies between the words and the scene. */}
      <Dim />
      <node name="panel">
        <node name="shine" y={CUP_Y}>
          <Skeleton />
          <RuntimeSpine ref={parts.shine} />
        </node>
        <Heading y={330} text={words_ch.arena_won} size={46} />
        <LoadedPicture ref={parts.cup} name="cup" y={CUP_Y} width={400} height={400} />
        <Text ref={parts.cupName} y={-190} size={48} color={colors.title} outline={2.5} />
        <PrimaryButton name="cupSeen" y={-310} label={words_ch.confirm} onClick={call(win, 'onClose')} />
      </node>
    </WindowFrame>
  );
};
