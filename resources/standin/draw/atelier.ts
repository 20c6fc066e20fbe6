/*
 * Draws the workshop backdrop and the furniture that stands in front of it: an arcade of four
 * places, a plinth for cards and a lintel with an icon. The backdrop is built from back to front
 * by helpers that paint on one shared canvas, so their order decides what hides what. Irregular
 * details such as bricks, chips and dust take their numbers one after another from evenNumbers, so
 * an extra call to next() shifts the details that follow it.
 */
import { evenNumbers } from '../numbers.ts';
import { type IconName, withIcon } from './icon.ts';
import { type Look, soft } from './look.ts';
import { type Canvas, chamfered, faint, fill, glow, outline, slanted, vertical } from './paint.ts';
import { gold } from './palette.ts';
import { HEIGHT, WIDTH } from './scenes.ts';

/**
 * The height at which the wall ends and the floor begins. Wall, blocks, scaffold and floor are
 * measured from it, so they move together.
 */
const FLOOR = 742;
const MOON = '#a9c6ff';
const LAMP = '#ffc46e';
/** From the lit side to the shade. */
const MARBLE = ['#f4f6ff', '#b3c2ec', '#6579b4', '#263668'] as const;

/**
 * Nine rows of bricks, each about 82 high, laid over a gradient. The bricks are faint patches,
 * lighter or darker than the wall, with a strength between 0.03 and 0.09.
 */
function paintWall(context: Canvas) {
  const next = evenNumbers(41);
  context.fillStyle = vertical(context, 0, FLOOR, '#081028', '#14224c', '#1d2d60');
  context.fillRect(0, 0, WIDTH, FLOOR);
  const rows = 9;
  const height = FLOOR / rows;
  for (let row = 0; row < rows; row++) {
    // Odd rows start at -90, half a brick to the left, so their joints fall in the middle of the
    // bricks above: 90, 270 and so on against 0, 180, 360. Starting outside the picture leaves no
    // gap at its left edge.
    for (let x = -((row % 2) * 90); x < WIDTH; x += 180) {
      context.fillStyle = faint(next() < 0.5 ? '#8d9ad0' : '#03050e', 0.03 + next() * 0.06);
      context.fillRect(x + 2, row * height + 2, 176, height - 4);
      context.fillStyle = '#03050e66';
      context.fillRect(x, row * height, 2, height);
    }
    context.fillStyle = '#03050e80';
    context.fillRect(0, row * height, WIDTH, 2.5);
  }
}

/** A god who has only half left his block. */
function paintUnfinished(context: Canvas, icon: IconName, x: number, size: number, seed: number) {
  // Glow first, then the figure, then the rough block over its lower part. With size 600 the
  // figure spans 172 to 772, while the block's upper edge lies around 658, so the figure seems to
  // rise out of the stone.
  const next = evenNumbers(seed);
  const top = FLOOR + 30 - size;
  // The radius of 0.8 times the size just reaches the top of the rectangle below and ends inside
  // its other sides, so no hard border shows.
  context.fillStyle = glow(context, x, top + size * 0.4, size * 0.8, [0, faint(MOON, 0.3)], [1, faint(MOON, 0)]);
  context.fillRect(x - size, top - size * 0.4, size * 2, size * 1.7);
  withIcon(context, icon, x - size / 2, top, size, (shape) => {
    const side = slanted(context, 0, 0, 512, 512, MARBLE[2], MARBLE[3], '#101936');
    // Shifted copies give the figure its thickness, from (18, 13.2) in to (3, 2.2). The front face
    // is filled after them at no offset, so that they show just at its right and lower side.
    // Shifts and gradients count in the icon's grid of 512, not in canvas pixels.
    for (let slice = 6; slice > 0; slice--) {
      context.save();
      context.translate(slice * 3, slice * 2.2);
      fill(context, shape, side);
      context.restore();
    }
    fill(context, shape, slanted(context, 40, 0, 470, 512, ...MARBLE));
    outline(context, shape, '#ffffff70', 2.5);
  });

  // For x 330 and size 600 the block runs from 66 to 606.
  const [left, right, edge] = [x - size * 0.44, x + size * 0.46, FLOOR - size * 0.14];
  const block = new Path2D();
  block.moveTo(left, FLOOR + 62);
  // Thirteen points make the broken edge. Each strays by up to 5% of the size, up or down: 30
  // pixels for a size of 600.
  for (let i = 0; i <= 12; i++) block.lineTo(left + ((right - left) * i) / 12, edge + (next() - 0.5) * size * 0.1);
  block.lineTo(right, FLOOR + 62);
  fill(context, block, slanted(context, left, edge, right, FLOOR + 62, '#c3cfee', '#7286c0', '#34467e', '#18244c'));
  outline(context, block, '#ffffff59', 2);
  context.save();
  // Chisel marks start at random between the sides and may run past them or begin above the broken
  // edge; the clip cuts off what leaves the block. Without the restore after the loop it would
  // also cut off whatever is painted later.
  context.clip(block);
  for (let i = 0; i < 70; i++) {
    const [at, y] = [left + next() * (right - left), edge + next() * 170];
    const mark = new Path2D(`M${at} ${y}l${9 + next() * 12} ${14 + next() * 12}`);
    outline(context, mark, i % 2 ? '#ffffff38' : '#0a122c66', 2.5);
  }
  context.restore();
}

function paintScaffold(context: Canvas, x: number, width: number) {
  // A beam is three strokes: a dark one 3 wider as its border, the wood, and a thin light one
  // moved up and left by a fifth of the thickness. For a thickness of 8 these are 11, 8 and 2
  // wide.
  const beam = (x0: number, y0: number, x1: number, y1: number, thick: number) => {
    const path = new Path2D(`M${x0} ${y0}L${x1} ${y1}`);
    outline(context, path, '#120b0a', thick + 3);
    outline(context, path, '#7a5330', thick);
    context.save();
    context.translate(-thick / 5, -thick / 5);
    outline(context, path, '#d09a5a99', thick / 4);
    context.restore();
  };
  const [left, right] = [x - width / 2, x + width / 2];
  // The brace comes first, so that posts and planks cross over it. The posts end 40 below the
  // floor line, where the floor later covers their ends.
  beam(left, 330, right, 190, 8);
  for (const side of [left, right]) beam(side, 60, side, FLOOR + 40, 13);
  for (const y of [190, 470]) beam(left - 34, y, right + 34, y, 16);
}

/**
 * The first gradient is opaque and hides whatever was painted below the floor line. The moonlight
 * is centred on that line, so its lower half alone is seen.
 */
function paintFloor(context: Canvas) {
  const next = evenNumbers(67);
  context.fillStyle = vertical(context, FLOOR, HEIGHT, '#26376a', '#121c40', '#060b1c');
  context.fillRect(0, FLOOR, WIDTH, HEIGHT - FLOOR);
  context.fillStyle = faint(gold.line, 0.5);
  context.fillRect(0, FLOOR, WIDTH, 2);
  context.fillStyle = glow(context, WIDTH / 2, FLOOR, 760, [0, faint(MOON, 0.34)], [1, faint(MOON, 0)]);
  context.fillRect(0, FLOOR, WIDTH, HEIGHT - FLOOR);
  // Chips, larger towards the front.
  for (let i = 0; i < 190; i++) {
    // One number sets a chip's place, size and strength together, so nearer chips are larger and
    // clearer. The power above 1 draws chips towards the wall: 0.5 becomes about 0.41, which puts
    // the chip near y 811.
    const near = next() ** 1.3;
    const [x, y, size] = [next() * WIDTH, FLOOR + 12 + near * 140, 2 + near * 9 * (0.4 + next())];
    const chip = new Path2D(
      `M${x} ${y}l${size} ${-size * 0.7}l${size * 0.9} ${size * 0.5}l${-size * 0.7} ${size * 0.5}z`,
    );
    // The remainder reaches the first three shades; the darkest would hardly stand out from the
    // floor.
    fill(context, chip, faint(MARBLE[i % 3], 0.35 + near * 0.45));
  }
}

/** From a window high on the left, full of dust. */
function paintLight(context: Canvas) {
  // A shaft widens and leans to the right on its way down: the first is 140 wide at the top, from
  // 520 to 660, and 330 wide at the foot, from 640 to 970.
  const next = evenNumbers(5);
  for (const [from, to, foot, reach] of [
    [520, 660, 640, 330],
    [730, 900, 900, 420],
    [980, 1090, 1230, 300],
  ]) {
    const shaft = new Path2D(`M${from} 0H${to}L${foot + reach} ${HEIGHT}H${foot}Z`);
    fill(context, shaft, vertical(context, 0, HEIGHT, faint(MOON, 0.26), faint(MOON, 0.1), faint(MOON, 0.02)));
  }
  for (let i = 0; i < 240; i++) {
    const y = next() * HEIGHT;
    // The fourth power keeps most dust fine: 0.5 gives a size of about 1, while the largest specks
    // come close to 4.2.
    const size = 0.8 + next() ** 4 * 3.4;
    context.fillStyle = faint(i % 4 ? MOON : LAMP, 0.15 + next() * 0.6);
    // The shift by a quarter of y lets the dust lean with the shafts.
    context.fillRect(520 + next() * 760 + y * 0.25, y, size, size);
  }
}

/** Where gods are hewn from marble. Its middle is left free. */
export const atelier: Look = soft(
  {
    width: WIDTH,
    height: HEIGHT,
    // The floor must follow the figures and the scaffold, as it hides their lower ends. Light
    // falls over all of these, and the darkening towards the edges comes last: it starts 472 from
    // its centre, 0.4 of 1180, and leaves the middle clear.
    draw(context) {
      paintWall(context);
      paintUnfinished(context, 'spartan-helmet', 330, 600, 3);
      paintUnfinished(context, 'medusa-head', 1770, 640, 8);
      paintScaffold(context, 1760, 400);
      paintFloor(context);
      paintLight(context);
      context.fillStyle = glow(
        context,
        WIDTH / 2,
        400,
        1180,
        [0.4, '#02040b00'],
        [0.75, '#02040b66'],
        [1, '#02040be0'],
      );
      context.fillRect(0, 0, WIDTH, HEIGHT);
    },
  },
  0.5,
);

/** How far apart the places of an arcade are. */
export const PITCH = 250;

/** Four places in a wall, each under its arch and its own light. */
export const arcade: Look = {
  width: 4 * PITCH + 40,
  height: 560,
  sharpest: 1.5,
  draw(context, width, height) {
    // The edge of 20 is half of the 40 added to the width, which centres the four places at 145,
    // 395, 645 and 895. Half an arch is 116 wide, so 18 of wall remain between neighbours. A
    // change to PITCH moves all of this along.
    const [edge, crown, foot] = [20, 14, height - 34];
    const half = PITCH / 2 - 9;
    const box = chamfered(2, 2, width - 4, height - 4, 16);
    fill(context, box, slanted(context, 0, 0, width * 0.3, height, '#5f74ae', '#2f427a', '#17244c'));
    outline(context, box, faint(gold.line, 0.75), 2);
    for (let place = 0; place < 4; place++) {
      const x = edge + PITCH * (place + 0.5);
      const arch = new Path2D();
      arch.moveTo(x - half, foot);
      arch.lineTo(x - half, crown + half);
      arch.arc(x, crown + half, half, Math.PI, 0);
      arch.lineTo(x + half, foot);
      arch.closePath();
      fill(context, arch, vertical(context, crown, foot, '#0b1129', '#141c40', '#060a1a'));
      context.save();
      // The beam spreads 16 beyond the arch on both sides, and the dark stroke of 14 straddles its
      // outline. The clip trims both, so that 7 of the stroke remain as an inner shadow. The
      // golden line is drawn after the restore to keep its full width.
      context.clip(arch);
      const beam = new Path2D(`M${x - 26} ${crown}H${x + 26}L${x + half + 16} ${foot}H${x - half - 16}Z`);
      fill(context, beam, vertical(context, crown, foot, faint(MOON, 0.5), faint(MOON, 0.06)));
      context.fillStyle = glow(context, x, foot, half * 1.3, [0, faint(LAMP, 0.5)], [1, faint(LAMP, 0)]);
      context.fillRect(x - half, crown, half * 2, foot - crown);
      outline(context, arch, '#02040bb0', 14);
      context.restore();
      outline(context, arch, vertical(context, crown, foot, gold.light, gold.line, gold.deep), 2.5);
    }
    fill(
      context,
      chamfered(2, foot, width - 4, height - foot - 2, 6),
      vertical(context, foot, height, '#8a90b0', '#262f55'),
    );
    outline(context, new Path2D(`M8 ${foot + 1}H${width - 8}`), faint(gold.light, 0.9), 2);
  },
};

/** What a card stands on; its face takes some lines of text. */
export const plinth: Look = {
  width: 206,
  height: 112,
  draw(context, width, height) {
    // A slab is shaded from left to right between its own insets, whatever number of colours it
    // gets.
    const slab = (inset: number, y: number, high: number, ...colors: string[]) => {
      const path = chamfered(inset, y, width - 2 * inset, high, 4);
      fill(context, path, slanted(context, inset, 0, width - inset, 0, ...colors));
      outline(context, path, faint(gold.light, 0.5), 1.2);
    };
    // The body goes from 8 to 104; the upper and lower slabs are painted after it and cover its
    // ends.
    slab(12, 8, height - 16, '#39446f', '#131b3a', '#0a1028');
    withIcon(context, 'laurels', width / 2 - 36, height / 2 - 34, 72, (shape) => fill(context, shape, '#a9c6ff24'));
    slab(1, 1, 14, '#d9d6d8', '#8089ad', '#39446f');
    slab(4, height - 12, 11, '#aaaec4', '#5f6990', '#262f55');
  },
};

/** Over the arcade, with the sign of what stands there. */
export const lintel = (icon: IconName): Look => ({
  width: 900,
  height: 120,
  draw(context, width, height) {
    const [x, y] = [width / 2, height / 2];
    for (const side of [-1, 1]) {
      for (const [reach, thick, up] of [
        [360, 2.5, 0],
        [250, 1.5, 9],
        [250, 1.5, -9],
      ]) {
        // The lines begin 62 from the middle, clear of the icon's half width of 42, and fade out
        // at their reach. A rectangle needs its left end, hence x - reach on the left side.
        context.fillStyle = slanted(context, x + side * 62, 0, x + side * reach, 0, gold.line, faint(gold.line, 0));
        context.fillRect(side > 0 ? x + 62 : x - reach, y + up - thick / 2, reach - 62, thick);
      }
    }
    context.fillStyle = glow(context, x, y, 60, [0, faint(LAMP, 0.5)], [1, faint(LAMP, 0)]);
    context.fillRect(x - 60, 0, 120, height);
    withIcon(context, icon, x - 42, y - 42, 84, (shape) => {
      // The stroke counts in the icon's grid, so 22 comes to about 3.6 pixels here. The fill then
      // covers its inner half and leaves a dark rim.
      outline(context, shape, '#0a0f1c', 22);
      fill(context, shape, vertical(context, 0, 512, '#ffffff', gold.light, gold.deep));
    });
  },
});
