/*
 * Paints the mode cards and the small pictures registered under kit/ladder, in code on a canvas. A
 * picture is a Look: a size, a draw function and sometimes captions, which are kept apart from the
 * drawing. Fixed pictures are constants built once at load, while those that vary are made by a
 * function from a colour, a palette or a position in the key. The table at the end ties both kinds
 * to their keys, and modeCard is exported for tables elsewhere.
 */
import { tab } from '../draw/controls.ts';
import type { Subject } from '../draw/figures.ts';
import { paintAccent, paintFigure } from '../draw/frames.ts';
import { clothShape, pennant } from '../draw/heraldry.ts';
import { type IconName, paintIcon } from '../draw/icon.ts';
import { caption, type Look, soft } from '../draw/look.ts';
import { chamfered, circle, faint, fill, outline, slanted, vertical } from '../draw/paint.ts';
import { gold, type Palette } from '../draw/palette.ts';
import { tile } from '../draw/scenes.ts';
import { arrow, badge, plus, sign } from '../draw/signs.ts';
import { stamp } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

export const royal: Palette = ['#9fc4ff', '#23498f', '#0a1634'];
const vacant: Palette = ['#8899c5', '#141c33', '#080c18'];
/**
 * The look of modeCard is 410 by 516, so 15 units at the right and 16 below stay free for the
 * shadow. The name's x of -7.5 is half of those 15 and centres it on the card itself.
 */
const [CARD_WIDTH, CARD_HEIGHT, CARD_FOOT] = [395, 500, 128];
const [SEAT_WIDTH, SEAT_HEIGHT] = [360, 540];

/** A mode's figure on a disc, over its name. The card leaves room for its shadow at the right and below. */
export const modeCard = (name: string, { icon, palette }: Subject): Look => ({
  width: 410,
  height: 516,
  captions: caption(name, -158, 44, { x: -7.5, color: '#ffe9b8', maxWidth: 340 }),
  draw(context) {
    const [x, y] = [CARD_WIDTH / 2, 188];
    // The shadow goes first, since the tile must cover all of it but the right and lower edges.
    fill(context, chamfered(10, 12, CARD_WIDTH - 2, CARD_HEIGHT - 2, 20), '#00000060');
    tile({ icon, palette }, CARD_WIDTH, CARD_HEIGHT, CARD_FOOT).draw(context, CARD_WIDTH, CARD_HEIGHT);
    paintAccent(context, x, y, 156, palette);
    context.setLineDash([4, 15]);
    outline(context, circle(x, y, 167), faint(palette[0], 0.45), 9);
    // The dash pattern stays on the context until changed, so it is cleared before the figure is
    // painted.
    context.setLineDash([]);
    paintFigure(context, icon, x - 130, y - 132, 260, palette);
  },
});

/** Light along a path, brightest on it. */
const lit = (width: number, height: number, path: () => Path2D, color: string, inside: string): Look => ({
  width,
  height,
  draw(context) {
    fill(context, path(), inside);
    // Wide and faint comes first, thin and solid last. The layers add up: 5 units from the path
    // the two wider strokes overlap, giving 1 - 0.86 * 0.7, about 40%.
    for (const [thick, share] of [
      [22, 0.14],
      [12, 0.3],
      [4, 1],
    ])
      outline(context, path(), faint(color, share), thick);
  },
});
const seatLight = (color: string, inside: string) =>
  lit(SEAT_WIDTH, SEAT_HEIGHT, () => clothShape(SEAT_WIDTH, SEAT_HEIGHT, 8), color, inside);

const fading = (width: number, height: number, draw: Look['draw']): Look => soft({ width, height, draw }, 2);

const note = fading(400, 42, (context, width, height) => {
  // Repeating the colour keeps the middle solid, so that the strip fades towards its two ends
  // alone.
  const across = (color: string) =>
    slanted(context, 0, 0, width, 0, faint(color, 0), color, color, color, faint(color, 0));
  context.globalAlpha = 0.85;
  context.fillStyle = across('#050a16');
  context.fillRect(0, 0, width, height);
  context.globalAlpha = 0.5;
  context.fillStyle = across(gold.line);
  for (const y of [0, height - 1]) context.fillRect(0, y, width, 1);
});

const line = fading(4, 400, (context, width, height) => {
  context.fillStyle = vertical(
    context,
    0,
    height,
    faint(gold.line, 0),
    ...Array(8).fill(gold.line),
    faint(gold.line, 0),
  );
  context.fillRect(0.5, 0, width - 1, height);
});

const invite: Look = {
  width: 170,
  height: 170,
  draw(context) {
    context.setLineDash([12, 10]);
    outline(context, circle(85, 85, 80), faint(gold.line, 0.8), 3);
    context.setLineDash([]);
    // The plus draws from the origin, so the origin moves: 35 + 100 + 35 fills the 170.
    context.translate(35, 35);
    plus(100).draw(context, 100, 100);
  },
};

const ready: Look = {
  width: 280,
  height: 68,
  captions: caption('已准备', 0, 38, { x: 24, color: '#ffffff' }),
  draw(context, width, height) {
    stamp('', ['#c8ffd8', '#22c463', '#0c6a34'], width, height).draw(context, width, height);
    paintIcon(context, 'check-mark', 46, 15, 38, '#ffffff');
  },
};

/**
 * The captions must follow the spread, or those of the badge would replace them.
 */
const alert: Look = {
  ...badge(undefined, 36, gold.line, '#e0204e'),
  captions: caption('!', 0, 26, { color: '#ffffff' }),
};

const entries: Record<string, IconName> = {
  decks: 'card-pick',
  heroes: 'spartan-helmet',
  tasks: 'scroll-unfurled',
  records: 'podium-winner',
  cards: 'card-random',
  bosses: 'daemon-skull',
  help: 'rule-book',
  rewards: 'trophy-cup',
  find: 'magnifying-glass',
  pact: 'shaking-hands',
};

/** The mode window, the ladder window and its team. */
export const ladderKitPictures: Families<Look> = below('kit/ladder', {
  // The keys join with commas into one brace pattern, and the index counts from zero in the same
  // order as the values: tasks is 2 and gets scroll-unfurled. A new entry above needs no change
  // here.
  [`{${Object.keys(entries)}}`]: (index) => badge(Object.values(entries)[index], 92),
  tab: () => tab(false, 250, 72),
  tabOn: () => tab(true, 250, 72),
  line: () => line,
  note: () => note,
  alert: () => alert,
  arrow: () => arrow(60, 44, 0),
  cardHover: () =>
    lit(CARD_WIDTH, CARD_HEIGHT, () => chamfered(4, 4, CARD_WIDTH - 8, CARD_HEIGHT - 8, 17), gold.light, '#ffffff14'),
  'seat{,On}': (isTaken) => pennant(isTaken ? royal : vacant, SEAT_WIDTH, SEAT_HEIGHT),
  seatHover: () => seatLight(gold.light, '#ffffff10'),
  seatReady: () => seatLight('#4df09a', '#00000000'),
  leader: () => sign('crown', 64, '#ffc94d'),
  invite: () => invite,
  ready: () => ready,
});
