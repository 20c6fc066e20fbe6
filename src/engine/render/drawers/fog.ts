/*
 * Covers a node's box with fog that leaves a round hole. One ring of quads fades from clear to
 * dark across the soft edge, and a second carries the full darkness on past the farthest corner.
 * Both take their alpha from one small gradient picture, so nothing is drawn until its texture is
 * there.
 */
import { Picture } from '../../assets/asset.ts';
import { localBox } from '../../tree/space.ts';
import { Fog } from '../../view/fog.ts';
import type { Drawer } from '../drawer.ts';
import { ink } from '../pen.ts';

/** So many that a hole as large as the screen still looks round. */
const SIDES = 72;
const STEPS = 128;
/** From clear to dark, with a gentle beginning and end. */
const fading = new Picture(
  'fog',
  {
    draw(context, width, height) {
      const gradient = context.createLinearGradient(0, 0, width, 0);
      for (let t = 0; t <= 1; t += 1 / 16) gradient.addColorStop(t, `rgba(255, 255, 255, ${t * t * (3 - 2 * t)})`);
      context.fillStyle = gradient;
      context.fillRect(0, 0, width, height);
    },
  },
  STEPS,
  4,
);
fading.sharpest = 1;

/**
 * The first direction comes again at the end, so that the last side finds its next corner.
 */
const directions = Array.from({ length: SIDES + 1 }, (_, side) => {
  const angle = (side / SIDES) * 2 * Math.PI;
  return [Math.cos(angle), Math.sin(angle)];
});

export const fogDrawer: Drawer<Fog> = {
  type: Fog,
  reach: ({ node }) => localBox(node),

  draw(fog, pen) {
    const texture = pen.picture(fading);
    if (!texture) return;
    const { center, radius, softness } = fog;
    const { x, y, width, height } = localBox(fog.node);
    // Softness lies half inside and half outside the radius. With radius 10 and softness 40 the
    // inner edge stops at 0 instead of -10, and the outer one is 30.
    const inner = Math.max(0, radius - softness / 2);
    const outer = radius + softness / 2;
    const far = [Math.max(center.x - x, x + width - center.x), Math.max(center.y - y, y + height - center.y)];
    // The sides of a ring come nearer to its middle than its corners.
    const end = Math.max(outer, Math.hypot(...far) / Math.cos(Math.PI / SIDES));
    const color = ink(fog.color, fog.density);
    // Half a step in from either end of the gradient, so that sampling stays off its borders.
    const [clear, dark] = [0.5 / STEPS, 1 - 0.5 / STEPS];

    const ring = (from: number, to: number, u: number) => {
      for (let side = 0; side < SIDES; side++) {
        const [[cos, sin], [nextCos, nextSin]] = [directions[side], directions[side + 1]];
        const corners = [center.x + from * cos, center.y + from * sin, u, 0.5];
        corners.push(center.x + to * cos, center.y + to * sin, dark, 0.5);
        corners.push(center.x + to * nextCos, center.y + to * nextSin, dark, 0.5);
        corners.push(center.x + from * nextCos, center.y + from * nextSin, u, 0.5);
        pen.shape(texture, corners, color);
      }
    };
    ring(inner, outer, clear);
    ring(outer, end, dark);
  },
};
