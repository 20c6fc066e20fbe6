import type { Feature } from '../feature.ts';

/** Runs through the maps of the adventure. */
export const adventure: Feature = {};
