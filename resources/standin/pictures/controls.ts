/*
 * Draws a battle's question bar, its timer and the marks round its spells. Three makers turn sizes
 * and colours into a Look, and the table of paths calls them with fixed numbers; painting itself
 * waits until draw gets a context.
 */
import { barFill } from '../draw/controls.ts';
import { caption, type Look } from '../draw/look.ts';
import { chamfered, faint, fill, outline, vertical } from '../draw/paint.ts';
import { gold } from '../draw/palette.ts';
import type { Families } from '../families.ts';
import { band } from './special.ts';

/** A strip that is pointed at both ends. */
const prompt = (width: number, height: number): Look => ({
  width,
  height,
  slice: height / 2 - 1,
  draw(context) {
    const strip = new Path2D();
    // The slants end 19 from each side, inside the slice of 23 that a height of 48 gives, so the
    // points lie wholly in the end pieces.
    strip.moveTo(1.5, height / 2);
    strip.lineTo(19, 1.5);
    strip.lineTo(width - 19, 1.5);
    strip.lineTo(width - 1.5, height / 2);
    strip.lineTo(width - 19, height - 1.5);
    strip.lineTo(19, height - 1.5);
    strip.closePath();
    fill(context, strip, vertical(context, 0, height, '#0f1f40f2', '#060c1cf2'));
    outline(context, strip, faint(gold.line, 0.8), 1.6);
  },
});

const disc = (size: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const circle = new Path2D();
    // Stopping 2 short of the box leaves room for the outline, which reaches 1 beyond this radius.
    circle.arc(size / 2, size / 2, size / 2 - 2, 0, 2 * Math.PI);
    fill(context, circle, vertical(context, 0, size, '#1b3566', '#081226'));
    outline(context, circle, gold.line, 2);
  },
});

const glow = (color: string, line: number, width = 148, height = 64): Look => ({
  width,
  height,
  draw(context) {
    const edge = chamfered(8, 8, width - 16, height - 16, 12);
    // These strokes overlap into a light that grows towards the edge. The widest, 13, reaches 6.5
    // outwards and so fits the margin of 8.
    for (const spread of [13, 9, 6]) outline(context, edge, faint(color, 0.16), spread);
    outline(context, edge, color, line);
  },
});

/** The question, its time and the spells of a battle. */
export const controlPictures: Families<Look> = {
  'kit/battle/prompt': () => prompt(560, 48),
  'kit/battle/timeTrack': () => barFill(558, 16, '#04070fe6', '#141c33e6'),
  'kit/battle/timeMarker': () => disc(38),
  'kit/battle/spellUsable': () => glow('#ffe6ae', 2),
  'kit/battle/spellSelected': () => glow('#31f797', 4),
  'kit/battle/trusteeship': () => ({
    ...band(1100, 130),
    captions: [...caption('托管中', 20, 44), ...caption('点击此处取消托管', -32, 26, { color: '#ffc046' })],
  }),
};
