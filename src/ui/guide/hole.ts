// The opening in the tutorial's cover, through which a touch reaches the target.
import { type Box, clamp, contains, type Graphics, type Node, type Point } from '#engine';
import type { GuideConf as GuideStep } from '#src/data/config/sheets/guide.ts';
import { GuideClickType } from '#src/shell/gameEnum.ts';

export type Hole = Box | (Point & { radius: number });

/** A touch counts as a square of this size against a round hole. */
const FINGER = 5;
const CORNER = 12;

/** The hole of a step whose target has its anchor at that place. */
export function holeOf({ clickAreaType, clickArea = {} }: GuideStep, target: Node, at: Point): Hole {
  if (clickAreaType === GuideClickType.circle) return { ...at, radius: clickArea.radius ?? 0 };
  const { x = 0, y = 0, width = target.width * target.scaleX, height = target.height * target.scaleY } = clickArea;
  return { x: at.x - target.anchorX * width + x, y: at.y - target.anchorY * height + y, width, height };
}

export function hits(hole: Hole, touch: Point): boolean {
  if (!('radius' in hole)) return contains(hole, touch);
  const nearest = { x: clamp(hole.x, touch.x, touch.x + FINGER), y: clamp(hole.y, touch.y, touch.y + FINGER) };
  return Math.hypot(nearest.x - hole.x, nearest.y - hole.y) <= hole.radius;
}

/** Ready to be filled or stroked. */
export function trace(hole: Hole, graphics: Graphics) {
  if ('radius' in hole) graphics.circle(hole.x, hole.y, hole.radius);
  else graphics.rect(hole.x, hole.y, hole.width, hole.height, CORNER);
}
