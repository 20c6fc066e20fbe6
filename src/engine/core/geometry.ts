export type Point = { x: number; y: number };
export type Size = { width: number; height: number };
/** A box with y up: (x, y) is its lower left corner. */
export type Box = { x: number; y: number; width: number; height: number };

/** x' = a·x + c·y + tx, y' = b·x + d·y + ty */
export type Matrix = { a: number; b: number; c: number; d: number; tx: number; ty: number };

/** The matrix that applies `inner` first, then `outer`. */
export const multiply = (outer: Matrix, inner: Matrix): Matrix => ({
  a: outer.a * inner.a + outer.c * inner.b,
  b: outer.b * inner.a + outer.d * inner.b,
  c: outer.a * inner.c + outer.c * inner.d,
  d: outer.b * inner.c + outer.d * inner.d,
  tx: outer.a * inner.tx + outer.c * inner.ty + outer.tx,
  ty: outer.b * inner.tx + outer.d * inner.ty + outer.ty,
});

export const transform = (m: Matrix, x: number, y: number): Point => ({
  x: m.a * x + m.c * y + m.tx,
  y: m.b * x + m.d * y + m.ty,
});

/** The smallest upright box round a transformed one. */
export function transformBox(m: Matrix, box: Box): Box {
  const corners = [
    transform(m, box.x, box.y),
    transform(m, box.x + box.width, box.y),
    transform(m, box.x, box.y + box.height),
    transform(m, box.x + box.width, box.y + box.height),
  ];
  const xs = corners.map((c) => c.x);
  const ys = corners.map((c) => c.y);
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

/** Edges belong to the box. */
export const contains = (box: Box, p: Point): boolean =>
  p.x >= box.x && p.x <= box.x + box.width && p.y >= box.y && p.y <= box.y + box.height;

export const clamp = (value: number, low: number, high: number): number => Math.min(high, Math.max(low, value));
