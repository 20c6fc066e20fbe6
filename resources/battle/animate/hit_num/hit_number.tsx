import { Animation, type Clip } from '#engine';
import { NumLabel } from '#src/ui/display/numLabel.ts';

// The battle sets the scale of the number itself, and stacks the roots.
const hit = (name: string, size: number): Clip => ({
  name,
  seconds: 0.8,
  moves: {
    '': { scale: [1.5 * size, size, size, size, size, size], opacity: [255, 255, 255, 255, 0] },
    numLabel: { y: [0, 2, 10] },
  },
});

/** The damage that a hero has taken. */
export default () => (
  <node name="hit_number">
    <Animation clips={[hit('small', 2.3), hit('big', 2.8)]} />
    <node name="numLabel">
      <NumLabel resPath="battle/ui/hurt_{1}" originfontW={46} />
    </node>
  </node>
);
