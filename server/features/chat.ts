import type { Feature } from '../feature.ts';

/** What players say to each other, and what the server announces. */
export const chat: Feature = {};
