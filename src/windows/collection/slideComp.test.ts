/*
 * Checks the carousel on a bare scene: which members of the ring show at which places, and how the
 * row moves after touches. The carousel helper writes the visible icons as one string, and a pass
 * of 0.4 seconds outlasts the glide of 0.3.
 */
import { expect, test, vi } from 'vitest';
import { Node } from '#engine';
import { finger, pass } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { HeroSkinInfoItem } from './skins/heroSkinInfoItem.ts';
import { HeroSkinSlideComp } from './slideComp.ts';

useBareScene();

const [A, B, C, D, E] = [101, 201, 301, 401, 501];
/**
 * The width of an icon plus the carousel's default gap, added up as SlideComp does it.
 */
const PITCH = 112 + 12;

function carousel(ids: readonly number[], index = 0, maxCount = 7) {
  const node = new Node();
  node.setSize(10, 10);
  const slide = node.addComponent(HeroSkinSlideComp);
  layer('content').addChild(node);
  slide.setData(ids, index, maxCount);
  const changed = vi.fn();
  node.on('indexChanged', changed);
  const icons = () =>
    node.children.filter(({ active }) => active).flatMap((child) => child.component(HeroSkinInfoItem) ?? []);
  /** Each shown icon with its place, counted from the middle; the selected one in brackets. */
  const row = () =>
    icons()
      .map(({ node: { x }, headImg, selected }) => {
        const id = headImg.resName.replace('hero_skin/', '');
        // The plus turns "2.0" back into 2, and a negative zero prints as 0.
        return `${+(x / PITCH).toFixed(1)}:${selected ? `[${id}]` : id}`;
      })
      .join(' ');
  // During a glide one id can show at both ends of the row; the last match is the one further
  // right.
  const touch = (id: number) => finger.tap(icons().findLast(({ headImg }) => headImg.resName.endsWith(`/${id}`))!.node);
  return { node, slide, changed, row, touch };
}

// With six ids the last slot is 6 / 2 = 3 and the first is 3 + 1 - 6 = -2, hence the extra icon on
// the right.
test.each([
  ['one', [A], 0, '0:[101]'],
  ['two', [A, B], 0, '0:[101] 1:201'],
  ['five, with the fourth in the middle', [A, B, C, D, E], 3, '-2:201 -1:301 0:[401] 1:501 2:101'],
  ['six, with one more on the right', [1, 2, 3, 4, 5, 6], 0, '-2:5 -1:6 0:[1] 1:2 2:3 3:4'],
  ['nine, of which seven show', [1, 2, 3, 4, 5, 6, 7, 8, 9], 0, '-3:7 -2:8 -1:9 0:[1] 1:2 2:3 3:4'],
  ['none', [], 0, ''],
])('a ring of %s', (_, ids, index, expected) => {
  const { row } = carousel(ids, index);
  pass(0.4);
  expect(row()).toBe(expected);
});

test('a touched icon glides into the middle while the others follow, and those that leave are seen off', () => {
  const { node, slide, changed, row, touch } = carousel([A, B, C, D, E], 2);
  pass(0.4);
  touch(C);
  expect(changed).not.toHaveBeenCalled();
  touch(E);
  expect([slide.selectHeroId, changed.mock.calls.length]).toEqual([E, 1]);
  // Nothing has moved yet, and a second touch on the way takes the row on from where it is.
  expect(row()).toBe('-2:101 -1:201 0:301 1:401 2:[501]');
  pass(0.1);
  const leftmost = () => Number.parseFloat(row());
  const before = leftmost();
  touch(A);
  expect(leftmost()).toBeCloseTo(before, 0);
  pass(0.4);
  expect(row()).toBe('-2:401 -1:501 0:[101] 1:201 2:301');
  touch(E);
  pass(0.4);
  // The three events are for E, A and E; the touch on C, already in the middle, emitted none.
  expect([row(), changed.mock.calls.length]).toEqual(['-2:301 -1:401 0:[501] 1:101 2:201', 3]);
  // The window closes in the middle of a slide.
  touch(C);
  node.destroy();
  // Time runs on past the end of the glide, so a step that still touched the destroyed nodes could
  // fail the test.
  pass(0.4);
});
