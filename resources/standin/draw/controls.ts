/*
 * Makes the plain parts of windows: panels, strips, tooltips, buttons, tabs, bars and shades. A
 * function takes sizes and colours and returns a Look, whose draw paints on the canvas only when
 * it is called. Where a slice is given, it marks the border that keeps its shape when the picture
 * is stretched, so corners and ornaments have to fit inside it. Larger shapes are filled first and
 * lines go on top.
 */
import type { Look } from './look.ts';
import { type Canvas, chamfered, diamond, faint, fill, outline, vertical } from './paint.ts';
import { gold, type Palette, palettes } from './palette.ts';

/** Windows and notes: dark field, golden line, ornaments in the corners. */
export const panel = (width = 900, height = 560, edge: Palette = palettes.gold): Look => ({
  width,
  height,
  slice: 40,
  // The ornaments reach about 36 from the corners, within the slice of 40. Longer brackets would
  // need a larger slice.
  draw(context) {
    const [light, body] = edge;
    const line = vertical(context, 0, height, light, body);
    // The inset of 6 leaves room for the widest shadow stroke, which reaches 5.5 beyond the box.
    // The three strokes overlap, so the shadow is darkest close to the edge, and the fill then
    // covers their inner halves.
    const box = chamfered(6, 6, width - 12, height - 12, 16);
    // A soft shadow would take ten times as long.
    for (const width of [11, 7, 4]) outline(context, box, '#00000038', width);
    fill(context, box, vertical(context, 0, height, '#17305f', '#0c1933', '#081226'));
    outline(context, box, line, 2);
    outline(context, chamfered(12, 12, width - 24, height - 24, 13), faint(light, 0.2));
    for (const x of [0, 1])
      for (const y of [0, 1]) paintOrnament(context, x * width, y * height, 1 - 2 * x, 1 - 2 * y, line);
  },
});

/**
 * The origin moves to a corner, and dx and dy point from there into the panel: the upper right
 * corner gets -1 and 1. The gradient moves with the origin, so the lower brackets also show its
 * light end, unlike the line around the box.
 */
function paintOrnament(context: Canvas, x: number, y: number, dx: number, dy: number, color: string | CanvasGradient) {
  context.save();
  context.translate(x, y);
  const bracket = new Path2D();
  bracket.moveTo(2.5 * dx, 34 * dy);
  bracket.lineTo(2.5 * dx, 14 * dy);
  bracket.lineTo(14 * dx, 2.5 * dy);
  bracket.lineTo(34 * dx, 2.5 * dy);
  outline(context, bracket, color, 3);
  fill(context, diamond(12.5 * dx, 12.5 * dy, 4.5), '#ffe6ae');
  context.restore();
}

/** A strip for a line of text or a row of a list. */
export const plate = (palette: Palette = palettes.plain, width = 300, height = 60): Look => {
  // Low strips get smaller corners: 12 at a height of 60, but 7.5 at 30. The slice shrinks
  // likewise, from 18 to 14, so that the upper and lower border never meet.
  const corner = Math.min(12, height / 4);
  return {
    width,
    height,
    slice: Math.min(18, Math.floor(height / 2) - 1),
    // Strips up to 40 high have a thinner edge and no second line inside, as there is little room
    // beside the text.
    draw(context) {
      const [light, body, dark] = palette;
      const box = chamfered(1.5, 1.5, width - 3, height - 3, corner);
      fill(context, box, vertical(context, 0, height, faint(body, 0.94), faint(dark, 0.94)));
      outline(context, box, vertical(context, 0, height, light, faint(light, 0.55)), height > 40 ? 1.6 : 1.2);
      if (height > 40) outline(context, chamfered(5.5, 5.5, width - 11, height - 11, corner - 2), faint(light, 0.16));
    },
  };
};

/** The dark field of explanations, with an edge in its subject's colour. */
export const tooltip = ([light, body]: Palette, width = 420, height = 300): Look => ({
  width,
  height,
  slice: 20,
  // The nearly opaque base keeps text readable over any background. The subject's colour is a
  // separate thin layer, strongest at the top.
  draw(context) {
    const box = chamfered(1.5, 1.5, width - 3, height - 3, 14);
    fill(context, box, '#0a1428f7');
    fill(context, box, vertical(context, 0, height, faint(body, 0.3), faint(body, 0.05)));
    outline(context, box, vertical(context, 0, height, light, body), 2);
  },
});

/**
 * Fills run from top to bottom. The keys also form ButtonColor, so a new entry here is at once
 * accepted by button and buttonText.
 */
const buttons = {
  gold: { fills: ['#fff1c9', '#e9bd69', '#b87a2e'], edge: '#fff6dc', text: '#3b2208' },
  blue: { fills: ['#4a72bc', '#26478a', '#152b58'], edge: '#e0bf84', text: '#f6e8c4' },
  red: { fills: ['#d8625c', '#a12d33', '#5c1420'], edge: '#ffd0a8', text: '#fff0dc' },
  bronze: { fills: ['#c99a55', '#8f6127', '#5a3813'], edge: '#f3d89c', text: '#fff3d6' },
  deep: { fills: ['#2c4a86', '#142a58', '#0a1733'], edge: '#a9bfe8', text: '#dfe7fa' },
  grey: { fills: ['#66718c', '#444e69', '#2c3449'], edge: '#9aa4bb', text: '#c2cadb' },
};
type ButtonColor = keyof typeof buttons;

/** A button without its word. */
export const button = (color: ButtonColor, width = 202, height = 66): Look => ({
  width,
  height,
  // Just the corners: what is cut off of the diamonds would be stretched out of shape.
  slice: Math.min(16, Math.floor(height / 2) - 1),
  draw(context) {
    const { fills, edge } = buttons[color];
    const corner = Math.min(12, height / 5);
    // The shadow ends 4 below the button's face, which stops 5 short of the lower edge to make
    // room for it.
    fill(context, chamfered(2, 5, width - 4, height - 6, corner), '#00000073');
    const box = chamfered(2, 2, width - 4, height - 7, corner);
    fill(context, box, vertical(context, 2, height - 5, ...fills));
    // The gloss ends at the middle of the face: at a height of 66 it goes from 5 to 31.5. The
    // diamonds are centred on the same line, and at 3 to 15 from the sides they stay within the
    // slice of 16.
    fill(context, chamfered(6, 5, width - 12, (height - 7) / 2 - 3, corner * 0.6), '#ffffff24');
    outline(context, box, vertical(context, 0, height, edge, gold.deep), 2);
    for (const x of [9, width - 9]) {
      fill(context, diamond(x, height / 2 - 1.5, 6, 5.5), edge);
      outline(context, diamond(x, height / 2 - 1.5, 6, 5.5), faint(gold.dark, 0.8));
    }
  },
});
/** The colour of a word on such a button. */
export const buttonText = (color: ButtonColor) => buttons[color].text;

/** A tab pointing to what it opens. */
export const tab = (isChosen: boolean, width = 206, height = 66): Look => ({
  width,
  height,
  // The path starts at -2, outside the picture, so the edge line is not seen on the left and the
  // tab seems to come out of the window's side. The tip takes up a quarter of the height.
  draw(context) {
    const tip = height / 4;
    const path = new Path2D();
    path.moveTo(-2, 1.5);
    path.lineTo(width - tip, 1.5);
    path.lineTo(width - 2, height / 2);
    path.lineTo(width - tip, height - 1.5);
    path.lineTo(-2, height - 1.5);
    path.closePath();
    fill(
      context,
      path,
      vertical(context, 0, height, ...(isChosen ? ['#3f69b4', '#223f78'] : ['#0f1f40d0', '#0a1530d0'])),
    );
    outline(context, path, isChosen ? gold.line : faint(gold.line, 0.35), isChosen ? 2 : 1.2);
    if (isChosen) fill(context, diamond(14, height / 2, 8, 10), '#ffe6ae');
  },
});

/** Fills a bar from its left end. */
export const barFill = (width: number, height: number, ...colors: string[]): Look => ({
  width,
  height,
  slice: Math.floor(height / 2) - 1,
  // The radius of half the height makes round ends. At a height of 20 that is 10, with a slice of
  // 9, so the two slices leave 2 between them.
  draw(context) {
    const path = new Path2D();
    path.roundRect(0, 0, width, height, height / 2);
    fill(context, path, vertical(context, 0, height, ...colors));
  },
});

/** Black over what it covers; `share` says how far it reaches down. */
export const shade = (width: number, height: number, share = 1): Look => ({
  width,
  height,
  // Measured from the top: a share of 0.25 darkens the upper 50 of 200, and 0 paints nothing.
  draw(context) {
    context.fillStyle = '#00000099';
    context.fillRect(0, 0, width, height * share);
  },
});
