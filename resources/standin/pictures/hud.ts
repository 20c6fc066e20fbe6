/*
 * Draws the table of a battle and the things that stand round it. The round table and the ground
 * of a duel are painted here as circles under a flattened scale; the rest comes from shared makers
 * of panels, bars, plates and signs. The gauge and its ground have the same size, so one can cover
 * the other, and all the combo prompts share a single picture.
 */
import { barFill, panel, plate, tooltip } from '../draw/controls.ts';
import { paintFigure } from '../draw/frames.ts';
import { caption, type Look } from '../draw/look.ts';
import { circle, diamond, faint, fill, glow, outline, rays } from '../draw/paint.ts';
import { gold, palettes } from '../draw/palette.ts';
import { sign } from '../draw/signs.ts';
import type { Families } from '../families.ts';
import { faded } from './special.ts';

/**
 * Keep this a multiple of 6: each sixth mark is large, which gives 12 large ones, 30 degrees
 * apart.
 */
const MARKS = 72;
/**
 * The place is counted from the middle of the picture, for the sword on the left; the other is its
 * mirror image.
 */
const SWORD = { x: -300, size: 150, turn: Math.PI / 4 };

/** The round table between the heroes, seen from a seat. */
const table: Look = {
  width: 1240,
  height: 420,
  draw(context, width, height) {
    const radius = width / 2 - 8;
    context.translate(width / 2, height / 2);
    // From here on circles become ellipses: the radius of 612 stays as it is across but shrinks to
    // about 207 downwards, within the half height of 210. Lines and marks are flattened with them.
    context.scale(1, height / width);
    const shade = glow(context, 0, 0, radius, [0, '#2a142480'], [0.7, '#0e0712a8'], [1, '#08040cc8']);
    fill(context, circle(0, 0, radius), shade);
    outline(context, circle(0, 0, radius), faint(gold.line, 0.55), 4);
    outline(context, circle(0, 0, radius - 62), faint(gold.line, 0.16), 3);
    outline(context, circle(0, 0, radius * 0.45), faint(gold.line, 0.09), 3);
    for (let i = 0; i < MARKS; i++) {
      const isLarge = i % 6 === 0;
      // The marks sit at radius - 31, halfway between the outer line and the one at radius - 62.
      fill(context, diamond(radius - 31, 0, isLarge ? 17 : 8, isLarge ? 9 : 3), faint(gold.line, isLarge ? 0.4 : 0.22));
      // Turning after the flattening moves the marks along the ellipse. Turning before it would
      // tilt the whole table.
      context.rotate((2 * Math.PI) / MARKS);
    }
  },
};

/** Under the cards of a duel: light on the table, and two swords that point at them. */
const duelGround: Look = {
  width: 900,
  height: 380,
  draw(context, width, height) {
    context.translate(width / 2, height / 2);
    // The flattening is only for the light and its rays; the restore below brings back even
    // scales, or the swords would be squashed too.
    context.save();
    context.scale(1, height / width);
    const radius = width / 2;
    const light = glow(context, 0, 0, radius, [0, '#ffe6aed0'], [0.5, '#ff9a4a58'], [1, '#ff6a3c00']);
    fill(context, circle(0, 0, radius), light);
    fill(context, rays(0, 0, radius, 24), glow(context, 0, 0, radius, [0, '#ffe6ae90'], [1, '#ffe6ae00']));
    context.restore();
    for (const side of [-1, 1]) {
      context.save();
      // Mirroring comes before the move and the turn, so a side of -1 reflects both: the sword
      // lands at 300 instead of -300 and leans the other way.
      context.scale(side, 1);
      context.translate(SWORD.x, 0);
      context.rotate(SWORD.turn);
      // Starting at minus half the size puts the figure's middle on the origin, so it turns about
      // itself.
      paintFigure(context, 'broadsword', -SWORD.size / 2, -SWORD.size / 2, SWORD.size, palettes.gold);
      context.restore();
    }
  },
};

/** Says how a combo goes on. */
const comboRule: Look = {
  width: 420,
  height: 110,
  captions: caption('点数递增，可连续出牌', 0, 23, { color: '#ffe9b8' }),
  // Nothing is painted, as the caption is the whole picture.
  draw() {},
};

/** What stands round the table of a battle. */
export const hudPictures: Families<Look> = {
  'battle/ui/table': () => table,
  'battle/ui/duel_ground': () => duelGround,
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
