/*
 * Shows four force marks in a square that is pressed as a whole: one button covers it and calls
 * `onClick` on `ForceFilterComp`.
 */
import { asset, Button, call, FingerReach, ref, Sprite } from '#engine';
import { ForceFilterComp } from '#src/battle/views/hero/forceFilterComp.ts';

/**
 * With centres 16 from the middle, marks of 30 leave a gap of 2.
 */
const MARK = 30;

export default () => {
  const marks = ref(ForceFilterComp);
  // The array's order sets the places: 3 and 4 above, 2 and 1 below.
  return (
    <node name="forceFilter" width={72} height={72}>
      <ForceFilterComp ref={marks} />
      <Sprite picture={asset('picture', 'battle/hero/hand_counts')} />
      <FingerReach />
      <Button clicks={call(marks, 'onClick')} />
      {[3, 4, 2, 1].map((force, index) => (
        <node
          name={`filter_force_${force}`}
          x={index % 2 ? 16 : -16}
          y={index < 2 ? 16 : -16}
          width={MARK}
          height={MARK}
        >
          <Sprite picture={asset('picture', `battle/hero/filter_force_${force}`)} />
        </node>
      ))}
    </node>
  );
};
