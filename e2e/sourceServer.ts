import type { TestProject } from 'vitest/node';
import { serveSources } from '../scripts/sources.js';
import { bundledGame } from '../scripts/vite/bundledGame.ts';

const BUNDLED = { stage: 'dev/stage.html', inside: 'e2e/inside.ts' };

export async function setup(project: TestProject) {
  // Vitest's settings give other prepared packages than "npm start"; in one folder each would undo the other's.
  const { server, address } = await serveSources('node_modules/.vite/pages', [bundledGame(BUNDLED)]);
  project.provide('address', address);
  project.provide('inside', '/assets/inside.js');
  return () => server.close();
}
