/*
 * Measures a grid of items from its opening to a scroll, with 500 items twice and then with 100.
 * The first pass shows what first use costs, the second what remains, and the third whether the
 * cost of scrolling grows with the length of the list. Each pass makes its own grid and destroys
 * it.
 */
import { assets } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { serveResources } from '#src/resources.ts';
import type { Bench } from './bench.ts';
import { createItemGrid, showItems } from './itemGrid.tsx';
import { openScreen, timesOfFrames } from './screen.ts';

/** The longest frame while a grid opens, and the mean and the longest one while it scrolls by six rows. */
async function measure(count: number) {
  const list = createItemGrid();
  const opening = await timesOfFrames(1, () => showItems(list, count));
  // Items may come over many frames, so frames are added ten at a time until the list is full; it
  // never ends if they stay away.
  while (list.items.length < count) opening.push(...(await timesOfFrames(10, () => {})));
  // Frame 0 starts the scroll and the rest watch it. The index is about 59.3 for 500 items and
  // 98.2 for 100, so that both travel six rows of nine. With fewer than 100 items it would lie
  // beyond the end.
  const scrolling = await timesOfFrames(60, (frame) => frame || list.scrollToIndex((6 * 9 * count) / (count - 45), 1));
  await timesOfFrames(1, () => list.node.destroy());
  const mean = scrolling.reduce((sum, time) => sum + time) / scrolling.length;
  return [Math.max(...opening), mean, Math.max(...scrolling)].map((time) => time.toFixed(1)).join(' / ');
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while a grid of items opens / of a frame while it scrolls / of the longest one',
  aim: 'under 50 / under 8, and no more for 500 than for 100 / under 16',
  async run() {
    serveResources();
    await Promise.all([new Promise((loaded) => assets.loadDir('', undefined, undefined, loaded)), loadTables()]);
    await openScreen();
    // The renderer's own first use is not the list's.
    const first = createItemGrid();
    await timesOfFrames(5, (frame) => frame || showItems(first, 1));
    first.node.destroy();
    // The passes run from left to right, each awaited before the next begins.
    return `500 for the first time ${await measure(500)}, again ${await measure(500)}, 100 ${await measure(100)}`;
  },
};
