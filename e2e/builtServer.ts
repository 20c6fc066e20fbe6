import { existsSync } from 'node:fs';
import { preview } from 'vite';
import type { TestProject } from 'vitest/node';

/** Serves the build from some folder, as a shell or a phone app does. */
export async function setup(project: TestProject) {
  if (!existsSync('dist/index.html')) throw new Error('There is no build to open: run "npm run build" first');
  const server = await preview({ base: '/some/folder/', logLevel: 'warn', preview: { port: 0, open: false } });
  project.provide('address', server.resolvedUrls?.local[0] ?? '');
  return () => server.close();
}
