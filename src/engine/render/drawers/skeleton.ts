import type { Box } from '../../core/geometry.ts';
import { Skeleton } from '../../motion/skeleton.ts';
import type { SkeletonPart } from '../../motion/skeletonData.ts';
import type { Drawer } from '../drawer.ts';
import { ink } from '../pen.ts';
import { Effect } from '../quads.ts';

/** The corners from the upper left one on, each with its place in the picture. */
const CORNERS = [
  [-0.5, 0.5, 0, 0],
  [0.5, 0.5, 1, 0],
  [0.5, -0.5, 1, 1],
  [-0.5, -0.5, 0, 1],
] as const;

/** A wider part is beyond its size only for a moment, and painting it anew would take that moment. */
const WIDEST_DOUBLED = 500;

export const skeletonDrawer: Drawer<Skeleton> = {
  type: Skeleton,

  reach(skeleton) {
    let reach = 0;
    for (const part of skeleton.pose) {
      const { x, y, width, height, scaleX, scaleY } = part;
      reach = Math.max(reach, Math.hypot(x, y) + Math.hypot(width * scaleX, height * scaleY) / 2);
    }
    const box: Box = { x: -reach, y: -reach, width: reach * 2, height: reach * 2 };
    return reach ? box : undefined;
  },

  draw(skeleton, pen) {
    for (const part of skeleton.pose) {
      if (part.opacity <= 0) continue;
      // Two densities at most, however a part grows on its way.
      const isGrown = Math.max(Math.abs(part.scaleX), Math.abs(part.scaleY)) > 1.2;
      const growth = isGrown && part.width <= WIDEST_DOUBLED ? 2 : 1;
      const texture = pen.picture(part.picture, part.width * growth, part.height * growth);
      const color = ink(part.tint, Math.min(1, part.opacity));
      if (texture) pen.shape(texture, cornersOf(part), color, part.additive ? Effect.glow : 0);
    }
  },
};

function cornersOf({ x, y, width, height, scaleX, scaleY, angle }: SkeletonPart): number[] {
  const cos = Math.cos((angle * Math.PI) / 180);
  const sin = Math.sin((angle * Math.PI) / 180);
  return CORNERS.flatMap(([cx, cy, u, v]) => {
    const dx = cx * width * scaleX;
    const dy = cy * height * scaleY;
    return [x + cos * dx - sin * dy, y + sin * dx + cos * dy, u, v];
  });
}
