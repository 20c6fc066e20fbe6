/*
 * Builds a celebration with the name of a function over it. LevelOpenFuncWin and the Celebration
 * share one ref to the animation, so the component can drive what the frame shows; closing goes
 * through the component.
 */
import { call, Label, ref } from '#engine';
import { Celebration, colors, Text } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LevelOpenFuncWin } from '#src/windows/profile/levelOpenFuncWin.ts';

export default () => {
  const win = ref(LevelOpenFuncWin);
  const parts = { funcName: ref(Label), startSpine: ref(RuntimeSpine) };
  return (
    <Celebration name="levelOpenFuncWin" spine={parts.startSpine} onClose={call(win, 'onClose')}>
      <LevelOpenFuncWin ref={win} {...parts} />
      <Text ref={parts.funcName} name="funcName" y={-40} size={64} color={colors.title} outline={3} />
    </Celebration>
  );
};
