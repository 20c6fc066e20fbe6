import type { TestProject } from 'vitest/node';
import { serveSources } from '../scripts/sources.js';

export async function setup(project: TestProject) {
  const { server, address } = await serveSources();
  project.provide('address', address);
  return () => server.close();
}
