/*
 * Gathers the paths of the project and checks the links and the quoted file names in its Markdown
 * pages against them. Paths are relative to the working directory, which has to be the project's
 * root.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, posix } from 'node:path';
import { expect, test } from 'vitest';

const ROOMS = ['src', 'resources', 'server', 'proto', 'e2e', 'bench', 'dev', 'scripts', 'docs', 'public'];
const files = [
  ...readdirSync('.'),
  ...ROOMS.flatMap((room) =>
    readdirSync(room, { recursive: true, encoding: 'utf8' }).map((file) => `${room}/${file.replaceAll('\\', '/')}`),
  ),
];
/** What only a command makes. */
const MADE = ['dist', 'screenshots'];
/**
 * Each path stands between slashes, so a name may be just the end of a path but must consist of
 * whole parts: "bench.ts" is found in "/bench/bench.ts/", "ench.ts" is not.
 */
const places = ['', ...files, ...MADE, ''].join('/\n/');

test('the pages for developers name only what exists', () => {
  const missing = files
    .filter((file) => file.endsWith('.md'))
    .flatMap((page) => {
      const text = readFileSync(page, 'utf8');
      const links = [...text.matchAll(/\]\((?!https?:)([^)#]+)/g)].map(([, path = '']) =>
        posix.join(dirname(page), path),
      );
      const names = [...text.matchAll(/`([\w./-]+(?:\/|\.(?:tsx?|mjs|json)))`/g)].map(([, name = '']) => name);
      return [
        ...links.filter((path) => !files.includes(path)),
        ...names.filter((name) => !places.includes(`/${name.replace(/^\/|\/$/g, '')}/`)),
      ].map((name) => `${page}: ${name}`);
    });
  expect(missing).toEqual([]);
});
