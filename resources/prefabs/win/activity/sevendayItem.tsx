/*
 * Builds the tab for one day as a toggle and hands its word, veil and red dot by ref to
 * ActSevenDayItem.
 */
import { Label, Node, ref, Toggle } from '#engine';
import { FixedPicture, RedDot, ToggleTab } from '#kit';
import { ActSevenDayItem } from '#src/windows/activity/actSevenDayItem.ts';

export default () => {
  const parts = { day: ref(Label), lock: ref(Node), redPoint: ref(Node), toggle: ref(Toggle) };
  // The veil repeats the tab's 150 by 58 to cover it whole; the dot comes later and so lies above
  // it.
  return (
    <ToggleTab ref={parts.toggle} name="sevendayItem" label="" word={parts.day} width={150} height={58}>
      <ActSevenDayItem {...parts} />
      <FixedPicture ref={parts.lock} width={150} height={58} path="kit/veil">
        <FixedPicture x={50} width={28} height={28} path="lobby/ui/bg_suozi" />
      </FixedPicture>
      <RedDot ref={parts.redPoint} />
    </ToggleTab>
  );
};
