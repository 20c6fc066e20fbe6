/*
 * Shows a skin's picture over the whole window, with a text for the time it loads and a back
 * button drawn above it.
 */
import { call, Label, ref } from '#engine';
import { AtSide, BackButton, colors, FillsParent, FullPicture, Text, WindowFrame } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroFullSkinWin } from '#src/windows/collection/heroFullSkinWin.ts';

export default () => {
  const win = ref(HeroFullSkinWin);
  const parts = { skinImg: ref(RuntimeImg) };
  // Kept out of parts because it is shared between the picture and the text, not with
  // HeroFullSkinWin.
  const loading = ref(Label);
  return (
    <WindowFrame name="heroFullSkinWin" growth={0} content={<HeroFullSkinWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <FullPicture ref={parts.skinImg} loading={loading} />
        <Text ref={loading} size={26} color={colors.soft} />
        <node width={48} height={48}>
          <AtSide left={26} top={13} />
          <BackButton name="back" onClick={call(win, 'onClose')} />
        </node>
      </node>
    </WindowFrame>
  );
};
