import type { Feature } from '../feature.ts';

/** The spirits of heroes: they are fed, reshaped and disbanded. */
export const spirits: Feature = {};
