/*
 * Makes pictures that consist mainly of lettering, each a Look with a fixed size and a draw that
 * paints when it is called. Words, seals, plates and explanations hand their text over as captions
 * and paint only what lies behind it. Digits, ranks and suits have no captions and write their
 * characters into the picture themselves. Lettering is sized from the room it gets, so longer
 * texts come out smaller instead of wider.
 */
import { textWidth } from '#engine';
import { type IconName, paintIcon } from './icon.ts';
import { caption, type Look } from './look.ts';
import { chamfered, diamond, faint, fill, glow, outline, slanted, vertical, write } from './paint.ts';
import { gold, type Palette, palettes, suits } from './palette.ts';

/** A word between golden wings, on a breath of dark that lifts it from any ground. */
export function word(text: string, width = 420, height = 110, palette: Palette = palettes.gold): Look {
  // Height sets the limit for short words, width for long ones: at 420 by 110, two characters get
  // 48.4, eight get 302.4 / 8 = 37.8. The least length of 2 also keeps an empty text from dividing
  // by zero.
  const size = Math.min(height * 0.44, (width * 0.72) / Math.max(2, text.length));
  return {
    width,
    height,
    captions: caption(text, 0, size, {
      color: palette === palettes.gold ? '#ffe9b8' : palette[0],
      maxWidth: width * 0.74,
    }),
    draw(context) {
      const [light, body] = palette;
      const middle = height / 2;
      context.save();
      // The glow is a circle as wide as the picture, painted into a square and squeezed to an
      // ellipse that just fills the height. The restore has to come before the wings, or they
      // would be squeezed too.
      context.scale(1, height / width);
      context.fillStyle = glow(
        context,
        width / 2,
        width / 2,
        width / 2,
        [0, '#050a16d8'],
        [0.55, '#050a1690'],
        [1, '#050a1600'],
      );
      context.fillRect(0, 0, width, width);
      context.restore();
      // Half the text, with each character counted as wide as it is high, and a small gap. Two
      // characters of 48.4 give about 63. The limit of 40% of the width leaves the wings at least
      // a tenth of it on either side.
      const reach = Math.min((text.length * size) / 2 + size * 0.3, width * 0.4);
      for (const side of [-1, 1]) {
        const start = width / 2 + side * reach;
        const end = width / 2 + (side * width) / 2;
        const colors = slanted(context, start, 0, end, 0, light, body, faint(body, 0));
        // One long feather in the middle and a shorter one above and below it.
        for (const [lift, share] of [
          [0, 1],
          [-0.13, 0.72],
          [0.13, 0.72],
        ]) {
          const feather = new Path2D();
          const y = middle + lift * height;
          // The outer feathers begin further from the word, by about 10 at a height of 110. The
          // sign of side, like that of end - start, turns the same outline into the left wing.
          feather.moveTo(start + side * Math.abs(lift) * height * 0.7, y);
          feather.lineTo(start + (end - start) * 0.25, y - height * 0.035);
          feather.lineTo(start + (end - start) * share, y);
          feather.lineTo(start + (end - start) * 0.25, y + height * 0.035);
          fill(context, feather, colors);
        }
        fill(context, diamond(start, middle, height * 0.07), '#ffe6ae');
      }
    },
  };
}

/** The word of a seal in its slanting double frame. */
export const stamp = (text: string, palette: Palette = palettes.gold, width = 120, height = 44): Look => ({
  width,
  height,
  captions: caption(text, 0, Math.min(height * 0.52, (width - 26) / text.length), { color: palette[0] }),
  draw(context) {
    const [light, body, dark] = palette;
    const slant = height / 5;
    // The left end of the upper edge is moved right by the slant, and so is the lower right corner
    // moved left, which makes the frame lean. At 120 by 44 the slant is 8.8, and box(1.5) runs
    // from 10.3 to 118.2 above and from 1.8 to 109.7 below.
    const box = (inset: number) => {
      const path = new Path2D();
      path.moveTo(slant + inset, inset);
      path.lineTo(width - inset * 1.2, inset);
      path.lineTo(width - slant - inset, height - inset);
      path.lineTo(inset * 1.2, height - inset);
      path.closePath();
      return path;
    };
    fill(context, box(1.5), slanted(context, 0, 0, width, 0, faint(dark, 0.92), faint(body, 0.92), faint(dark, 0.92)));
    outline(context, box(1.5), light, 2);
    outline(context, box(5.5), faint(light, 0.5));
  },
});

/** A small plate with its word. */
export const tag = (text: string, palette: Palette, width: number, height: number): Look => ({
  width,
  height,
  captions: caption(text, 0, Math.min(height * 0.62, (width - 12) / text.length), {
    color: '#fff8e4',
  }),
  draw(context) {
    const [light, body, dark] = palette;
    // The inset of 1 leaves room for the outer half of the line, which would otherwise be cut off
    // at the picture's border.
    const box = chamfered(1, 1, width - 2, height - 2, height / 5);
    fill(context, box, vertical(context, 0, height, body, dark));
    outline(context, box, light, 1.4);
  },
});

/** Round dark suits and ranks, which lie on dark cards and lines. */
const PAPER = '#f7ecd2';

/** One character of a number, its ink no wider than told: neighbours overlap in their boxes. */
export const digit = (
  character: string,
  color: string,
  width: number,
  height: number,
  room: number,
  edge?: string,
): Look => ({
  width,
  height,
  draw(context) {
    const border = Math.max(1, room / (edge ? 10 : 16));
    // Measured by a zero whatever the character is, so that all digits given the same room and
    // height get the same size. The border is taken off on both sides: a room of 32 without an
    // edge has a border of 2 and leaves 28 for the ink.
    const size = Math.min(height * 0.98, (room - 2 * border) / textWidth('0', 1));
    write(context, character, width / 2, height / 2, size, color, border, edge);
  },
});

/** The rank of a card: 1, 11, 12 and 13 have letters, 0 is none. */
export const rank = (number: number, color: string, width = 30, height = 26): Look => ({
  width,
  height,
  draw(context) {
    // The number is the place in this list, so only 0 to 13 have a text.
    const text = ['', 'A', '2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K'][number];
    if (text === '10') context.scale(0.86, 1);
    // The only rank of two characters is narrowed, and its middle is divided by the same factor to
    // stay in place: 15 / 0.86 is 17.44, which the scale brings back to 15.
    const middle = text === '10' ? width / 2 / 0.86 : width / 2;
    write(context, text, middle, height / 2, height * 0.9, color, height / 14, PAPER);
  },
});

/** The sign of a suit. */
export const suit = (number: number, size: number): Look => ({
  width: size,
  height: size,
  draw: (context) =>
    write(context, suits[number].sign, size / 2, size / 2, size * 0.86, suits[number].color, size / 14, PAPER),
});

/** Lines of explanation, each beside its figure. */
export const rules = (title: string, lines: readonly (readonly [icon: IconName, text: string])[]): Look => ({
  width: 960,
  height: 540,
  captions: [
    ...caption(title, 200, 36, { color: '#ffe9b8' }),
    ...lines.flatMap(([, text], i) =>
      caption(text, 80 - i * 130, 26, { x: textWidth(text, 26) / 2 - 300, outlineWidth: 0 }),
    ),
  ],
  draw(context, width) {
    const box = chamfered(3, 3, 954, 534, 20);
    fill(context, box, vertical(context, 0, 540, '#17305f', '#0a1530'));
    outline(context, box, vertical(context, 0, 540, gold.light, gold.deep), 3);
    outline(context, chamfered(11, 11, 938, 518, 16), faint(gold.line, 0.25));
    lines.forEach(([icon], i) => {
      // Captions count upwards from the middle, plates downwards from the top: the first caption
      // at 80 lies at 270 - 80 = 190. Both steps of 130 must change together. A third plate ends
      // at 504, a fourth would leave the picture.
      const y = 190 + i * 130;
      fill(context, chamfered(40, y - 54, width - 80, 108, 12), '#050a1680');
      outline(context, chamfered(40, y - 54, width - 80, 108, 12), faint(gold.line, 0.3));
      paintIcon(context, icon, 68, y - 40, 80, gold.light, gold.line, gold.deep);
    });
  },
});
