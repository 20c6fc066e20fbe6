import type { Picture } from '../assets/asset.ts';
import type { Color } from '../core/color.ts';
import type { Point } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';

export type Triangles = {
  /** In the node's space. */
  readonly points: readonly Point[];
  /** Their places in the picture, 0 to 1, from its upper left corner. */
  readonly uvs: readonly Point[];
  /** Three points for each triangle. */
  readonly indices: readonly number[];
};

/** Shows triangles out of a picture. A subclass says which; it is asked only when they are drawn. */
export abstract class Mesh extends Component {
  private shown: Picture | undefined;
  private color: Color = 0xffffff;
  private found: Triangles | undefined;

  get picture(): Picture | undefined {
    return this.shown;
  }
  set picture(value: Picture | undefined) {
    this.shown = value;
    this.reshape();
  }
  get tint(): Color {
    return this.color;
  }
  set tint(value: Color) {
    this.color = value;
    this.node?.touch(Change.look);
  }
  get triangles(): Triangles | undefined {
    this.found ??= this.findTriangles();
    return this.found;
  }

  protected abstract findTriangles(): Triangles | undefined;

  /** The triangles have changed. */
  protected reshape() {
    this.found = undefined;
    this.node?.touch(Change.look);
  }
}
