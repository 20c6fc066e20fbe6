/*
 * Draws a small judge marker, a 44-unit ground with a 30-unit icon on it, whose picture is left to
 * JudgeComp through the icon ref.
 */
import { asset, ref, Sprite } from '#engine';
import { JudgeComp } from '#src/battle/views/cards/judgeComp.ts';

export default () => {
  const icon = ref(Sprite);
  return (
    <node name="judge" width={44} height={44}>
      <Sprite picture={asset('picture', 'kit/card/coolDown')} />
      <JudgeComp icon={icon} />
      <node width={30} height={30}>
        <Sprite ref={icon} />
      </node>
    </node>
  );
};
