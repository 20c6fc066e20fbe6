import { asset, Change, Component, type Ref, Sprite } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** Makes a picture as large as it must be to leave nothing of its parent uncovered, without distorting it. */
export class Cover extends Component {
  override onLoad() {
    // The picture may come later.
    this.node.watch(Change.parentSize | Change.look, () => this.fit());
    this.fit();
  }
  private fit() {
    const { parent } = this.node;
    const picture = this.node.component(Sprite)?.picture;
    if (!parent || !picture) return;
    const scale = Math.max(parent.width / picture.width, parent.height / picture.height);
    this.node.setSize(picture.width * scale, picture.height * scale);
  }
}

/** The scenery behind a screen. `dim` darkens it, so that what lies on it is easily read. */
export const Backdrop = ({ picture, dim = 0 }: { picture: string; dim?: number }) => (
  <node name="backdrop">
    <Cover />
    <Sprite picture={asset('picture', picture)} tint={0x010101 * Math.round(255 * (1 - dim))} />
  </node>
);

/** Scenery that may change. A `picture` is loaded with the screen. */
export const LoadedBackdrop = ({ ref: image, picture }: { ref?: Ref<RuntimeImg>; picture?: string }) => (
  <node name="backdrop">
    <Cover />
    <Sprite />
    <RuntimeImg ref={image} preLoadPath={picture} />
  </node>
);
