import type { SkeletonData } from '#engine';
import { cardBack, thing } from '../draw/figures.ts';
import type { IconName } from '../draw/icon.ts';
import { type Palette, palettes } from '../draw/palette.ts';
import type { Families } from '../families.ts';
import { light } from './lights.ts';
import { assemble, breathingEdge, burst, edged, glowing, type Part, shining, shown, turning } from './parts.ts';

const { green, blue, purple, orange, violet, gold } = palettes;

/** Where heroes and cards are called: it waits, then rushes through light. */
const gate = (icon: IconName, tint: number, palette: Palette): SkeletonData =>
  assemble(
    { daiji: 4, loop: 4, guochang: 1.6 },
    shining(tint, 1100),
    turning(tint, 640),
    shown(thing({ icon, palette }, 300), {
      '*': { y: [0, 12, 0] },
      guochang: { scale: [1, 0.9, 3, 7], opacity: [1, 1, 0.6, 0] },
    }),
    burst(light.white, 1500, 'guochang'),
  );

const glowingBack = (tint: number, palette: Palette): SkeletonData =>
  assemble({ animation: 1.6 }, glowing(tint, 300, '*', 380), shown(cardBack(palette, 191, 266)), edged(tint, 191, 266));

const [back] = shown(cardBack(blue, 154, 210)).layers;
const PLACES = Array.from({ length: 10 }, (_, i) => ({ x: ((i % 5) - 2) * 220, y: i < 5 ? 150 : -150 }));
/** Ten backs fly from the middle to their places. */
const dealt: Part[] = PLACES.map(({ x, y }, i) => {
  const waits = Array.from({ length: i }, () => 0);
  const way = (to: number) => [...waits, 0, to * 1.03, ...Array.from({ length: 11 - i }, () => to)];
  const move = { x: way(x), y: way(y), scale: [0.5, 1, 1], angle: [40 - i * 8, 0, 0] };
  return { layers: [back], moves: { '*': [move] } };
});

/** The back turns away in the first third; what it shows belongs to the view. */
const turned = (palette: Palette): SkeletonData =>
  assemble(
    { fanka: 0.9 },
    shown(cardBack(palette, 191, 266), { fanka: { scaleX: [1, 0, 0, 0], scaleY: [1, 1.08, 1.08, 1.08] } }),
    burst(light.gold, 360, 'fanka'),
  );

const cardEdge = (tint: number, clip = 'animation') => assemble({ [clip]: 2.4 }, edged(tint, 257, 350));

/** The view of a card puts this one a little to the lower left. */
function bookEdge(tint: number) {
  const edge = breathingEdge(tint, 251, 344);
  return assemble({ animation: 2.4 }, { ...edge, layers: edge.layers.map((layer) => ({ ...layer, x: 3, y: 3 })) });
}

/** Drawing heroes and cards, and what shows how rare they are. */
export const drawSkeletons: Families<SkeletonData> = {
  'UI/gouzhutujian/{xiyoutujian/xytj,shishitujian/sstj,chuanshuotujian/cstj}': (n) =>
    bookEdge([light.blue, light.violet, light.orange][n]),
  'UI/gouzhuzhaomu/{xiyoupz/xypz,shishipz/sspz}': (n) => cardEdge([light.blue, light.violet][n]),
  'UI/gouzhuzhaomu/ssrpz/cxypz': () => cardEdge(light.orange, 'biankuang'),
  'UI/shenlingzhaomu/cxypz/=': () => cardEdge(light.orange, 'biankuang'),
  'UI/gouzhuzhaomu/putongkabei/=': () => glowingBack(light.green, green),
  'UI/gouzhuzhaomu/xiyoukabei/=': () => glowingBack(light.blue, blue),
  'UI/gouzhuzhaomu/shishikabei/=': () => glowingBack(light.violet, purple),
  'UI/gouzhuzhaomu/ssrkabei/=': () => glowingBack(light.orange, orange),
  'UI/shenlingzhaomu/ptkb/=': () => glowingBack(light.violet, violet),
  'UI/shenlingzhaomu/cxykb/=': () => glowingBack(light.gold, gold),
  'UI/shenlingzhaomu/slzm/=': () => gate('magic-portal', light.violet, violet),
  'UI/gouzhuzhaomu/gzzm/=': () => gate('anvil', light.orange, gold),
  'UI/shenlingzhaomu/jgdh/=': () => assemble({ jieguo: 1.5 }, ...dealt),
  'UI/shenlingzhaomu/fanka/=': () => turned(violet),
  'UI/gouzhuzhaomu/gouzhufanka/=': () => turned(blue),
  'UI/{shenlingzhaomu/cxycx,gouzhuzhaomu/ssrcx}/=': () =>
    assemble({ chaoxiyou: 1.2 }, burst(light.gold, 620, 'chaoxiyou')),
  'UI/zhyl/zhyl': () => assemble({ animation: 0.8, loop: 4 }, turning(light.blue, 620, 'loop'), burst(light.blue, 620)),
  'UI/zhyl/{ptyl,xyyl,ssyl,csyl}': (n) =>
    assemble({ animation: 0.8 }, burst([light.green, light.blue, light.violet, light.orange][n], 560)),
  'UI/zhyl_zi/=': () => assemble({ animation: 0.8 }, glowing(light.gold, 480, '*', 200)),
};
