import { startBrowser } from '../scripts/browser.js';

/** Runs in the page: the time until the frame in which it set a mark was shown, and what it had asked for before. */
async function measure(name: string) {
  let mark: PerformanceEntry | undefined;
  for (; !mark; [mark] = performance.getEntriesByName(name)) await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  const shown = performance.now();
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const before = files.filter(({ startTime }) => startTime < mark.startTime);
  const bytes = [page, ...before].reduce((sum, { transferSize }) => sum + transferSize, 0);
  return { sinceOpening: shown, sinceFirstByte: shown - page.responseStart, kilobytes: bytes / 1000 };
}

/** In a new browser, so that nothing is cached. A slow line is made by the browser's own tools. */
export async function firstVisit(address: string, mark: string, line?: { megabits: number; latency: number }) {
  const browser = await startBrowser();
  const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  if (line) {
    const throughput = (line.megabits * 1e6) / 8;
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: line.latency,
      downloadThroughput: throughput,
      uploadThroughput: throughput,
    });
  }
  await page.goto(address, { waitUntil: 'commit' });
  const visit = await page.evaluate(measure, mark);
  await browser.close();
  return visit;
}

export const middleOf = (times: number[]) => Math.round(times.sort((a, b) => a - b)[Math.floor(times.length / 2)]);
