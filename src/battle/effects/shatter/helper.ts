// The geometry of the shatter. Polygons are simple and run counter-clockwise.
import { clamp, type Point } from '#engine';

export type Polygon = readonly Point[];

const TOLERANCE = 1e-6;

const sign = (value: number) => (Math.abs(value) <= TOLERANCE ? 0 : Math.sign(value));
const cross = (a: Point, b: Point, c: Point) => (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
const dot = (a: Point, b: Point, c: Point) => (b.x - a.x) * (c.x - a.x) + (b.y - a.y) * (c.y - a.y);
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
const middle = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const isNear = (a: number, b: number) => Math.abs(a - b) <= TOLERANCE * Math.max(1, Math.abs(a), Math.abs(b));
const coincide = (a: Point, b: Point) => isNear(a.x, b.x) && isNear(a.y, b.y);

/** Where the segment a–b crosses or only touches the edge c–d. */
function meeting(a: Point, b: Point, c: Point, d: Point): { crosses: boolean; at: Point } | undefined {
  const [d1, d2] = [cross(a, b, c), cross(a, b, d)];
  const [s1, s2, s3, s4] = [sign(d1), sign(d2), sign(cross(c, d, a)), sign(cross(c, d, b))];
  if (s1 * s2 < 0 && s3 * s4 < 0) {
    return { crosses: true, at: { x: (c.x * d2 - d.x * d1) / (d2 - d1), y: (c.y * d2 - d.y * d1) / (d2 - d1) } };
  }
  const between = (side: number, point: Point, from: Point, to: Point) =>
    !side && sign(dot(point, from, to)) <= 0 && point;
  const at = between(s1, c, a, b) || between(s2, d, a, b) || between(s3, a, c, d) || between(s4, b, c, d);
  return at ? { crosses: false, at } : undefined;
}

/** Its edges and corners belong to it. */
export function isInPolygon(p: Point, polygon: Polygon): boolean {
  let isInside = false;
  for (const [i, e] of polygon.entries()) {
    if (coincide(p, e)) return true;
    const f = polygon[(i + 1) % polygon.length];
    if (e.y === f.y || p.y < Math.min(e.y, f.y) || p.y > Math.max(e.y, f.y) || p.x > Math.max(e.x, f.x)) continue;
    const x = e.x + ((f.x - e.x) / (f.y - e.y)) * (p.y - e.y);
    if (x === p.x) return true;
    if (x > p.x) isInside = !isInside;
  }
  return isInside;
}

/** The edge c–a doesn't belong to it. */
export function isInTriangle(p: Point, a: Point, b: Point, c: Point): boolean {
  const turn = cross(a, b, c);
  return turn >= 0 !== cross(a, b, p) < 0 && turn >= 0 !== cross(a, c, p) >= 0 && turn < 0 !== cross(b, c, p) >= 0;
}

/** The outline with the crossings put in, and the places in it where the segment meets it. */
function outlineCutBy(a: Point, b: Point, polygon: Polygon) {
  const [points, stops]: [Point[], number[]] = [[], []];
  for (const [i, corner] of polygon.entries()) {
    points.push(corner);
    const met = meeting(a, b, corner, polygon[(i + 1) % polygon.length]);
    if (!met) continue;
    stops.push(!met.crosses && coincide(met.at, corner) ? points.length - 1 : points.length);
    if (met.crosses) points.push(met.at);
  }
  return { points, stops };
}

/** Whether all corners lie on one side of the line through a and b. */
function isAside(a: Point, b: Point, polygon: Polygon): boolean {
  const side = polygon.length && sign(cross(a, b, polygon[0]));
  return !!side && polygon.every((corner) => sign(cross(a, b, corner)) === side);
}

/** The pieces that the segment a–b cuts off, then what remains; nothing if it doesn't cut. */
export function lineCutPolygon(a: Point, b: Point, polygon: Polygon): Point[][] {
  // A cut passes by most pieces.
  if (isAside(a, b, polygon)) return [];
  const { points, stops } = outlineCutBy(a, b, polygon);
  if (stops.length < 2) return [];
  const pointAt = (place: number) => points[place % points.length];
  const [first, second, last] = [stops[0], stops[1], stops[stops.length - 1]].map(pointAt);
  const beginsInPiece =
    stops.length > 2 && distance(first, second) > distance(first, last)
      ? !isInPolygon(middle(first, last), polygon)
      : isInPolygon(middle(first, second), polygon);

  const pieces: Point[][] = [];
  const remainder = [first];
  let piece = beginsInPiece ? [first] : [];
  let isInPiece = beginsInPiece;
  let next = 1;
  for (let step = 1; step < points.length; step++) {
    const place = (stops[0] + step) % points.length;
    const point = points[place];
    if (place !== stops[next]) {
      (isInPiece ? piece : remainder).push(point);
      continue;
    }
    next = (next + 1) % stops.length;
    if (isInPiece) pieces.push([...piece, point]);
    piece = isInPiece ? [] : [point];
    remainder.push(point);
    isInPiece = !isInPiece;
  }
  if (isInPiece && !beginsInPiece && piece.length > 1) pieces.push([...piece, first]);
  else if (isInPiece) remainder.push(...piece);
  return [...pieces, remainder];
}

const isConvex = (polygon: Polygon) =>
  polygon.every((a, i) => cross(a, polygon[(i + 1) % polygon.length], polygon[(i + 2) % polygon.length]) >= 0);

/** Three indices for each triangle, by clipping ears. */
export function splitPolygon(polygon: Polygon): number[] {
  if (polygon.length <= 3) return [0, 1, 2];
  // Straight cuts through a picture leave only such pieces.
  if (isConvex(polygon)) return polygon.slice(2).flatMap((_, i) => [0, i + 1, i + 2]);
  const indexOf = ({ x, y }: Point) => polygon.findLastIndex((point) => point.x === x && point.y === y);
  const left = [...polygon];
  const indices: number[] = [];
  let misses = 0;
  for (let i = 0; left.length > 3; ) {
    const [a, b, c] = [0, 1, 2].map((n) => left[(i + n) % left.length]);
    const isEar = cross(a, b, c) >= 0 && !left.some((p) => p !== a && p !== b && p !== c && isInTriangle(p, a, b, c));
    // A whole round without an ear would go on for ever: then any corner will do.
    if (!isEar && misses++ < left.length) {
      i = (i + 1) % left.length;
      continue;
    }
    misses = 0;
    indices.push(...[a, b, c].map(indexOf));
    left.splice((i + 1) % left.length, 1);
  }
  return [...indices, ...left.map(indexOf)];
}

/** The places of points in a picture whose middle is the origin; y is 0 at its top. */
export const computeUv = (points: Polygon, width: number, height: number): Point[] =>
  points.map(({ x, y }) => ({ x: clamp(x / width + 0.5, 0, 1), y: clamp(0.5 - y / height, 0, 1) }));
