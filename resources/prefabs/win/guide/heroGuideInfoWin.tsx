/*
 * Builds a full-screen presentation of one hero card with a picture on either side, both loaded at
 * run time through HeroGuideInfoWin.
 */
import { call, ref } from '#engine';
import { Celebration, HeroView, LoadedPicture } from '#kit';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroGuideInfoWin } from '#src/windows/guide/heroGuideInfoWin.ts';

/** Beside the card's number that each explains. */
const PLATE = { y: -92, width: 420, height: 120 };

export default () => {
  const win = ref(HeroGuideInfoWin);
  const parts = { heroItem: ref(HeroItemComp), atkImg: ref(RuntimeImg), hpImg: ref(RuntimeImg) };
  // The plates are 420 wide and stand at 460 from the centre, so their inner edges are at 250.
  // That leaves 500 for the card, which is enlarged to 2.1.
  return (
    <Celebration name="heroGuideInfoWin" onClose={call(win, 'onClose')} footY={-380}>
      <HeroGuideInfoWin ref={win} {...parts} />
      <HeroView ref={parts.heroItem} scaleX={2.1} scaleY={2.1} />
      <LoadedPicture ref={parts.atkImg} x={-460} {...PLATE} />
      <LoadedPicture ref={parts.hpImg} x={460} {...PLATE} />
    </Celebration>
  );
};
