import { startBrowser } from '../scripts/browser.js';

/** Runs in the page: milliseconds until the frame in which it set a mark has been shown. */
async function timesUntil(mark: string) {
  while (!performance.getEntriesByName(mark).length) await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const shown = performance.now();
  return { sinceOpening: shown, sinceFirstByte: shown - navigation.responseStart };
}

/** In a new browser, so that nothing is cached. */
export async function firstVisit(address: string, mark: string) {
  const browser = await startBrowser();
  const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  await page.goto(address, { waitUntil: 'commit' });
  const times = await page.evaluate(timesUntil, mark);
  await browser.close();
  return times;
}

export const middleOf = (times: number[]) => Math.round(times.sort((a, b) => a - b)[Math.floor(times.length / 2)]);
