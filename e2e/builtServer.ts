import { existsSync } from 'node:fs';
import { build, type PreviewServer, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** The address of the product as `npm run build` has left it. */
    product: string;
  }
}

/** The same build, with a way in for the tests beside it. */
const WITH_WAY_IN = 'node_modules/.cache/built';
const INSIDE = 'inside.js';

async function buildWithWayIn() {
  await build({
    logLevel: 'error',
    // Inside a test run it would become a build for development.
    mode: 'production',
    build: {
      outDir: WITH_WAY_IN,
      emptyOutDir: true,
      rolldownOptions: {
        input: { index: 'index.html', inside: 'e2e/inside.ts' },
        preserveEntrySignatures: 'allow-extension',
        output: { entryFileNames: ({ name }) => (name === 'inside' ? INSIDE : 'assets/[name]-[hash].js') },
      },
    },
  });
}

/** Serves a build from some folder, as a shell or a phone app does. */
const serve = (outDir: string) =>
  preview({ base: '/some/folder/', logLevel: 'warn', build: { outDir }, preview: { port: 0, open: false } });
const addressOf = ({ resolvedUrls }: PreviewServer) => resolvedUrls?.local[0] ?? '';

export async function setup(project: TestProject) {
  if (!existsSync('dist/index.html')) throw new Error('There is no build to open: run "npm run build" first');
  await buildWithWayIn();
  const [product, withWayIn] = [await serve('dist'), await serve(WITH_WAY_IN)];
  project.provide('product', addressOf(product));
  project.provide('address', addressOf(withWayIn));
  project.provide('inside', new URL(INSIDE, addressOf(withWayIn)).href);
  return () => Promise.all([product.close(), withWayIn.close()]);
}
