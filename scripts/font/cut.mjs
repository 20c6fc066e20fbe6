// Cuts the game's font from Noto Serif SC, a small one for the first screens, and writes the table of advances:
// node scripts/font/cut.mjs
import { execSync } from 'node:child_process';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
// @ts-expect-error the package has no types
import opentype from 'opentype.js';
// @ts-expect-error the package has no types
import subsetFont from 'subset-font';

const PACKAGE = '@expo-google-fonts/noto-serif-sc@0.4.3';
// At 16 units the black weight closes the gaps of dense characters.
const WEIGHT = '700Bold';
const FONT = 'resources/fonts/gameSerif.woff2';
const FIRST_FONT = 'resources/fonts/gameSerifFirst.woff2';
const LICENCE = 'public/licenses/font.txt';
const TABLE = 'src/engine/text/advances.ts';

/** The characters of some rows of GB 2312: signs come first, 4 to 7 are kana, Greek and Cyrillic, 16 to 55 the common Chinese characters. */
function rows(/** @type {number} */ first, /** @type {number} */ last) {
  const bytes = [];
  for (let row = first; row <= last; row++) for (let cell = 1; cell <= 94; cell++) bytes.push(row + 160, cell + 160);
  return new TextDecoder('gb18030').decode(new Uint8Array(bytes));
}

/** All that is written in the files of a folder, but for tests. */
const textsIn = (/** @type {string} */ folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(tsx?|json)$/.test(file) && !/\.test\./.test(file))
    .map((file) => readFileSync(join(folder, file), 'utf8'))
    .join('\n');

/** Whatever the game itself says must be there too. */
const ownTexts = textsIn('src') + textsIn('resources');

const latin = String.fromCharCode(...Array.from({ length: 0x100 - 0x20 }, (_, i) => 0x20 + i));
const ascii = latin.slice(0, 0x7f - 0x20);
const extra = readFileSync('scripts/font/extraCharacters.txt', 'utf8');
const signs = '♥♦♠♣−–•™①②③④⑤⑥⑦⑧⑨⑩ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩ';
const wanted = new Set([latin, signs, rows(1, 1), rows(3, 7), rows(16, 55), extra, ownTexts].join(''));

/** What can be read until the whole font is there; the test beside the sign-in scene finds what is missing. */
function firstTexts() {
  const folders = ['src/windows/login', 'src/windows/launch', 'src/windows/announce', 'resources/prefabs/win/login'];
  const files = ['scenes/main', 'prefabs/common/hotUpdateView', 'prefabs/common/gameTitle', 'prefabs/win/announceWin'];
  const prefabs = files.map((file) => readFileSync(`resources/${file}.tsx`, 'utf8'));
  const code = [readFileSync('src/boot.ts', 'utf8'), ...folders.map(textsIn), ...prefabs].join();
  const words = textsIn('src/shell/words');
  const named = [...code.matchAll(/words_ch\.(\w+)/g)].map(
    ([, key]) => RegExp(`^  ${key}:\\s*(.*)`, 'm').exec(words)?.[1],
  );

  const table = (/** @type {string} */ name) => JSON.parse(readFileSync(`resources/config/${name}.json`, 'utf8'));
  const { GlobalConf, ErrorConf, AnnounceConfig } = table('global_conf');
  const { UserAgreement, PrivacyPolicy, ChirdrenAgreement } = GlobalConf[0];
  // Higher codes belong to what is done in the game.
  const errors = ErrorConf.filter((/** @type {{ ErrorCode: number }} */ { ErrorCode }) => ErrorCode < 10_000);
  const onPosters = [...code.matchAll(/heroes: \[(.*?)\]/g)].flatMap(([, ids]) => ids.split(',').map(Number));
  const heroes = table('heroes').HeroCardConf.filter((/** @type {{ Id: number }} */ { Id }) => onPosters.includes(Id));
  const names = heroes.map((/** @type {{ Name: string }} */ { Name }) => Name);
  const page = readFileSync('index.html', 'utf8');
  return JSON.stringify([page, named, UserAgreement, PrivacyPolicy, ChirdrenAgreement, errors, AnnounceConfig, names]);
}

const folder = mkdtempSync(join(tmpdir(), 'font-'));
try {
  execSync(`npm pack ${PACKAGE} --silent --pack-destination "${folder}"`, { stdio: 'inherit' });
  execSync(`tar xzf ${readdirSync(folder)[0]}`, { cwd: folder });
  const whole = readFileSync(join(folder, 'package', WEIGHT, `NotoSerifSC_${WEIGHT}.ttf`));
  const font = opentype.parse(new Uint8Array(whole).buffer);
  const characters = [...wanted].filter((c) => c >= ' ' && font.charToGlyphIndex(c)).sort();

  // Kerning and other features would make lines of the page differ from the table.
  const cut = (/** @type {string} */ texts) => subsetFont(whole, texts, { targetFormat: 'woff2', keepFeatures: [] });
  const fonts = [await cut(characters.join('')), await cut(ascii + firstTexts())];
  writeFileSync(FONT, fonts[0]);
  writeFileSync(FIRST_FONT, fonts[1]);
  const licence = readFileSync(join(folder, 'package', 'LICENSE_FONT'), 'utf8');
  writeFileSync(
    LICENCE,
    `Noto Serif SC, cut to the characters of the game.\n${font.names.windows.copyright.en}\n${licence}`,
  );
  writeFileSync(
    TABLE,
    table(characters, (c) => Math.round((font.charToGlyph(c).advanceWidth * 1000) / font.unitsPerEm)),
  );
  execSync(`npx biome format --write ${TABLE}`);
  console.log(
    `${characters.length} characters, ${fonts.map(({ length }) => `${Math.round(length / 1000)} kB`).join(' and ')}`,
  );
} finally {
  rmSync(folder, { recursive: true });
}

/** Lists what isn't one em wide, in runs of neighbouring characters. */
function table(/** @type {string[]} */ characters, /** @type {(character: string) => number} */ advance) {
  /** @type {number[][]} */
  const runs = [];
  for (const character of characters) {
    const code = /** @type {number} */ (character.codePointAt(0));
    const last = runs.at(-1);
    if (advance(character) === 1000) continue;
    if (last && last[0] + last.length - 1 === code) last.push(advance(character));
    else runs.push([code, advance(character)]);
  }
  return `// Written by scripts/font/cut.mjs.

/** How far characters move the pen, in thousandths of the font size: a first character, then it and its neighbours. */
export const ADVANCES: readonly (readonly number[])[] = [
${runs.map((run) => `  [${run.join(', ')}],`).join('\n')}
];
`;
}
