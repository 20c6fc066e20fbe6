/*
 * Paints a square map on torn paper, with all its details drawn from numbers that follow from the
 * seed. The torn outline is made first and serves twice: as the clip that holds every later step
 * inside the sheet, and as the line along which the edge is singed. Between them come stains,
 * rivers, then hills and woods, and a double frame.
 */
import { evenNumbers } from '../numbers.ts';
import type { Look } from './look.ts';
import { type Canvas, chamfered, circle, faint, fill, glow, outline } from './paint.ts';

/** Old paper with hills, woods, water and paths: stages stand on it. */
export const parchment = (size: number, seed: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const next = evenNumbers(seed);
    // The edge takes a varying count of numbers. With a source of its own it can't shift the
    // numbers that stains, rivers and hills get.
    const sheet = tornSheet(size, evenNumbers(seed + 1));
    context.save();
    context.clip(sheet);
    context.fillStyle = glow(
      context,
      size / 2,
      size / 2,
      size * 0.75,
      [0, '#e2cb9a'],
      [0.6, '#cfae76'],
      [1, '#8a6538'],
    );
    context.fillRect(0, 0, size, size);
    for (let i = 0; i < 60; i++) {
      const radius = size * (0.03 + next() * 0.12);
      const [x, y] = [next() * size, next() * size];
      const color = next() < 0.5 ? '#6b4a22' : '#fff0c8';
      context.fillStyle = glow(context, x, y, radius, [0, faint(color, 0.14)], [1, faint(color, 0)]);
      context.fillRect(x - radius, y - radius, radius * 2, radius * 2);
    }
    context.lineCap = 'round';
    for (let i = 0; i < 3; i++) paintRiver(context, size, next);
    // Hills and woods stand together, the nearer ones in front.
    const places = Array.from({ length: 26 }, () => ({ x: next() * size, y: next() * size, isWood: next() < 0.45 }));
    // Ascending `y` lets lower places cover higher ones. Within a place each piece stands 9 lower
    // than the last, for the same reason.
    for (const { x, y, isWood } of places.sort((a, b) => a.y - b.y)) {
      for (let i = 0; i < 7; i++) {
        const across = x + (next() - 0.5) * (isWood ? 150 : 260);
        const down = y + i * 9;
        if (isWood) paintTree(context, across, down, 15 + next() * 10);
        else paintHill(context, across, down, 34 + next() * 42);
      }
    }
    outline(context, chamfered(64, 64, size - 128, size - 128, 60), '#5a3a1890', 6);
    outline(context, chamfered(80, 80, size - 160, size - 160, 54), '#5a3a1850', 2);
    // Singed towards its edge.
    context.lineJoin = 'round';
    // Twelve strokes from 6 to 83 wide, whose outer halves the clip cuts off. All of them darken
    // the very edge, but only the widest reaches 41 inwards, so the burn fades without a gradient.
    for (let width = 6; width < 90; width += 7) outline(context, sheet, '#3a220c1c', width);
    context.restore();
  },
});

/** A square whose edges have been worn and torn. */
function tornSheet(size: number, next: () => number): Path2D {
  const path = new Path2D();
  const corners = [
    [0, 0],
    [size, 0],
    [size, size],
    [0, size],
  ];
  for (const [i, [x, y]] of corners.entries()) {
    const [toX, toY] = corners[(i + 1) % 4];
    for (let t = 0; t < 1; t += 0.004 + next() * 0.014) {
      const depth = next() ** 2 * 14;
      const [across, down] = [x + (toX - x) * t, y + (toY - y) * t];
      // The clamp pushes the point at least `depth` away from all four sides, so one rule serves
      // each edge and the corners. On an empty path the first `lineTo` only sets the start.
      path.lineTo(Math.min(Math.max(across, depth), size - depth), Math.min(Math.max(down, depth), size - depth));
    }
  }
  path.closePath();
  return path;
}

function paintRiver(context: Canvas, size: number, next: () => number) {
  const path = new Path2D();
  let y = next() * size;
  path.moveTo(0, y);
  for (let x = 0; x < size; x += size / 6) {
    const to = y + (next() - 0.5) * size * 0.3;
    // Both control points are level with their ends, so the pieces join without a kink.
    path.bezierCurveTo(x + size / 18, y, x + size / 9, to, x + size / 6, to);
    y = to;
  }
  outline(context, path, '#5f8f96a0', 16);
  outline(context, path, '#a9cdc8a0', 9);
}

function paintHill(context: Canvas, x: number, y: number, size: number) {
  const path = new Path2D();
  path.moveTo(x - size, y);
  path.quadraticCurveTo(x - size * 0.2, y - size * 0.5, x, y - size);
  path.quadraticCurveTo(x + size * 0.3, y - size * 0.4, x + size, y);
  fill(context, path, '#d8bc86');
  // The path is left open: the fill closes it, but no line is drawn along the foot.
  outline(context, path, '#5a3a18b0', 3);
  const shadow = new Path2D();
  for (let i = 1; i < 4; i++) {
    shadow.moveTo(x + size * 0.1 * i, y - size * (0.95 - i * 0.18));
    shadow.lineTo(x + size * 0.16 * i, y - size * (0.6 - i * 0.14));
  }
  outline(context, shadow, '#5a3a1890', 2.5);
}

function paintTree(context: Canvas, x: number, y: number, size: number) {
  fill(context, circle(x, y - size, size * 0.8), '#7d8a4c');
  outline(context, circle(x, y - size, size * 0.8), '#4a3a18b0', 2.5);
  context.fillStyle = '#5a3a18b0';
  // The trunk starts 0.1 of the size inside the crown, so no gap shows.
  context.fillRect(x - 1.5, y - size * 0.3, 3, size * 0.5);
}
