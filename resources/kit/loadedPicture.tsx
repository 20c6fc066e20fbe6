import { asset, type Node, type Ref, Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { ElementProps } from './element.ts';

/** Filled by a picture that the screen asks for when it knows which. */
export const LoadedPicture = ({ ref, children, ...place }: ElementProps & { ref?: Ref<RuntimeImg> }) => (
  <node {...place}>
    <Sprite />
    <RuntimeImg ref={ref} />
    {children}
  </node>
);

/** Shows one picture of the art for good. Children lie on it. */
export const FixedPicture = ({ path, children, ...place }: ElementProps & { path: string; ref?: Ref<Node> }) => (
  <node {...place}>
    <Sprite picture={asset('picture', path)} />
    {children}
  </node>
);
