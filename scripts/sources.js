import { createServer } from 'vite';

/**
 * Serves the sources to tests and measurements; a file edited meanwhile must not reload their pages.
 * @param {string} [cacheDir]
 * @param {import('vite').Plugin[]} [plugins]
 */
export async function serveSources(cacheDir, plugins) {
  const server = await createServer({
    cacheDir,
    plugins,
    logLevel: 'warn',
    server: { port: 0, open: false, hmr: false, watch: null },
  });
  await server.listen();
  return { server, address: server.resolvedUrls?.local[0] ?? '' };
}
