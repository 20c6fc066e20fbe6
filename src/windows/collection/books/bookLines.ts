import type { Node, Point } from '#engine';
import { growLine, LINE_SECONDS } from '#src/ui/display/growingLine.ts';

/** Joins points behind all else in `sky`, one line after the other. */
export function joinStars(sky: Node, points: readonly Point[]) {
  for (const [i, to] of points.slice(1).entries()) growLine(sky, points[i], to, 0, LINE_SECONDS * i);
}
