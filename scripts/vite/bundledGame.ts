import { extname, relative } from 'node:path';
import process from 'node:process';
import { build, type Plugin, type ResolvedConfig, type Rolldown, send } from 'vite';
import { slashed } from './resourceFolder.ts';

/** Pages and modules by their names: a module `inside` is served as `assets/inside.js`. */
type Entries = Record<string, string>;

const PAGE = 'index.html';
/** An edit here makes the page load anew. */
const SOURCES = /^(index\.html$|(dev\/hosts|proto|resources|src)\/(?!.*\.test\.))/;
const TYPES: Record<string, string> = { '.html': 'html', '.js': 'js', '.map': 'json', '.woff2': 'font/woff2' };

/** By their paths; pictures, sounds and tables are served from where they lie. */
async function bundle({ base, server }: ResolvedConfig, others?: Entries): Promise<Map<string, Buffer>> {
  const rolldownOptions = others && {
    input: { index: PAGE, ...others },
    preserveEntrySignatures: 'allow-extension' as const,
    output: { entryFileNames: 'assets/[name].js' },
  };
  const made = await build({
    base,
    logLevel: 'warn',
    build: { write: false, minify: false, sourcemap: true, reportCompressedSize: false, rolldownOptions },
  });
  const { output } = made as Rolldown.RolldownOutput;
  const files = new Map(
    output.map((file) => [file.fileName, Buffer.from(file.type === 'chunk' ? file.code : file.source)]),
  );
  if (server.hmr === false) return files;
  // It reloads the page after an edit.
  const withClient = String(files.get(PAGE)).replace(
    '<head>',
    `$&<script type="module" src="${base}@vite/client"></script>`,
  );
  return files.set(PAGE, Buffer.from(withClient));
}

/**
 * Under `npm start` the game's page comes in a few large files, which are made anew after an edit: a browser would need
 * long for its 1500 sources. All other pages get those. The tests name others that are bundled with it, and so share
 * the running game.
 */
export const bundledGame = (others?: Entries): Plugin => ({
  name: 'bundled-game',
  async configureServer({ config, middlewares, watcher, ws }) {
    if (!others && !process.env.BUNDLED_GAME) return;
    const pages = [PAGE, ...Object.values(others ?? {})];
    let edits = 0;
    let latest: ReturnType<typeof bundle> | undefined;
    let underWay: Promise<unknown> = Promise.resolve();
    /** One after the other, and again if a source has changed meanwhile. */
    async function upToDate() {
      for (;;) {
        const known = edits;
        latest ??= underWay.then(() => bundle(config, others));
        const awaited = latest;
        underWay = awaited.catch(() => {});
        try {
          const files = await awaited;
          if (known === edits) return files;
        } catch (error) {
          if (known !== edits) continue;
          // The next request tries anew: the cause may lie outside of the sources, such as a missing package.
          if (latest === awaited) latest = undefined;
          throw error;
        }
      }
    }
    watcher.on('all', (_, file) => {
      if (!SOURCES.test(slashed(relative(config.root, file)))) return;
      edits++;
      latest = undefined;
      ws.send({ type: 'full-reload' });
    });
    middlewares.use((request, response, next) => {
      const path = request.url?.split('?')[0].slice(config.base.length) || PAGE;
      if (!pages.includes(path) && !path.startsWith(`${config.build.assetsDir}/`)) return next();
      upToDate().then((files) => {
        const file = files.get(path);
        if (file) send(request, response, file, TYPES[extname(path)], { headers: config.server.headers });
        else next();
      }, next);
    });
    // The address is printed when the game is there. Whoever opens it sees what is wrong.
    await upToDate().catch(() => {});
  },
});
