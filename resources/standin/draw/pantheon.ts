/*
 * Paints a columned hall open to the night sky, with a round stage in the middle. Everything is
 * placed from `MIDDLE` and `FLOOR`, and each column is painted twice, mirrored by a side of -1 or
 * 1. Layers go from far to near: sky, floor, columns from the inner pair outwards, stage, falling
 * light, and last a dark rim over it all.
 */
import { type Look, soft } from './look.ts';
import { nightSky } from './nightSky.ts';
import { type Canvas, faint, fill, glow, outline, slanted, vertical } from './paint.ts';
import { gold } from './palette.ts';
import { HEIGHT, WIDTH } from './scenes.ts';

const MIDDLE = WIDTH / 2;
const FLOOR = 690;
/** From the middle outwards: where columns stand, how wide they are, and how far down they reach. */
const COLUMNS = [
  { x: 430, width: 46, foot: FLOOR + 6 },
  { x: 590, width: 66, foot: FLOOR + 34 },
  { x: 800, width: 96, foot: FLOOR + 80 },
];
/** The steps of the round stage, from the lowest up. */
const STEPS = [
  { y: 812, reach: 520 },
  { y: 788, reach: 440 },
  { y: 766, reach: 364 },
];
const FLATNESS = 0.17;
const STEP_HEIGHT = 20;

function paintColumn(context: Canvas, side: number, { x, width, foot }: (typeof COLUMNS)[number]) {
  const middle = MIDDLE + side * x;
  // The lit edge faces the middle of the hall. On the right side that is the column's left edge,
  // on the left side its right one, so the gradients there run backwards.
  const [lit, dark] = [middle - (side * width) / 2, middle + (side * width) / 2];
  context.fillStyle = slanted(context, lit, 0, dark, 0, '#5d78b8', '#22335f', '#0b142e', '#070d20');
  context.fillRect(middle - width / 2, 0, width, foot);
  for (let i = 1; i < 6; i++) {
    context.fillStyle = '#04081870';
    // The grooves end 0.3 of the width above the foot, where the blocks painted later, which rise
    // to 0.34, cover their ends.
    context.fillRect(middle - width / 2 + (i * width) / 6 - 1, 0, width / 26, foot - width * 0.3);
  }
  context.fillStyle = vertical(context, 0, foot, '#04081800', '#04081800', '#040818b0');
  context.fillRect(middle - width / 2, 0, width, foot);
  context.fillStyle = faint(gold.light, 0.5);
  context.fillRect(lit - (side > 0 ? 0 : 2), 0, 2, foot);
  for (const [grown, height, up] of [
    [0.34, 0.2, 0],
    [0.2, 0.14, 0.2],
  ]) {
    const [broad, top] = [width * (1 + grown), foot - width * (up + height)];
    context.fillStyle = slanted(
      context,
      middle - (side * broad) / 2,
      0,
      middle + (side * broad) / 2,
      0,
      '#6d86c0',
      '#0d1734',
    );
    context.fillRect(middle - broad / 2, top, broad, width * height);
    context.fillStyle = faint(gold.line, 0.75);
    context.fillRect(middle - broad / 2, top, broad, 1.5);
  }
}

const oval = (y: number, reach: number) => {
  const path = new Path2D();
  path.ellipse(MIDDLE, y, reach, reach * FLATNESS, 0, 0, 2 * Math.PI);
  return path;
};

function paintStage(context: Canvas) {
  // From the lowest step up, so that each covers the middle of the one before. Of the oval that is
  // shifted down only a rim in front stays visible, as the side of the step.
  for (const { y, reach } of STEPS) {
    fill(
      context,
      oval(y + STEP_HEIGHT, reach),
      slanted(context, MIDDLE - reach, 0, MIDDLE + reach, 0, '#050a1a', '#2c3f70', '#050a1a'),
    );
    fill(context, oval(y, reach), glow(context, MIDDLE, y, reach, [0, '#6f88c4'], [0.55, '#28396a'], [1, '#121d3f']));
    outline(context, oval(y, reach), faint(gold.line, 0.9), 2);
  }
  const { y, reach } = STEPS[2];
  context.setLineDash([3, 13]);
  outline(context, oval(y, reach * 0.9), faint(gold.light, 0.6), 9);
  context.setLineDash([]);
  outline(context, oval(y, reach * 0.78), faint(gold.light, 0.5), 1.5);
}

/** The light that falls on the stage from above. */
function paintShaft(context: Canvas) {
  // The three cones overlap and add up: at the top of the middle they let 0.9 * 0.86 * 0.84, about
  // 0.65, of the hall show through.
  for (const [top, foot, opacity] of [
    [250, 470, 0.1],
    [150, 330, 0.14],
    [70, 200, 0.16],
  ]) {
    const shaft = new Path2D(`M${MIDDLE - top} 0H${MIDDLE + top}L${MIDDLE + foot} ${STEPS[2].y}H${MIDDLE - foot}Z`);
    fill(context, shaft, vertical(context, 0, STEPS[2].y, faint('#ffe9bc', opacity), faint('#ffe9bc', opacity * 0.25)));
  }
}

/** A hall under the stars, with a stage for whoever is chosen. */
export const pantheon: Look = soft(
  {
    width: WIDTH,
    height: HEIGHT,
    draw(context) {
      nightSky.draw(context, WIDTH, HEIGHT);
      context.fillStyle = glow(context, MIDDLE, 380, 620, [0, '#86a4ff66'], [0.5, '#5a6fd033'], [1, '#5a6fd000']);
      context.fillRect(0, 0, WIDTH, HEIGHT);
      context.fillStyle = vertical(context, FLOOR, HEIGHT, '#1c2a55', '#0a1230', '#040818');
      // Hides the sky below `FLOOR`. The columns come later because they stand on this ground, the
      // outermost reaching 80 down into it.
      context.fillRect(0, FLOOR, WIDTH, HEIGHT - FLOOR);
      context.fillStyle = slanted(context, 0, 0, WIDTH, 0, faint(gold.line, 0), gold.line, faint(gold.line, 0));
      context.fillRect(0, FLOOR, WIDTH, 2);
      for (const column of COLUMNS) for (const side of [-1, 1]) paintColumn(context, side, column);
      paintStage(context);
      paintShaft(context);
      context.fillStyle = glow(context, MIDDLE, 420, 1150, [0.35, '#02040b00'], [0.7, '#02040b70'], [1, '#02040be8']);
      context.fillRect(0, 0, WIDTH, HEIGHT);
    },
  },
  1,
);
