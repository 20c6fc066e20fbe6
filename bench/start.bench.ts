import { startBrowser } from '../scripts/browser.js';
import type { Bench } from './bench.ts';
import { serveBuilt } from './product.ts';

const ROUNDS = 5;

/** Runs in the page: milliseconds from its first byte until the frame in which it set a mark has been shown. */
async function timeUntil(mark: string): Promise<number> {
  while (!performance.getEntriesByName(mark).length) await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return performance.now() - navigation.responseStart;
}

/** In a new browser, so that nothing is cached. */
async function firstVisit(address: string, mark: string): Promise<number> {
  const browser = await startBrowser();
  const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.evaluate(timeUntil, mark);
  await browser.close();
  return time;
}

const middleOf = (times: number[]) => Math.round(times.sort((a, b) => a - b)[Math.floor(times.length / 2)]);

export const bench: Bench = {
  name: 'Milliseconds from the first byte to the sign-in screen',
  aim: 'at most twice that of an empty PixiJS page, plus 1000',
  async run() {
    const [game, empty] = [await serveBuilt(), await serveBuilt('bench/pixi.html')];
    const times = { game: [] as number[], empty: [] as number[] };
    for (let round = 0; round < ROUNDS; round++) {
      times.game.push(await firstVisit(game.address, 'loginscene'));
      times.empty.push(await firstVisit(empty.address, 'shown'));
    }
    await Promise.all([game.server.close(), empty.server.close()]);
    return `${middleOf(times.game)}, the empty page ${middleOf(times.empty)}`;
  },
};
