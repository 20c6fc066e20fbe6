/*
 * Ties the paths of the drawing screens to builders that return finished skeletons, told apart by
 * the tint and palette they are given. Where a pattern lists several names, its function gets a
 * number that picks a light from an array, so the lights must stand in the order of the names.
 * Entries without an arrow, such as dealt and crowned, hand over the builder itself, which then
 * receives whatever the caller of the table passes.
 */
import type { SkeletonData } from '#engine';
import { palettes } from '../draw/palette.ts';
import type { Families } from '../families.ts';
import { gate } from './gates.ts';
import { light } from './lights.ts';
import { assemble, breathingEdge, glowing } from './parts.ts';
import { CARD_BACK, cardEdge, crowned, dealt, glowingBack, HERO_BACK, legendEdge, turned } from './reveals.ts';
import { spiritArrival, summoningCircle } from './summoning.ts';

const { green, blue, purple, orange, violet, gold } = palettes;

/** The view of a card puts this one a little to the lower left. */
function bookEdge(tint: number) {
  // The shift of 3 to the right and up makes up for that place. Only the layers are replaced, in
  // copies; the spread keeps the edge's moves, which play in the one clip of 2.4 seconds.
  const edge = breathingEdge(tint, 251, 344);
  return assemble({ animation: 2.4 }, { ...edge, layers: edge.layers.map((layer) => ({ ...layer, x: 3, y: 3 })) });
}

/** Drawing heroes and cards, and what shows how rare they are. */
export const drawSkeletons: Families<SkeletonData> = {
  'UI/gouzhutujian/{xiyoutujian/xytj,shishitujian/sstj,chuanshuotujian/cstj}': (n) =>
    bookEdge([light.blue, light.violet, light.orange][n]),
  'UI/gouzhuzhaomu/{xiyoupz/xypz,shishipz/sspz}': (n) => cardEdge([light.blue, light.violet][n]),
  'UI/gouzhuzhaomu/ssrpz/cxypz': () => legendEdge(180, 246),
  'UI/shenlingzhaomu/cxypz/=': () => legendEdge(191, 266),
  'UI/gouzhuzhaomu/putongkabei/=': () => glowingBack(light.green, green, CARD_BACK),
  'UI/gouzhuzhaomu/xiyoukabei/=': () => glowingBack(light.blue, blue, CARD_BACK),
  'UI/gouzhuzhaomu/shishikabei/=': () => glowingBack(light.violet, purple, CARD_BACK),
  'UI/gouzhuzhaomu/ssrkabei/=': () => glowingBack(light.orange, orange, CARD_BACK),
  'UI/shenlingzhaomu/ptkb/=': () => glowingBack(light.violet, violet, HERO_BACK),
  'UI/shenlingzhaomu/cxykb/=': () => glowingBack(light.gold, gold, HERO_BACK),
  'UI/shenlingzhaomu/slzm/=': () => gate(light.violet, violet),
  'UI/gouzhuzhaomu/gzzm/=': () => gate(light.orange, orange, 'anvil'),
  'UI/shenlingzhaomu/jgdh/=': dealt,
  'UI/shenlingzhaomu/fanka/=': () => turned(HERO_BACK, light.violet),
  'UI/gouzhuzhaomu/gouzhufanka/=': () => turned(CARD_BACK, light.gold),
  'UI/{shenlingzhaomu/cxycx,gouzhuzhaomu/ssrcx}/=': crowned,
  'UI/zhyl/zhyl': summoningCircle,
  'UI/zhyl/{ptyl,xyyl,ssyl,csyl}': spiritArrival,
  'UI/zhyl_zi/=': () => assemble({ animation: 0.8 }, glowing(light.gold, 480, '*', 200)),
};
