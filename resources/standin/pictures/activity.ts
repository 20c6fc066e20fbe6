/*
 * Paints the larger scenery for the windows of activities, and the cards, gift and steps that are
 * reached by paths below kit/activity. Each look has a fixed size and a draw function that paints
 * from back to front: ground first, then light, then darkening veils, then figures and edges. The
 * sun, the moon and the morning share paintLight, and the scenes with a golden edge go through
 * boxed. Some looks are exported by themselves and are not entries of the map at the end. Clips
 * and shifts are wrapped in save and restore so that they don't leak into what is painted next.
 */
import { panel } from '../draw/controls.ts';
import { framed, paintFigure } from '../draw/frames.ts';
import { type Look, labelled, soft } from '../draw/look.ts';
import { type Canvas, chamfered, circle, faint, fill, glow, outline, rays, slanted, vertical } from '../draw/paint.ts';
import { gold, palettes } from '../draw/palette.ts';
import { scene } from '../draw/scenes.ts';
import { below, type Families } from '../families.ts';
import { evenNumbers } from '../numbers.ts';

const { orange, violet } = palettes;

/**
 * Paints three layers round one centre: faint rays, a halo over them and the bright disc on top.
 * Reach is the radius of rays and halo, body that of the disc.
 */
function paintLight(context: Canvas, x: number, y: number, reach: number, color: string, body: number) {
  // Rays and halo both fade to the same colour at zero opacity exactly at reach, so no edge shows
  // where their shapes end.
  fill(context, rays(x, y, reach, 22), glow(context, x, y, reach, [0, faint(color, 0.3)], [1, faint(color, 0)]));
  const light = glow(context, x, y, reach, [0, faint(color, 0.75)], [0.35, faint(color, 0.25)], [1, faint(color, 0)]);
  fill(context, circle(x, y, reach), light);
  fill(context, circle(x, y, body), glow(context, x, y, body, [0, '#ffffff'], [0.9, color], [1, faint(color, 0.7)]));
}

/** Day on the left and night on the right, for the cards of the week and the month. */
export const dayAndNight: Look = soft({
  width: 900,
  height: 560,
  draw(context, width, height) {
    context.fillStyle = vertical(context, 0, height, '#27345e', '#a5623f', '#e0a85c', '#3b1c16');
    context.fillRect(0, 0, width, height);
    paintLight(context, 225, 190, 330, '#ffdf9a', 46);
    // Night comes in between 36 and 64 percent of the width, from 324 to 576 of 900. Beyond its
    // ends a gradient keeps its end colours, so the left stays clear and the right is fully dark.
    const night = context.createLinearGradient(width * 0.36, 0, width * 0.64, 0);
    night.addColorStop(0, '#0a123000');
    night.addColorStop(1, '#0a1230');
    context.fillStyle = night;
    context.fillRect(0, 0, width, height);
    // Created anew in each draw and with a fixed seed, so the stars stand in the same places
    // however often this is painted. Adding or moving a call of next shifts all stars after it.
    const next = evenNumbers(3);
    for (let i = 0; i < 120; i++) {
      context.fillStyle = faint('#ffffff', 0.2 + next() * 0.7);
      // The cube keeps most stars small: 0.5 gives 0.8 + 0.125 * 1.8, about 1.03, and only values
      // near 1 come close to 2.6.
      const size = 0.8 + next() ** 3 * 1.8;
      context.fillRect(width * (0.55 + next() * 0.45), next() * height, size, size);
    }
    // Comes after the stars so that the disc of the moon covers those behind it.
    paintLight(context, 675, 190, 300, '#b9c4ff', 40);
  },
});

/** A window with the morning at its upper edge, for the calendar of sign-ins. */
export const morning: Look = {
  width: 1420,
  height: 840,
  draw(context, width, height) {
    panel(width, height).draw(context, width, height);
    context.save();
    // Keeps the light 8 units inside the window, so it doesn't spill over the edge that panel has
    // painted before.
    context.clip(chamfered(8, 8, width - 16, height - 16, 15));
    context.globalAlpha = 0.55;
    // The centre lies 30 units above the picture and the disc has almost no radius, so only rays
    // and halo are seen coming down from the edge.
    paintLight(context, width / 2, -30, 700, '#ffc46a', 0.1);
    context.restore();
  },
};

/**
 * The icon decides the palette as well, orange for the sun and violet for the moon. The text sits
 * 134 above the middle of a card 344 high, 38 below its upper edge.
 */
const timeCard = (text: string, icon: 'sun' | 'moon') =>
  labelled(
    framed({
      icon,
      palette: icon === 'sun' ? orange : violet,
      width: 250,
      height: 344,
      foot: 76,
      grand: true,
      jewelled: true,
    }),
    text,
    36,
    { y: -134 },
  );

/** A box with a golden edge round any scenery. */
const boxed = (look: Look): Look => ({
  ...look,
  // Size and other fields come from the given look; only draw is wrapped. The clip is lifted
  // before the edge is drawn, since the line of 4 is centred on the box and would otherwise lose
  // its outer half.
  draw(context, width, height) {
    const box = chamfered(4, 4, width - 8, height - 8, 18);
    context.save();
    context.clip(box);
    look.draw(context, width, height);
    context.restore();
    outline(context, box, vertical(context, 0, height, gold.light, gold.deep, gold.line), 4);
    outline(context, chamfered(12, 12, width - 24, height - 24, 14), faint(gold.light, 0.3));
  },
});

/** Seven steps lead up to a temple at dawn; one day stands on each. */
const STEPS = { count: 7, width: 168, rise: 30, top: 612 };
const sevenDays: Look = boxed({
  width: 1340,
  height: 780,
  draw(context, width, height) {
    context.save();
    // The sun rises over the last step.
    context.translate(-140, -150);
    // The scenery is 1920 wide for a width of 1340. Moved up by 150 it ends at 630 of 780, and the
    // steps, which start at 612 or higher and go down to the bottom, cover the strip below.
    scene('dawn', 2 * width - 760, height).draw(context, 2 * width - 760, height);
    context.restore();
    context.fillStyle = slanted(context, 0, 0, width, 0, '#171a3ad0', '#171a3a00');
    context.fillRect(0, 0, width, height);
    context.fillStyle = vertical(context, 0, height, '#0a0f2099', '#0a0f2020', '#0a0f2099');
    context.fillRect(0, 0, width, height);
    // Seven steps of 168 take 1176 of 1340, which leaves 82 on either side.
    const start = (width - STEPS.count * STEPS.width) / 2;
    for (let i = 0; i < STEPS.count; i++) {
      const [x, y] = [start + i * STEPS.width, STEPS.top - i * STEPS.rise];
      // The last step runs on to the right edge and the first one starts at the left edge, so the
      // 82 units at the sides are not left open. The last step begins at x 1090 and y 432.
      const end = i === STEPS.count - 1 ? width : x + STEPS.width;
      const from = i ? x : 0;
      context.fillStyle = vertical(context, y, height, '#8a6a58', '#3d2a33', '#171226');
      context.fillRect(from, y, end - from, height);
      context.fillStyle = gold.light;
      context.fillRect(from, y, end - from, 2);
      context.fillStyle = faint(gold.light, 0.25);
      context.fillRect(from, y + 2, end - from, 8);
    }
  },
});

/** A hero stands on the left of the dawn; the rest is darker, for the three days. */
export const firstRechargeGround: Look = boxed({
  width: 1500,
  height: 600,
  draw(context, width, height) {
    context.save();
    scene('dawn', width, height).draw(context, width, height);
    context.restore();
    // The veil is clear at the left, where the hero stands, and grows dense to the right.
    context.fillStyle = slanted(context, 0, 0, width, 0, '#1a0c1c00', '#1a0c1c90', '#1a0c1ce0');
    context.fillRect(0, 0, width, height);
  },
});

/** A present before rays, with room on its right. */
const gift: Look = boxed({
  width: 1120,
  height: 600,
  draw(context, width, height) {
    // Centre for rays, glow, rings and present alike; the figure of 300 is set off by half its
    // size. The outer ring ends at x 480, and the rays reach beyond the right edge.
    const [x, y] = [270, 310];
    context.fillStyle = slanted(context, 0, 0, width, height, '#5b1c6e', '#2a1250', '#120a2c');
    context.fillRect(0, 0, width, height);
    fill(
      context,
      rays(x, y, 900, 24),
      glow(context, x, y, 900, [0, '#ffd97a66'], [0.6, '#e3b6ff22'], [1, '#e3b6ff00']),
    );
    context.fillStyle = glow(context, x, y, 320, [0, '#ffe6aecc'], [0.4, '#d27a1c66'], [1, '#d27a1c00']);
    context.fillRect(0, 0, width, height);
    outline(context, circle(x, y, 196), faint(gold.light, 0.6), 3);
    outline(context, circle(x, y, 210), faint(gold.light, 0.25));
    paintFigure(context, 'present', x - 150, y - 150, 300, orange);
  },
});

/** What the windows of the activities are made of, where the game's art has no path for it. */
export const activityKitPictures: Families<Look> = below('kit/activity', {
  // Keys are the last part of the path below kit/activity. The values are functions, so a card is
  // put together only when its path is asked for.
  week: () => timeCard('周卡', 'sun'),
  gift: () => gift,
  sevenDays: () => soft(sevenDays, 0.7),
  month: () => timeCard('月卡', 'moon'),
});
