/*
 * Draws one polygon of a picture as triangles. Setting the picture resets the polygon to the full
 * rectangle, so a cut polygon must be set after it, as `ToolsSplit` does.
 */
import { Mesh, type Picture } from '#engine';
import { computeUv, type Polygon, splitPolygon } from './helper.ts';

/** Shows a polygon out of a picture whose middle is the node's origin. */
export class SplitRender extends Mesh {
  private corners: Polygon = [];

  get spriteFrame(): Picture | undefined {
    return this.picture;
  }
  /** A new picture is shown whole. */
  set spriteFrame(picture: Picture | undefined) {
    // Compared before the field is written: setting the same picture again keeps the polygon as it
    // was cut.
    const isNew = picture !== this.picture;
    this.picture = picture;
    if (!isNew || !picture?.width || !picture.height) return;
    const [x, y] = [picture.width / 2, picture.height / 2];
    this.node.setSize(picture.width, picture.height);
    this.polygon = [
      { x: -x, y: -y },
      { x, y: -y },
      { x, y },
      { x: -x, y },
    ];
  }

  get polygon(): Polygon {
    return this.corners;
  }
  /**
   * Give it a new array: corners changed in place don't reach `reshape`.
   */
  set polygon(points: Polygon) {
    this.corners = points;
    this.reshape();
  }

  protected override findTriangles() {
    const { picture, corners: points } = this;
    if (!picture || points.length < 3) return undefined;
    return { points, uvs: computeUv(points, picture.width, picture.height), indices: splitPolygon(points) };
  }
}
