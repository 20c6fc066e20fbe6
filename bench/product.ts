import { execFileSync } from 'node:child_process';
import { preview } from 'vite';

/** Builds a page as the product is built, and serves it. */
export async function serveBuilt(page = 'index.html') {
  const outDir = `node_modules/.cache/bench/${page.replace(/\W/g, '-')}`;
  const options = { logLevel: 'error', build: { outDir, rolldownOptions: { input: page } } };
  // In this process the sources are being served, which would make it a build for development.
  const env = { ...process.env, NODE_ENV: 'production' };
  const code = `await (await import('vite')).build(${JSON.stringify(options)})`;
  execFileSync(process.execPath, ['--input-type=module', '--eval', code], { env, stdio: 'inherit' });
  const server = await preview({ logLevel: 'warn', build: { outDir }, preview: { port: 0, open: false } });
  return { server, address: new URL(page, server.resolvedUrls?.local[0]).href };
}
