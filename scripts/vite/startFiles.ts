import type { HtmlTagDescriptor, Plugin, Rolldown } from 'vite';
import { START_TABLES } from '../../src/shell/atStart.ts';
import { LAUNCH_PREFABS, START_PREFABS } from './prefabs.ts';
import { FOLDER } from './resourceFolder.ts';

const isBoot = (id: string) => id.endsWith('/src/boot.ts');

/**
 * Two files: what `boot.ts` begins with, and what else it needs for the sign-in. Each takes along what it imports. What
 * starts the game is in neither, as other pages use the first one too.
 */
const codeSplitting: Rolldown.CodeSplittingOptions = {
  groups: [
    { name: 'boot', test: RegExp(`/src/(engine/browser/page|resources|services)\\.ts$|${LAUNCH_PREFABS}$`) },
    { name: 'start', test: START_PREFABS },
  ],
};

const FONT = `${FOLDER}/fonts/gameSerifFirst.woff2`;
const TABLES = START_TABLES.map((name) => `${FOLDER}/config/${name}.json`);

/** The files of the start's code, without those that the page names already. */
function scriptsOf(bundle: Rolldown.OutputBundle, html: string): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const wanted = chunks.filter(({ facadeModuleId }) => [LAUNCH_PREFABS, START_PREFABS].includes(facadeModuleId ?? ''));
  for (const { imports } of wanted)
    wanted.push(...chunks.filter((other) => imports.includes(other.fileName) && !wanted.includes(other)));
  return wanted.map(({ fileName }) => fileName).filter((name) => !html.includes(name));
}

/** Has the page's head ask for all that the start needs. It would else come in waves, as the code gets to it. */
export const startFiles = (): Plugin => ({
  name: 'start-files',
  // They are large on purpose: no warning of their size.
  config: () => ({
    build: { chunkSizeWarningLimit: Number.POSITIVE_INFINITY, rolldownOptions: { output: { codeSplitting } } },
  }),
  load: {
    // Parts that PixiJS can fetch for itself. The game doesn't let it, but they would be in the first file.
    filter: { id: /\/environment-\w+\/\w+All\.mjs$/ },
    handler() {
      return [...this.getModuleIds()].some(isBoot) ? '' : undefined;
    },
  },
  transformIndexHtml: {
    order: 'post',
    handler(html, { bundle, path }) {
      if (!bundle || path !== '/index.html') return;
      const link = (fileName: string, attrs: Record<string, string>): HtmlTagDescriptor => ({
        tag: 'link',
        attrs: { ...attrs, crossorigin: true, href: `./${fileName}` },
        injectTo: 'head',
      });
      const assets = (sources: string[], attrs: Record<string, string>) =>
        Object.values(bundle)
          .filter((file) => file.type === 'asset' && file.originalFileNames.some((name) => sources.includes(name)))
          .map(({ fileName }) => link(fileName, { rel: 'preload', ...attrs }));
      return [
        ...assets([FONT], { as: 'font', type: 'font/woff2' }),
        ...scriptsOf(bundle, html).map((name) => link(name, { rel: 'modulepreload' })),
        ...assets(TABLES, { as: 'fetch' }),
      ];
    },
  },
});
