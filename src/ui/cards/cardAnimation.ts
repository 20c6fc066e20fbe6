import { gameconf } from '#proto';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playLoop } from '../runtime/spines.ts';

const { BCQTRare, BCQTEpic, BCQTLegend } = gameconf.BuildCardQualityType;

const EDGES: Record<number, string | undefined> = {
  [BCQTRare]: 'UI/gouzhutujian/xiyoutujian/xytj',
  [BCQTEpic]: 'UI/gouzhutujian/shishitujian/sstj',
  [BCQTLegend]: 'UI/gouzhutujian/chuanshuotujian/cstj',
};

/** The skeleton that shines round a build card, the brighter the rarer it is; common ones have none. */
export const edgeOf = (quality: number): string | undefined => EDGES[Math.min(quality, BCQTLegend)];

/** Plays the moving art of a card, which is 257 × 350. */
export const playCard = (spine: RuntimeSpine, tmplId: number) => playLoop(spine, `card/${tmplId}/${tmplId}`);
