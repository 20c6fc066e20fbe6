/*
 * Makes one hero tab of the battle record, with a head at the left and a caption over a ground. It
 * has the 108 by 60 size of the record window's tab cells.
 */
import { Label, ref, Sprite } from '#engine';
import { LoadedPicture, Text } from '#kit';
import { RecordHeroComp } from '#src/battle/views/log/recordHeroComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => {
  const parts = { tabLabel: ref(Label), headImg: ref(RuntimeImg), ground: ref(Sprite) };
  return (
    <node width={108} height={60}>
      <Sprite ref={parts.ground} />
      <RecordHeroComp {...parts} />
      <LoadedPicture ref={parts.headImg} name="head" x={-22} width={46} height={46} />
      <Text ref={parts.tabLabel} size={24} />
    </node>
  );
};
