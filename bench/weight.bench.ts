/*
 * Lets a browser load the built game up to the sign-in mark, then fetches each file it had asked
 * for once more and adds up the sizes by kind. Text files count as gzip makes them, others as they
 * are.
 */
import { gzipSync } from 'node:zlib';
import { startBrowser } from '../scripts/browser.js';
import type { Bench } from './bench.ts';
import { serveBuilt } from './product.ts';

/** What a web server sends smaller than it is. */
const COMPRESSED = /\.(js|css|html|json|svg)$/;
/**
 * The first match wins, so the order matters: the last entry takes whatever the others leave. A
 * path that ends in a slash is a page and counts as code.
 */
const KINDS: readonly [kind: string, files: RegExp][] = [
  ['code', /\.(js|css|html)$|\/$/],
  ['fonts', /\.woff2$/],
  ['tables', /\.json$/],
  ['other', /./],
];

/** Builds the product and opens it as a player does for the first time. */
export const bench: Bench = {
  name: 'Kilobytes over the wire until the first touch',
  aim: 'at most 2500',
  async run() {
    const { server, address } = await serveBuilt();
    const browser = await startBrowser();
    const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForFunction(() => performance.getEntriesByName('loginscene').length);
    // What is asked for later nobody waits for.
    const asked = await page.evaluate(() => {
      const [signIn] = performance.getEntriesByName('loginscene');
      const files = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < signIn.startTime);
      // The page itself is not among the resource entries, so its address is added; the set counts
      // a file asked for twice only once.
      return [location.href, ...new Set(files.map(({ name }) => name))];
    });
    const bytes = new Map(KINDS.map(([kind]) => [kind, 0]));
    // Leaves out data and blob addresses, which cost nothing over the wire.
    for (const url of asked.filter((url) => url.startsWith('http'))) {
      const { pathname } = new URL(url);
      const kind = KINDS.find(([, files]) => files.test(pathname))?.[0] ?? '';
      const body = Buffer.from(await (await fetch(url)).arrayBuffer());
      const sent = COMPRESSED.test(pathname) ? gzipSync(body) : body;
      bytes.set(kind, (bytes.get(kind) ?? 0) + sent.length);
    }
    await browser.close();
    await server.close();
    const kilobytes = (count: number) => Math.round(count / 1000);
    const all = [...bytes.values()].reduce((sum, count) => sum + count, 0);
    return `${kilobytes(all)} (${[...bytes].map(([kind, count]) => `${kind} ${kilobytes(count)}`).join(', ')})`;
  },
};
