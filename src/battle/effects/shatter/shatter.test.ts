/*
 * Tests the geometry helpers on shapes with known areas, then runs a whole shatter through
 * `ToolsSplit`. The helper tests compare corners, areas and triangle indices directly. The last
 * test replaces `device.random` with a seeded sequence, steps the engine to the middle of the
 * flight to measure the pieces, then steps on until they are gone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { device, Node, Picture, type Point, stage, step } from '#engine';
import { computeUv, lineCutPolygon, type Polygon, splitPolygon } from './helper.ts';
import { ToolsSplit } from './toolsSplit.ts';

/**
 * Reads the numbers in pairs: each odd index is dropped, as it was taken as the y of the one
 * before.
 */
const points = (...xy: number[]): Point[] => xy.flatMap((x, i) => (i % 2 ? [] : { x, y: xy[i + 1] }));
/** Below 0 if it runs clockwise. */
const areaOf = (polygon: Polygon) =>
  polygon.reduce((sum, a, i, all, b = all[(i + 1) % all.length]) => sum + (a.x * b.y - b.x * a.y) / 2, 0);
const trianglesOf = (polygon: Polygon, indices = splitPolygon(polygon)) =>
  indices.flatMap((_, i) => (i % 3 ? [] : [indices.slice(i, i + 3).map((index) => polygon[index])]));

const SQUARE = points(-50, -50, 50, -50, 50, 50, -50, 50);
/**
 * A U shape of area 700: 30 × 30 less the 10 × 20 hollow.
 */
const CUP = points(0, 0, 30, 0, 30, 30, 20, 30, 20, 10, 10, 10, 10, 30, 0, 30);

afterEach(() => {
  stage.reset();
  vi.restoreAllMocks();
});

test('a cut gives the pieces, the remainder last; one that ends inside gives none', () => {
  const cut = (polygon: Polygon, ...ends: number[]) => {
    const [from, to] = points(...ends);
    // Adding 0 turns -0 into 0, which `toEqual` tells apart.
    return lineCutPolygon(from, to, polygon).map((piece) => piece.map(({ x, y }) => ({ x: x + 0, y: y + 0 })));
  };
  expect(cut(SQUARE, -60, 0, 60, 0)).toEqual([
    points(50, 0, 50, 50, -50, 50, -50, 0),
    points(50, 0, -50, 0, -50, -50, 50, -50),
  ]);
  expect(cut(SQUARE, -60, 0, 0, 0)).toEqual([]);
  // At y = 20 the cut takes the tops off both arms, 10 × 10 each, and leaves 700 - 200 = 500.
  expect(cut(CUP, -5, 20, 35, 20).map(areaOf)).toEqual([100, 100, 500]);
});

test('triangles fill a polygon, also a hollow one; a clockwise one still comes to an end', () => {
  expect(splitPolygon(SQUARE)).toEqual([0, 1, 2, 0, 2, 3]);
  expect(trianglesOf(CUP).reduce((sum, triangle) => sum + Math.abs(areaOf(triangle)), 0)).toBe(areaOf(CUP));
  // No corner of a clockwise square is an ear, so this reaches the fallback after a fruitless
  // round.
  expect(splitPolygon(SQUARE.toReversed())).toHaveLength(6);
});

test('places in the picture count from its upper left corner, and stay inside', () => {
  expect(computeUv(points(-50, 20, 50, -20, 90, 90), 100, 40)).toEqual(points(0, 0, 1, 1, 1, 0));
});

test.each([1, 2, 3, 4, 5])('the pieces cover the picture, fly outwards and are gone (seed %i)', (seed) => {
  let state = seed;
  vi.spyOn(device, 'random').mockImplementation(() => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  });
  const [rootNode, cb] = [new Node(), vi.fn()];
  stage.world.addChild(rootNode);
  const spriteFrame = new Picture('art', { url: '' }, 191, 266);
  const tool = Object.assign(rootNode.addComponent(ToolsSplit), { rootNode, spriteFrame, cb });
  for (let i = 0; i < 15; i++) step();

  const areas = tool.textures.flatMap(({ polygon }) => trianglesOf(polygon)).map(areaOf);
  expect(tool.textures.length).toBeGreaterThan(120);
  // A negative area would mean a piece or triangle that runs clockwise.
  expect(Math.min(...areas)).toBeGreaterThanOrEqual(0);
  expect(areas.reduce((sum, area) => sum + area)).toBeCloseTo(191 * 266);
  for (const { node, polygon } of tool.textures) {
    const { x, y } = ToolsSplit.getPolygonCenter(polygon);
    // A positive dot product means that the node has moved towards its piece's own side of the
    // middle.
    expect(node.x * x + node.y * y).toBeGreaterThan(0);
  }
  for (let i = 0; i < 30; i++) step();
  expect([cb.mock.calls.length, rootNode.children]).toEqual([1, []]);
});
