import { barFill, panel, plate, tooltip } from '../draw/controls.ts';
import { caption, type Look } from '../draw/look.ts';
import { circle, diamond, faint, fill, glow, outline } from '../draw/paint.ts';
import { gold, palettes } from '../draw/palette.ts';
import { sign } from '../draw/signs.ts';
import type { Families } from '../families.ts';
import { faded } from './special.ts';

const MARKS = 72;

/** The round table between the heroes, seen from a seat. */
const table: Look = {
  width: 1240,
  height: 420,
  draw(context, width, height) {
    const radius = width / 2 - 8;
    context.translate(width / 2, height / 2);
    context.scale(1, height / width);
    const shade = glow(context, 0, 0, radius, [0, '#2a142480'], [0.7, '#0e0712a8'], [1, '#08040cc8']);
    fill(context, circle(0, 0, radius), shade);
    outline(context, circle(0, 0, radius), faint(gold.line, 0.55), 4);
    outline(context, circle(0, 0, radius - 62), faint(gold.line, 0.16), 3);
    outline(context, circle(0, 0, radius * 0.45), faint(gold.line, 0.09), 3);
    for (let i = 0; i < MARKS; i++) {
      const isLarge = i % 6 === 0;
      fill(context, diamond(radius - 31, 0, isLarge ? 17 : 8, isLarge ? 9 : 3), faint(gold.line, isLarge ? 0.4 : 0.22));
      context.rotate((2 * Math.PI) / MARKS);
    }
  },
};

/** Says how a combo goes on. */
const comboRule: Look = {
  width: 420,
  height: 110,
  captions: caption('点数递增，可连续出牌', 0, 23, { color: '#ffe9b8' }),
  draw() {},
};

/** What stands round the table of a battle. */
export const hudPictures: Families<Look> = {
  'battle/ui/table': () => table,
  'battle/ui/round_bg': () => faded(tooltip(palettes.gold, 220, 186), 0.8),
  'battle/ui/record_bg': () => panel(630, 610),
  'battle/ui/gauge_bg': () => barFill(10, 158, '#1a2440'),
  'battle/ui/gauge': () => barFill(10, 158, '#ff6a3c', '#ffc94d', '#79c5ff'),
  'battle/ui/star_bg': () => sign('round-star', 32, '#3a4668'),
  'battle/ui/pile': () => sign('card-draw', 32),
  'battle/ui/time': () => sign('hourglass', 26),
  'battle/ui/btn_record': () => sign('scroll-unfurled'),
  'battle/ui/btn_chat': () => sign('chat-bubble'),
  'battle/ui/bg_combo_{0-3}': (result) => plate(result === 1 ? palettes.crimson : palettes.blue, 220, 76),
  'battle/ui/combo_prompt_{1,2}_{0-3}': () => comboRule,
  'resruntime/battle/combo_prompt_bg': () => plate(palettes.crimson),
  'resruntime/battle/combo_icon': () => sign('crossed-swords'),
};
