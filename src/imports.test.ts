import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { parseSync } from 'vite';
import { expect, test } from 'vitest';

type Syntax = { type?: string; [part: string]: unknown };
/** The files that a module loads, and those of them whose values it uses while it is loaded itself. */
type Module = { loads: string[]; usesAtOnce: string[] };

const ALIASES: Record<string, string> = { '#engine': 'src/engine/index.ts', '#kit': 'resources/kit/index.ts' };
const isLater = ({ type = '', static: isStatic }: Syntax) =>
  /Function|^Import|^TS(?!As|Satisfies|NonNull)/.test(type) || (type === 'PropertyDefinition' && !isStatic);

/** The names that are looked up when this code is passed, rather than when something is called or made. */
function namesUsedAtOnce(syntax: unknown): string[] {
  if (!syntax || typeof syntax !== 'object' || isLater(syntax as Syntax)) return [];
  const { type, name, computed } = syntax as Syntax;
  if (type === 'Identifier') return [name as string];
  const isValue = ([part]: [string, unknown]) => computed || (part !== 'key' && part !== 'property');
  return Object.entries(syntax)
    .filter(isValue)
    .flatMap(([, part]) => namesUsedAtOnce(part));
}

function read(file: string, text: string): Module {
  const { program } = parseSync(file, text);
  const used = new Set(namesUsedAtOnce(program.body));
  const module: Module = { loads: [], usesAtOnce: [] };
  for (const line of program.body) {
    if (!('source' in line) || !line.source) continue;
    if ((line.type === 'ImportDeclaration' ? line.importKind : line.exportKind) === 'type') continue;
    const { value } = line.source;
    const path = ALIASES[value] ?? (value[0] === '.' ? posix.join(file, '..', value) : value.replace('#src', 'src'));
    module.loads.push(path);
    const isUsed = line.type === 'ImportDeclaration' && line.specifiers.some(({ local }) => used.has(local.name));
    if (isUsed) module.usesAtOnce.push(path);
  }
  return module;
}

/** Circles in which a module may find another one unfinished, depending on which of them is loaded first. */
function dangersIn(sources: Record<string, string>): string[] {
  const modules = new Map(Object.entries(sources).map(([file, text]) => [file, read(file, text)]));
  const wayBetween = (from: string, to: string) => {
    const ways = new Map([[from, from]]);
    for (const [file, way] of ways)
      for (const next of modules.get(file)?.loads ?? []) if (!ways.has(next)) ways.set(next, `${way} → ${next}`);
    return ways.get(to);
  };
  /** What nobody outside loads is never the first of its circle. */
  const onlyServes = (file: string, user: string): boolean =>
    [...modules].every(
      ([other, { loads, usesAtOnce }]) =>
        other === user || !loads.includes(file) || (usesAtOnce.includes(file) && onlyServes(other, user)),
    );
  return [...modules].flatMap(([file, { usesAtOnce }]) =>
    usesAtOnce.flatMap((used) => {
      const way = wayBetween(used, file);
      return way && !onlyServes(used, file) ? [`${file} uses ${used} while it loads, but ${way}`] : [];
    }),
  );
}

test.each([
  ['export class Hub { static first = Store.first }', 1],
  ['export class Hub extends Store {}', 1],
  ['export class Hub { store = new Store(); static first(): Store { return Store.first } }', 0],
])('in a circle, %s makes %i dangers', (hub, count) => {
  const sources = {
    'hub.ts': `import { Store } from './store.ts'; ${hub}`,
    'store.ts': "import { Hub } from './hub.ts';",
    'screen.ts': "import { Store } from './store.ts';",
  };
  expect(dangersIn(sources)).toHaveLength(count);
});

const game = ['src', 'resources']
  .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => /(?<!\.test|\.d)\.tsx?$/.test(file));

test('any module of the game can be the first to be loaded', () => {
  expect(dangersIn(Object.fromEntries(game.map((file) => [file, readFileSync(file, 'utf8')])))).toEqual([]);
});

/** From the ground up: a file imports from its own line and those above it. Types may come from anywhere. */
const LAYERS = [
  ['proto', 'src/engine'],
  ['src/shell'],
  ['src/ui/window'],
  ['src/net'],
  ['src/data'],
  ['src/battle/model', 'src/battle/spells'],
  ['src/net/requests', 'src/net/routes', 'src/net/session'],
  ['src/ui'],
  ['src/battle', 'src/windows'],
  // The tools that play and check the game among them.
  ['src', 'src/battle/selfplay', 'src/data/config/check', 'resources'],
];

/** That of the innermost folder that has one. */
function layerOf(file: string): number {
  const folder = posix.dirname(file);
  const layer = LAYERS.findIndex((folders) => folders.includes(folder));
  return layer < 0 && folder !== '.' ? layerOf(folder) : layer;
}

test('nothing imports what lies above it', () => {
  const files = game.filter((file) => !/testing\.tsx?$/.test(file));
  const upward = files.flatMap((file) =>
    read(file, readFileSync(file, 'utf8'))
      .loads.filter((other) => /\.tsx?$/.test(other) && layerOf(other) > layerOf(file))
      .map((other) => `${file} imports ${other}`),
  );
  expect(upward).toEqual([]);
});
