/*
 * Shows a row of toggles, one for each entry of `FORCES`, beside a `ForceFilter` on the same node.
 * All toggles share the handler `onToggle`.
 */
import { type Attributes, asset, FingerReach, Node, type NodeAttributes, type Ref, ref, Sprite, Toggle } from '#engine';
import { FORCES } from '#src/data/config/forces.ts';
import { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { Face, faceRefs } from './press.tsx';

/**
 * From one middle to the next: toggles 56 wide leave 16 between them, and four take 288.
 */
const PITCH = 72;
const SIZE = { width: 56, height: 56 };

type OnToggle = { onToggle: Attributes<Toggle>['checks'] };

/**
 * The 2.5 centres the numbers 1 to 4, at -108, -36, 36 and 108. With another count it has to
 * change, though the row's width follows by itself.
 */
function ForceToggle({ force, onToggle }: OnToggle & { force: number }) {
  const refs = faceRefs();
  const mark = ref(Node);
  // The picture of a toggle that is off. The bright one lies in `mark`, hidden at first.
  const dull = asset('picture', `battle/hero/filter_force_dis_${force}`);
  return (
    <node name={`force_${force}`} x={PITCH * (force - 2.5)} {...SIZE}>
      <FingerReach />
      <Toggle {...refs} mark={mark} normal={dull} checks={onToggle} />
      <Face refs={refs} hover="kit/roundHover" {...SIZE}>
        <node ref={mark} active={false} {...SIZE}>
          <Sprite picture={asset('picture', `battle/hero/filter_force_${force}`)} />
        </node>
      </Face>
    </node>
  );
}

/** The four forces in a row round its place, 288 wide. `onToggle` makes the sound, and asks the filter for `force`. */
export const ForceToggles = ({
  ref: filter,
  onToggle,
  ...place
}: NodeAttributes & OnToggle & { ref: Ref<ForceFilter> }) => (
  <node name="forces" width={PITCH * FORCES.length} height={SIZE.height} {...place}>
    <ForceFilter ref={filter} />
    {FORCES.map((force) => (
      <ForceToggle force={force} onToggle={onToggle} />
    ))}
  </node>
);
