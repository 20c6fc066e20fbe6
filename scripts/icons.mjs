// Writes out the icons that the stand-ins name, from the package of four thousand: node scripts/icons.mjs
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

const FOLDER = 'resources/standin';
/** @type {Record<string, { body: string }>} */
const known = createRequire(import.meta.url)('@iconify-json/game-icons/icons.json').icons;

const sources = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
  .map((file) => readFileSync(join(FOLDER, file), 'utf8'));
// Names stand in quotes, alone or in lists. A word that is an icon's name by chance costs a kilobyte.
const words = sources.join('\n').match(/(?<=')[a-z][a-z0-9 -]*(?=')/g) ?? [];
const names = [...new Set(words.flatMap((text) => text.split(' ')))].filter((name) => known[name]).sort();

// Finer digits than a tenth of the 512 units can't be seen, and every player would load them. Arcs would bend.
const rounded = (/** @type {string} */ path) =>
  path.replace(/[b-z][^a-z]*/gi, (part) =>
    part.replace(/ ?(-?\d*\.\d+)/g, (_, number) => ` ${Number(Number(number).toFixed(1))}`),
  );
const paths = names.map((name) => [name, rounded(known[name].body.match(/ d="([^"]+)"/)?.[1] ?? '')]);
writeFileSync(join(FOLDER, 'icons.json'), `${JSON.stringify(Object.fromEntries(paths), undefined, 2)}\n`);
console.log(`${names.length} icons`);
