import type { Feature } from '../feature.ts';

/** The jobs of spirits: expeditions, and the guard of the treasury. */
export const spiritWork: Feature = {};
