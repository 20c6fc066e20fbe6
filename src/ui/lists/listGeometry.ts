import type { Point } from '#engine';

/** The room that an entry takes, and where its anchor lies in it. */
export type Cell = { width: number; height: number; anchorX: number; anchorY: number };

/** A gap lies before the first slot and above the first row too. */
export const slotX = (cell: Cell, slot: number, gap: number) => cell.width * (cell.anchorX + slot) + gap * (slot + 1);
const rowY = (cell: Cell, row: number, gap: number) => -cell.height * (1 - cell.anchorY + row) - gap * (row + 1);

/** Where the entry of an index lies in a grid. */
export const gridPlace = (cell: Cell, index: number, columns: number, gap: Point): Point => ({
  x: slotX(cell, index % columns, gap.x),
  y: rowY(cell, Math.floor(index / columns), gap.y),
});

export const columnsFitting = (viewWidth: number, itemWidth: number, gap: number) =>
  Math.max(1, Math.floor((viewWidth - gap) / (itemWidth + gap)));

/** `y` counts from the view's upper edge. A whole view's height above it still counts as seen. */
export function isSeenInColumn(cell: Cell, y: number, viewHeight: number, gap: number): boolean {
  const reach = cell.height * cell.anchorY;
  const whole = Math.trunc(y);
  return whole - reach <= viewHeight - gap && -reach - whole <= viewHeight + gap;
}

/** `x` counts from the view's left edge. */
export function isSeenInRow(cell: Cell, x: number, viewWidth: number): boolean {
  const reach = cell.width * cell.anchorX;
  return x + reach >= 0 && x - reach <= viewWidth;
}
