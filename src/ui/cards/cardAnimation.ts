import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';

/** Plays a skeleton round and round. */
export const loop = (spine: RuntimeSpine, path: string) => spine.loadAndPlay(path, 'animation', true, undefined, false);

/** Plays the moving art of a card, which is 257 × 350. */
export const playCard = (spine: RuntimeSpine, tmplId: number) => loop(spine, `card/${tmplId}/${tmplId}`);
