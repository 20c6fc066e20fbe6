import { asset, Change, Component, Sprite } from '#engine';

/** Makes a node as large as it must be to leave nothing of its parent uncovered, without distorting it. */
export class Cover extends Component {
  /** Of the picture. */
  width = 2000;
  height = 900;

  override onLoad() {
    this.node.watch(Change.parentSize, () => this.fit());
    this.fit();
  }
  private fit() {
    const { width = this.width, height = this.height } = this.node.parent ?? {};
    const scale = Math.max(width / this.width, height / this.height);
    this.node.setSize(this.width * scale, this.height * scale);
  }
}

/** The scenery behind a screen. `dim` darkens it, so that what lies on it is easily read. */
export const Backdrop = ({ picture, dim = 0 }: { picture: string; dim?: number }) => (
  <node name="backdrop">
    <Cover />
    <Sprite picture={asset('picture', picture)} tint={0x010101 * Math.round(255 * (1 - dim))} />
  </node>
);
