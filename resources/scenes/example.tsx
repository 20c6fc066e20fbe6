import { Label } from '#engine';
import Counter from '../prefabs/example/counter.tsx';

/** Shows a prefab in a scene; the game's own scenes stand beside it. */
export default () => (
  <node>
    <node y={300}>
      <Label text="示例场景" size={48} bold />
    </node>
    <Counter />
  </node>
);
