/*
 * Draws a picture over a list of triangles, each handed to the pen as a quad, and takes the box
 * round all their points as its reach.
 */
import { Mesh } from '../../view/mesh.ts';
import type { Drawer } from '../drawer.ts';
import { ink } from '../pen.ts';

export const meshDrawer: Drawer<Mesh> = {
  type: Mesh,

  reach({ triangles }) {
    if (!triangles) return undefined;
    const [xs, ys] = [triangles.points.map(({ x }) => x), triangles.points.map(({ y }) => y)];
    const [x, y] = [Math.min(...xs), Math.min(...ys)];
    return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
  },

  draw({ picture, triangles, tint }, pen) {
    const texture = picture && pen.picture(picture);
    if (!texture || !triangles) return;
    const { points, uvs, indices } = triangles;
    // One index picks both a point and its place in the picture, so the two lists must run in the
    // same order.
    const corner = (index: number) => [points[index].x, points[index].y, uvs[index].x, uvs[index].y];
    // A triangle is a quad that ends where it began.
    for (let i = 0; i < indices.length; i += 3) {
      pen.shape(texture, [indices[i], indices[i + 1], indices[i + 2], indices[i]].flatMap(corner), ink(tint));
    }
  },
};
