import { asset, type Node, type Ref, Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { ElementProps } from './element.ts';

type LoadedPictureProps = ElementProps & { ref?: Ref<RuntimeImg>; picture?: string };

/** Filled by a picture that the screen asks for when it knows which. A `picture` is loaded with the screen. */
export const LoadedPicture = ({ ref, picture, children, ...place }: LoadedPictureProps) => (
  <node {...place}>
    <Sprite />
    <RuntimeImg ref={ref} preLoadPath={picture} />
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
