import { defineConfig } from 'vitest/config';
import { bundledGame } from './scripts/vite/bundledGame.ts';
import { gameServer } from './scripts/vite/gameServer.ts';
import { prefabs } from './scripts/vite/prefabs.ts';
import { resourceFiles } from './scripts/vite/resourceFiles.ts';
import { startFiles } from './scripts/vite/startFiles.ts';

// Without these two the page's clock is coarse: 0.1 ms steps.
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

// Over ssh, in a container and in CI there is no browser to open.
const { CI, SSH_CONNECTION, DISPLAY, WAYLAND_DISPLAY } = process.env;
const atSomeonesDesk = !CI && !SSH_CONNECTION && (process.platform !== 'linux' || !!(DISPLAY || WAYLAND_DISPLAY));

export default defineConfig({
  // A missing file is answered with 404, not with the start page.
  appType: 'mpa',
  // A shell or phone app opens the build from any folder.
  base: './',
  plugins: [prefabs(), resourceFiles(), gameServer(), bundledGame(), startFiles()],
  // The address that the global settings name, so that a build played on this machine finds the game server too.
  server: { host: '127.0.0.1', port: 8010, headers, open: atSomeonesDesk },
  preview: { headers },
  // All that the page uses: searching the sources for them would take seconds, just when the first page opens.
  optimizeDeps: {
    noDiscovery: true,
    include: [
      'pixi.js',
      'pixi.js/unsafe-eval',
      '@bufbuild/protobuf/wire',
      '@noble/hashes/legacy.js',
      '@noble/hashes/utils.js',
    ],
  },
  build: {
    // The oldest that have all that the code calls: `toSorted`, `Intl.Segmenter`, look-behind in expressions.
    target: ['chrome110', 'edge110', 'firefox125', 'safari16.4'],
    license: { fileName: 'licenses/code.md' },
    rolldownOptions: {
      // Prefabs and log lines know classes by their names.
      output: { keepNames: true },
      // On a slow machine a table of them would greet the player.
      checks: { bundlerTimings: false },
    },
    // The start imports all prefabs at once, so what they share is on its way anyway: to list it for each took long.
    modulePreload: { resolveDependencies: (_, files, { hostType }) => (hostType === 'html' ? files : []) },
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,resources,server,proto,dev}/**/*.test.{ts,tsx}'],
          // Many load the whole game, and a busy machine must not fail them.
          testTimeout: 30_000,
          hookTimeout: 180_000,
          // To load the game anew for each file took most of the time.
          isolate: false,
          setupFiles: 'src/afterEachFile.ts',
        },
      },
      {
        extends: true,
        test: {
          name: 'e2e',
          include: ['e2e/**/*.e2e.ts'],
          globalSetup: 'e2e/sourceServer.ts',
          testTimeout: 400_000,
          hookTimeout: 60_000,
          // Beside other pages, a second is short.
          expect: { poll: { timeout: 45_000 } },
          // Pages draw in software: they need the processors for themselves.
          sequence: { groupOrder: 1 },
          maxWorkers: '75%',
        },
      },
      {
        extends: true,
        test: {
          name: 'built',
          include: ['e2e/built.test.ts'],
          globalSetup: 'e2e/builtServer.ts',
          testTimeout: 400_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 45_000 } },
        },
      },
    ],
  },
});
