import { type NodeAttributes, type Ref, Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** Filled by a picture that the screen asks for when it knows which. */
export const LoadedPicture = ({ ref, ...place }: NodeAttributes & { ref?: Ref<RuntimeImg> }) => (
  <node {...place}>
    <Sprite />
    <RuntimeImg ref={ref} />
  </node>
);
