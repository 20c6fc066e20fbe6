// What tells at a full table who is who.
import { type IconName, paintIcon } from '../draw/icon.ts';
import { caption, type Look } from '../draw/look.ts';
import { chamfered, circle, faint, fill, outline, slanted, vertical } from '../draw/paint.ts';
import { gold, type Palette, palettes } from '../draw/palette.ts';

const { grey, blue, crimson, purple, orange, green } = palettes;

/**
 * The keys leave a gap: nothing stands between 4 and 100, so a lookup there yields undefined. Each
 * pair has the order of sideMark's parameters. A lone character such as '?' gets size 28 there, a
 * word of two characters size 19, so that both fit the coin.
 */
export const figureMarks: { readonly [figure: number]: [text: string, palette: Palette] } = {
  0: ['?', grey],
  1: ['神王', orange],
  2: ['神卫', blue],
  3: ['魔王', crimson],
  4: ['魔卫', purple],
  100: ['遗忘', green],
};

/** A coin with the word for a side or a figure. */
export const sideMark = (text: string, [light, body, dark]: Palette): Look => ({
  width: 48,
  height: 48,
  captions: caption(text, 0, text.length > 1 ? 19 : 28, { color: '#ffffff' }),
  // The rim covers the edge of the face, so it comes second. Its line of 2.2 around a radius of
  // 22.5 reaches 23.6, just within the 24 from centre to edge.
  draw(context) {
    fill(context, circle(24, 24, 22.5), vertical(context, 0, 48, body, body, dark));
    outline(context, circle(24, 24, 22.5), vertical(context, 0, 48, gold.light, light, gold.deep), 2.2);
  },
});

/** Lies behind a hero's name. */
export const sideBand = (color: string): Look => ({
  width: 180,
  height: 30,
  draw(context) {
    const colors = [0.1, 0.85, 0.85, 0.85, 0.1].map((share) => faint(color, share));
    fill(context, chamfered(0, 0, 180, 30, 6), slanted(context, 0, 0, 180, 0, ...colors));
  },
});

/** Why a player doesn't play himself. */
export const absence = (icon: IconName, text: string): Look => ({
  width: 48,
  height: 48,
  captions: caption(text, -13, 16),
  // The icon spans 3 to 29 from the top. The caption's -13 counts downwards from the middle, which
  // puts it around 37, below the icon.
  draw(context) {
    fill(context, chamfered(1, 1, 46, 46, 7), '#0c1630f0');
    outline(context, chamfered(1, 1, 46, 46, 7), grey[0], 1.3);
    paintIcon(context, icon, 11, 3, 26, '#ffffff', grey[0], grey[0]);
  },
});

export const endless: Look = {
  width: 46,
  height: 46,
  draw(context) {
    const loop = new Path2D('M23 23C15 10 3 14 3 23S15 36 23 23S43 14 43 23S31 36 23 23Z');
    // The wide dark stroke must come first: the white one covers its middle and leaves 1.75 of
    // dark on either side.
    outline(context, loop, '#3a0610', 8);
    outline(context, loop, '#ffffff', 4.5);
  },
};

export const bossBorder: Look = {
  width: 200,
  height: 275,
  draw(context) {
    // The path lies 5 inside the picture, so a line of 10 reaches exactly to its edge. The second
    // stroke on the same path leaves 2.5 of dark crimson on both sides.
    outline(context, chamfered(5, 5, 190, 265, 14), crimson[2], 10);
    outline(context, chamfered(5, 5, 190, 265, 14), '#e0304e', 5);
    outline(context, chamfered(1, 1, 198, 273, 16), '#ffd76a', 1.5);
  },
};
