import { gameconf } from '#proto';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';

const { BCQTRare, BCQTEpic, BCQTLegend } = gameconf.BuildCardQualityType;

const EDGES: Record<number, string | undefined> = {
  [BCQTRare]: 'UI/gouzhutujian/xiyoutujian/xytj',
  [BCQTEpic]: 'UI/gouzhutujian/shishitujian/sstj',
  [BCQTLegend]: 'UI/gouzhutujian/chuanshuotujian/cstj',
};

/** The skeleton that shines round a build card, the brighter the rarer it is; common ones have none. */
export const edgeOf = (quality: number): string | undefined => EDGES[Math.min(quality, BCQTLegend)];

/** Plays a skeleton round and round. */
export const loop = (spine: RuntimeSpine, path: string) => spine.loadAndPlay(path, 'animation', true, undefined, false);

/** Plays the moving art of a card, which is 257 × 350. */
export const playCard = (spine: RuntimeSpine, tmplId: number) => loop(spine, `card/${tmplId}/${tmplId}`);
