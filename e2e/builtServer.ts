import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { preview } from 'vite';
import type { TestProject } from 'vitest/node';
import { serveProduct } from '../scripts/product.js';

declare module 'vitest' {
  interface ProvidedContext {
    /** The address of the product as `npm run build` has left it. */
    product: string;
  }
}

/** As a shell or a phone app serves it. */
const base = '/some/folder/';

/** What the README lets an operator forbid, but for the tests' own pictures. */
function policy(): string {
  const page = readFileSync('dist/index.html', 'utf8');
  const hashOf = (tag: string) => {
    const [, text] = RegExp(`<${tag}>(.*?)</${tag}>`, 's').exec(page) ?? [];
    return `'sha256-${createHash('sha256').update(text).digest('base64')}'`;
  };
  return `default-src 'self'; script-src 'self' ${hashOf('script')}; style-src 'self' ${hashOf('style')}; img-src 'self' data:; connect-src 'self' data:`;
}

export async function setup(project: TestProject) {
  if (!existsSync('dist/index.html')) throw new Error('There is no build to open: run "npm run build" first');
  const headers = { 'Content-Security-Policy': policy() };
  const product = await preview({ base, logLevel: 'warn', preview: { port: 0, open: false, headers } });
  // The same build, with a way in for the tests beside it.
  const { server, address } = await serveProduct(
    'with-way-in',
    {
      input: { index: 'index.html', inside: 'e2e/inside.ts' },
      preserveEntrySignatures: 'allow-extension',
      output: { entryFileNames: 'assets/[name].js' },
    },
    base,
  );
  project.provide('product', product.resolvedUrls?.local[0] ?? '');
  project.provide('address', address);
  project.provide('inside', new URL('assets/inside.js', address).href);
  return () => Promise.all([product.close(), server.close()]);
}
