/*
 * Gives the effects of the interface, and one of battle, as a table from path pattern to a
 * function that builds the skeleton. Most entries take one of two ways: looping wraps its parts in
 * a single clip, while flash returns a pair of parts that callers spread into assemble. Widths and
 * heights passed to an edge and to the light sweeping over it are the same, so that both fit one
 * outline.
 */
import type { SkeletonData } from '#engine';
import { medal } from '../draw/figures.ts';
import { palettes } from '../draw/palette.ts';
import { word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { light } from './lights.ts';
import {
  arriving,
  assemble,
  burst,
  edged,
  floating,
  glowing,
  type Part,
  shining,
  shown,
  swept,
  turning,
} from './parts.ts';

/**
 * Sets just the name and length of the clip; the parts have to bring moves that end where they
 * begin. A part bound to a clip must call it animation or use '*'.
 */
const looping = (seconds: number, ...parts: Part[]) => assemble({ animation: seconds }, ...parts);
/** Light runs over something once, and flashes. */
const flash = (tint: number, width: number, height: number, clip = 'animation') => [
  swept(width, height, clip),
  burst(tint, Math.max(width, height), clip),
];

/**
 * The position gives the clip in battle/equip_quailty: i + 1 turns green into clip 1 and red into
 * clip 5. The lengths there are written out for five clips, so a sixth colour needs a sixth
 * length.
 */
const BY_QUALITY = [light.green, light.blue, light.violet, light.orange, light.red];

/** What the prefabs of effects play. */
export const effectSkeletons: Families<SkeletonData> = {
  // Shown at 0.7, it lies round an item's cell.
  'UI/superrace/=': () => looping(2, edged(light.gold, 168, 168), swept(168, 168)),
  'UI/exclusive/=': () => looping(2, edged(light.red, 154, 210), swept(154, 210)),
  'UI/{btn_common_receive,btn_common_claimed}/=': () => looping(2, edged(light.gold, 198, 60), swept(198, 60)),
  'UI/rewarditem/rewarditem{1,2}': (kind) =>
    looping(2, shining(kind === 1 ? light.blue : light.gold, 170), glowing(light.gold, 110)),
  'UI/cardselected/=': () => assemble({ animation: 0.8 }, ...flash(light.blue, 154, 210)),
  'UI/hero_shine/=': () => assemble({ animation: 0.8 }, ...flash(light.gold, 191, 266)),
  'UI/jjc_itemshine/jjc_node': () => assemble({ animation: 0.8 }, ...flash(light.gold, 118, 118)),
  'UI/card_itemshine/carditem_shine': () =>
    assemble(
      { animation: 0.8, animation2: 0.8 },
      ...flash(light.orange, 154, 210),
      ...flash(light.violet, 154, 210, 'animation2'),
    ),
  'UI/mvp/mvpNode': () =>
    assemble(
      { animation: 1.2, loop: 3 },
      shining(light.gold, 560),
      burst(light.gold, 520),
      shown(word('MVP', 560, 170), { animation: arriving, loop: floating }),
    ),
  'UI/arenabuild_select/arenabuild_select_bg': () => looping(6, turning(light.violet, 760)),
  'UI/bg_battlepass/=': () => looping(6, shining(light.gold, 900)),
  'UI/tab_selected/=': () => looping(2, glowing(light.gold, 260, '*', 110)),
  'UI/arena/card_shine/cardselected_legend': () =>
    looping(2, shining(light.orange, 380), edged(light.orange, 154, 210)),
  'UI/shuxingzhuanhua/=': () =>
    looping(1, turning(light.gold, 380), shown(medal({ icon: 'spark-spirit', palette: palettes.orange }, 170))),
  'battle/equip_quailty/=': () =>
    assemble({ 1: 1, 2: 1, 3: 1, 4: 1, 5: 1 }, ...BY_QUALITY.map((tint, i) => burst(tint, 170, String(i + 1)))),
};
