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
    // A `watch` of null would be lost when these settings join those of the project.
    server: { port: 0, open: false, hmr: false, watch: { ignored: () => true } },
  });
  await server.listen();
  return { server, address: server.resolvedUrls?.local[0] ?? '' };
}
