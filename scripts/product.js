import { execFileSync } from 'node:child_process';
import process from 'node:process';
import { preview } from 'vite';

/**
 * Builds pages as the product is built, into a folder of its own, and serves them. What Vite is told must be plain data.
 * @param {string} name
 * @param {import('vite').Rolldown.InputOptions & { output?: { entryFileNames: string } }} rolldownOptions
 * @param {string} [base]
 */
export async function serveProduct(name, rolldownOptions, base) {
  const outDir = `node_modules/.cache/product/${name}`;
  const options = { logLevel: 'error', build: { outDir, emptyOutDir: true, rolldownOptions } };
  // In a process that serves the sources, or tests them, it would become a build for development.
  const env = { ...process.env, NODE_ENV: 'production' };
  const code = `await (await import('vite')).build(${JSON.stringify(options)})`;
  execFileSync(process.execPath, ['--input-type=module', '--eval', code], { env, stdio: 'inherit' });
  const server = await preview({ base, logLevel: 'warn', build: { outDir }, preview: { port: 0, open: false } });
  return { server, address: server.resolvedUrls?.local[0] ?? '' };
}
