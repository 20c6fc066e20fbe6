/*
 * Shows one picture in a square of 120. `BossItemComp` gets it as `bossImg` through the `head`
 * ref.
 */
import { ref } from '#engine';
import { LoadedPicture } from '#kit';
import { BossItemComp } from '#src/ui/heroes/bossItemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => {
  const head = ref(RuntimeImg);
  return (
    <node name="bossItem" width={120} height={120}>
      <BossItemComp bossImg={head} />
      <LoadedPicture ref={head} width={120} height={120} />
    </node>
  );
};
