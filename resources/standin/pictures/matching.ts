// The ready window and the versus screen.
import { medal } from '../draw/figures.ts';
import { paintIcon } from '../draw/icon.ts';
import { caption, type Look, soft } from '../draw/look.ts';
import { chamfered, circle, diamond, faint, fill, glow, outline, rays, slanted, vertical } from '../draw/paint.ts';
import { gold, ink, type Palette, palettes } from '../draw/palette.ts';
import { word } from '../draw/words.ts';
import type { Families } from '../families.ts';

/**
 * The dial and the countdown share this size, the centre at 280 and the groove's radius, so that
 * one lies exactly on the other. Change them for both together.
 */
const DIAL = 560;
const MIDDLE = DIAL / 2;
/** Where the time runs. */
const GROOVE = 268;

/** For grounds as large as the screen, which would take several frames to paint in full. */
const coarse = (look: Look) => soft(look, 0.5);

/** Across the screen, behind the dial. */
const band: Look = soft({
  width: 900,
  height: 560,
  draw(context, width, height) {
    // Colour is strongest in the middle and falls to a quarter at both ends: 0.7 becomes 0.175
    // there. The nearly opaque ground painted first keeps the ends dark instead of see-through.
    const fading = (color: string, alpha: number) =>
      slanted(context, 0, 0, width, 0, faint(color, alpha / 4), faint(color, alpha), faint(color, alpha / 4));
    context.fillStyle = '#040918e6';
    context.fillRect(0, 0, width, height);
    context.fillStyle = fading('#1b3d80', 0.7);
    context.fillRect(0, 0, width, height);
    context.fillStyle = fading(gold.line, 0.95);
    for (const y of [0, height - 4]) context.fillRect(0, y, width, 4);
  },
});

/** A dark face with sixty marks, in the groove of the countdown. */
const dial: Look = {
  width: DIAL,
  height: DIAL,
  draw(context) {
    const ringAt = (radius: number) => circle(MIDDLE, MIDDLE, radius);
    fill(context, ringAt(279), glow(context, MIDDLE, MIDDLE, 279, [0, '#16305f'], [0.7, '#0a1633'], [1, '#040918']));
    // The groove covers radii 259 to 277. The two metal rims at 258 and 278 are 2.5 thick, so they
    // overlap its edges by a quarter unit and must be painted after it to leave no gap.
    outline(context, ringAt(GROOVE), '#02050d', 18);
    for (const radius of [278, 258])
      outline(context, ringAt(radius), vertical(context, 0, DIAL, gold.light, gold.deep, gold.line), 2.5);
    // With the origin in the centre, rotating the context turns the marks round the dial, and each
    // can be drawn as if it stood at the top.
    context.translate(MIDDLE, MIDDLE);
    // Sixty steps of 6 degrees make one full turn. Where i divides by 5 a diamond is drawn, which
    // gives 12 diamonds and 48 thin bars, with the first diamond at the top, where the countdown's
    // colours start too.
    for (let i = 0; i < 60; i++) {
      if (i % 5) fill(context, new Path2D('M-1 -252h2v9h-2z'), faint(gold.line, 0.45));
      else fill(context, diamond(0, -244, 4.5, 10), gold.line);
      context.rotate(Math.PI / 30);
    }
  },
};

/** Glowing metal: what is left at the end is red. */
const countdown: Look = {
  width: DIAL,
  height: DIAL,
  draw(context) {
    // A conic gradient starts at the right by default; a quarter turn back puts its start at the
    // top, from where it runs clockwise.
    const heat = context.createConicGradient(-Math.PI / 2, MIDDLE, MIDDLE);
    // Four colours spread over 0 to 1 need a divisor of 3. With a fifth colour it has to become 4,
    // because addColorStop throws for an offset above 1.
    for (const [i, color] of ['#ffe9a8', '#ffc046', '#ff8a2e', '#ff3b3b'].entries()) heat.addColorStop(i / 3, color);
    // At 17 wide the metal leaves half a unit of the 18 wide groove dark on both sides. The pale
    // line after it sits slightly outward, as a highlight.
    outline(context, circle(MIDDLE, MIDDLE, GROOVE), heat, 17);
    outline(context, circle(MIDDLE, MIDDLE, GROOVE + 2), '#ffffff70', 4);
  },
};

/** The band once a match is found: red, with arrows towards the dial, which it leaves free. */
const heat: Look = coarse({
  width: 2200,
  height: 334,
  draw(context, width, height) {
    const [x, y] = [width / 2, height / 2];
    // The rectangle and the circle in one path, clipped with the even-odd rule, leave a hole of
    // radius 279 for the dial. Its radius exceeds the half height of 167, so the hole cuts the
    // band into a left and a right part. The clip stays on for the arrows as well.
    const round = new Path2D(`M0 0H${width}V${height}H0Z`);
    round.addPath(circle(x, y, MIDDLE - 1));
    context.clip(round, 'evenodd');
    // The gradient's radius is 1100, so its first stop lies at 275, just within the hole: the band
    // is dark beside the dial and brightest at 363.
    fill(
      context,
      round,
      glow(context, x, y, x, [0.25, '#2a0810'], [0.33, '#b03a28'], [0.55, '#6a1420'], [1, '#1c060e']),
    );
    // The side mirrors the arrows. A tip starts 330 units from the centre and its arms open
    // outwards; the next stands 92 further away. Opacity falls from 0.42 to 0.29, 0.15 and so on
    // down to 0.05 for the fifth.
    for (const side of [-1, 1])
      for (let i = 0; i < 5; i++) {
        const arrow = new Path2D(
          `M${x + side * (330 + 92 * i)} ${y}l${side * 84} -110h${side * 40}l${side * -84} 110l${side * 84} 110h${side * -40}Z`,
        );
        fill(context, arrow, faint('#ffc046', 0.42 / (1 + i * i * 0.45)));
      }
  },
});

/** Under the buttons, where the ladder window has words of its own. */
const foot: Look = soft({
  width: 64,
  height: 128,
  draw(context, width, height) {
    // The repeated colour keeps the fade short: it is over near the top, and the rest is solid
    // behind the words.
    context.fillStyle = vertical(
      context,
      0,
      height,
      '#02040a00',
      '#02040a',
      '#02040a',
      '#02040a',
      '#02040a',
      '#02040a',
    );
    context.fillRect(0, 0, width, height);
  },
});

const alarm: Look = soft({
  width: 300,
  height: 300,
  draw(context) {
    const red = (opacity: number) => faint('#ff2d3c', opacity);
    // The glow is a ring: clear up to radius 45, strongest at 90 and clear again at 150. As the
    // last stop is transparent, the corners of the square stay empty.
    context.fillStyle = glow(context, 150, 150, 150, [0.3, red(0)], [0.6, red(0.6)], [0.74, red(0.22)], [1, red(0)]);
    context.fillRect(0, 0, 300, 300);
  },
});

/** A versus card, lit from the side of the head. */
const card = ([light, body, dark]: Palette): Look => ({
  width: 520,
  height: 130,
  draw(context, width, height) {
    const box = chamfered(2, 2, width - 4, height - 4, 18);
    fill(context, box, slanted(context, 0, 0, width, 0, body, dark, '#081226', '#0c1a38'));
    // The rays reach 260 units from a centre in a box about 126 high, so they are clipped to it.
    // The clip is undone before the outline, which would otherwise lose its outer half.
    context.save();
    context.clip(box);
    fill(context, rays(66, 65, 260, 20), glow(context, 66, 65, 220, [0, faint(light, 0.3)], [1, faint(light, 0)]));
    context.restore();
    outline(context, box, vertical(context, 0, height, light, faint(light, 0.6)), 2.4);
    outline(context, chamfered(7, 7, width - 14, height - 14, 15), faint(light, 0.2));
    context.fillStyle = slanted(context, 120, 0, 420, 0, faint(light, 0), faint(light, 0.45), faint(light, 0));
    context.fillRect(120, height / 2, 300, 1);
  },
});

/**
 * The left half of the screen, whose slanting edge passes through (1100, 650); mirrored, the right one. Its warrior
 * looks at the other side.
 */
const side = ([light, body, dark]: Palette, lean: number): Look =>
  coarse({
    width: 1300,
    height: 1240,
    draw(context, _, height) {
      // The seam is given by its ends at the top and the bottom. A lean of 0.2 puts them at x 1230
      // and 982, one of -0.2 at 970 and 1218. Mirrored about 1100 the second pair equals the
      // first, which is why the two sides take opposite leans to meet in one line.
      const half = new Path2D(`M0 0H${1100 + lean * 650}L${1100 - lean * 590} ${height}H0Z`);
      context.clip(half);
      fill(context, half, glow(context, 1100, 650, 1100, [0, body], [0.55, dark], [1, '#040714']));
      fill(
        context,
        rays(1100, 650, 1400, 36),
        glow(context, 1100, 650, 1000, [0, faint(light, 0.2)], [1, faint(light, 0)]),
      );
      paintIcon(context, 'spartan-helmet', 300, 270, 720, faint(light, 0.34), faint(body, 0.3), faint(body, 0.1));
      // The clip hides the outer half of both strokes, so 18 and 2.5 units of them show along the
      // seam.
      outline(context, half, faint(light, 0.18), 36);
      outline(context, half, gold.light, 5);
    },
  });

const versus: Look = {
  width: 300,
  height: 300,
  // It arrives four times as large.
  sharpest: 1.6,
  captions: caption('VS', 2, 92, { color: '#fff4d8', outline: '#5c1420', outlineWidth: 5 }),
  draw(context) {
    paintIcon(context, 'crossed-swords', 4, 8, 296, ink, ink);
    paintIcon(context, 'crossed-swords', 2, 2, 296, '#ffffff', gold.line, gold.deep);
    // The diamonds go from large to small, and what a smaller one leaves uncovered is the rim: a
    // dark one of about 6 units, then a metal one of 9.
    fill(context, diamond(150, 152, 116), '#000000a0');
    fill(context, diamond(150, 150, 110), vertical(context, 40, 260, gold.light, gold.deep, gold.line));
    fill(context, diamond(150, 150, 101), glow(context, 150, 150, 100, [0, '#d8502c'], [1, '#4a0e18']));
    outline(context, diamond(150, 150, 92), faint(gold.light, 0.4), 1.2);
  },
};

/** The lean of the seam between the sides. */
export const SEAM_LEAN = 0.2;

/**
 * The keys are full paths here because they belong to two different folders, so no common prefix
 * is put before them.
 */
export const matchingPictures: Families<Look> = {
  'popup/match/matchready_bg': () => band,
  'popup/match/matchready_bg2': () => dial,
  'popup/match/matchstart_bg_{1,2}': (n) => card(n === 1 ? palettes.gold : ['#b8c6e6', '#2c4a86', '#12244a']),
  'popup/match/bg_tishiyu_03': () => word('已准备', 420, 110, palettes.green),
  'kit/countdown': () => countdown,
  'kit/match/found': () => word('匹配成功'),
  'kit/match/heat': () => heat,
  'kit/match/foot': () => foot,
  'kit/match/masks': () => medal({ icon: 'duality-mask', palette: palettes.purple }, 260),
  'kit/match/alarm': () => alarm,
  'kit/match/versus': () => versus,
  'kit/match/side_own': () => side(palettes.blue, SEAM_LEAN),
  'kit/match/side_enemy': () => side(palettes.crimson, -SEAM_LEAN),
};
