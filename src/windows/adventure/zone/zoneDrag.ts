import type { Point, Size } from '#engine';

/** One axis: `before` and `after` are how much of the view may stay empty at its lower and upper end. */
function kept(place: number, view: number, content: number, before: number, after: number): number {
  const slack = Math.floor((view - content) / 2);
  if (place + slack > before) return before - slack;
  return slack - place > after ? slack - after : place;
}

/** Keeps a dragged map in its view, but for margins: top, right, bottom and left. */
export const keptInView = (
  { x, y }: Point,
  view: Size,
  content: Size,
  [top = 0, right = 0, bottom = 0, left = 0]: readonly number[] = [],
): Point => ({
  x: kept(x, view.width, content.width, left, right),
  y: kept(y, view.height, content.height, top, bottom),
});
