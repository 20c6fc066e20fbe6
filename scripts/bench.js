import { readdirSync } from 'node:fs';
import { installChromium } from './chromium.js';
import { installPackages } from './packages.js';

/** @typedef {import('../bench/bench.ts').Bench} Bench */

await installPackages();
await installChromium();
const { startBrowser } = await import('./browser.js');
const { serveSources } = await import('./sources.js');

const { server, address } = await serveSources();
const browser = await startBrowser();

/** @param {string} file @returns {Promise<{ name: string, aim: string, figure: number | string }>} */
async function measureInPage(file) {
  const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  await page.goto(new URL('bench/empty.html', address).href);
  const measured = await page.evaluate(
    `import('/bench/${file}').then(async ({ bench }) => ({ name: bench.name, aim: bench.aim, figure: await bench.run() }))`,
  );
  await page.close();
  return /** @type {any} */ (measured);
}

/** @param {string} file */
async function measureInNode(file) {
  const { bench } = /** @type {{ bench: Bench }} */ (await server.ssrLoadModule(`/bench/${file}`));
  return { name: bench.name, aim: bench.aim, figure: await bench.run() };
}

const asData = process.argv.includes('--json');
const wanted = process.argv.slice(2).find((argument) => !argument.startsWith('-')) ?? '';
const results = [];
for (const file of readdirSync('bench').filter((name) => name.startsWith(wanted) && name.endsWith('.bench.ts'))) {
  try {
    const result = await (file.endsWith('.page.bench.ts') ? measureInPage(file) : measureInNode(file));
    results.push(result);
    if (!asData) console.log(`${result.name}: ${result.figure} (aim ${result.aim})`);
  } catch (error) {
    console.error(`bench/${file}:`, error);
    process.exitCode = 1;
  }
}
if (asData) console.log(JSON.stringify(results, null, 2));
else if (!results.length) console.log('Nothing was measured.');
await browser.close();
await server.close();
// A measurement that failed may have left a browser or a server of its own.
process.exit();
