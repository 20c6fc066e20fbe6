import { gzipSync } from 'node:zlib';
import { startBrowser } from '../scripts/browser.js';
import type { Bench } from './bench.ts';
import { serveBuilt } from './product.ts';

/** What a web server sends smaller than it is. */
const COMPRESSED = /\.(js|css|html|json|svg)$/;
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
    const bytes = new Map(KINDS.map(([kind]) => [kind, 0]));
    const read: Promise<void>[] = [];
    page.on('response', (response) => {
      const { pathname } = new URL(response.url());
      const kind = KINDS.find(([, files]) => files.test(pathname))?.[0] ?? '';
      read.push(
        response.body().then((body) => {
          const sent = COMPRESSED.test(pathname) ? gzipSync(body) : body;
          bytes.set(kind, (bytes.get(kind) ?? 0) + sent.length);
        }),
      );
    });
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForFunction(() => performance.getEntriesByName('loginscene').length);
    await page.waitForLoadState('networkidle');
    await Promise.all(read);
    await browser.close();
    await server.close();
    const kilobytes = (count: number) => Math.round(count / 1000);
    const all = [...bytes.values()].reduce((sum, count) => sum + count, 0);
    return `${kilobytes(all)} (${[...bytes].map(([kind, count]) => `${kind} ${kilobytes(count)}`).join(', ')})`;
  },
};
