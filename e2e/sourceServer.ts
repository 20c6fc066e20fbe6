import type { TestProject } from 'vitest/node';
import { serveSources } from '../scripts/sources.js';

export async function setup(project: TestProject) {
  // Vitest's settings give other prepared packages than "npm start"; in one folder each would undo the other's.
  const { server, address } = await serveSources('node_modules/.vite/pages');
  project.provide('address', address);
  project.provide('inside', '/e2e/inside.ts');
  return () => server.close();
}
