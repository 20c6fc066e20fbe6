/*
 * Draws a trophy whose parts all follow from one number, the wins. Light, laurels and wings are
 * painted before the cup so that they lie behind it; crown and jewels come after it.
 */
import { paintFigure } from './frames.ts';
import { bladeWing } from './heraldry.ts';
import { paintIcon } from './icon.ts';
import { soft } from './look.ts';
import { type Canvas, diamond, faint, fill, glow, outline, rays } from './paint.ts';
import { gold, ink, type Palette, palettes } from './palette.ts';

const SIZE = 240;
const MIDDLE = SIZE / 2;
/**
 * Picked by wins / 3, rounded up: 0 is grey, 1 to 3 green, 4 to 6 blue, 7 to 9 purple, 10 to 12
 * gold. More than 12 wins would need another entry.
 */
const METALS = [palettes.grey, palettes.green, palettes.blue, palettes.purple, palettes.gold];

/** The more wins, the richer: from a bare cup by jewels, laurels, wings and light to the crowned one of twelve. */
export const cup = (wins: number) =>
  soft(
    {
      width: SIZE,
      height: SIZE,
      draw(context) {
        const metal = METALS[Math.ceil(wins / 3)];
        const size = 128 + wins * 2.5;
        // Keeps the cup centred at 122 while it grows from 128 to 158. At 12 wins its top is at
        // 43, which leaves the crown just inside the picture.
        const top = 122 - size / 2;
        if (wins > 6) paintLight(context, metal, wins);
        if (wins > 1) paintIcon(context, 'laurels', MIDDLE - 76, 44, 152, faint(gold.line, wins > 3 ? 0.9 : 0.6));
        // 4 and 5 wins give one blade, 6 give two, 12 give five. Up to 3 wins the result is below
        // 1 and no wings are painted.
        paintWings(context, metal, Math.ceil((wins - 3) / 2));
        paintFigure(context, 'trophy-cup', MIDDLE - size / 2, top, size, metal);
        if (wins > 9)
          paintFigure(context, wins > 11 ? 'imperial-crown' : 'crown', MIDDLE - 32, top - 42, 64, palettes.gold);
        // Counts 1 to 3 within each metal and starts again with the next: 3 wins show three
        // jewels, 4 show one. None are shown for 0.
        const jewels = wins && ((wins - 1) % 3) + 1;
        for (let i = 0; i < jewels; i++) paintJewel(context, MIDDLE + (i - (jewels - 1) / 2) * 30, 214, metal);
      },
    },
    2,
  );

function paintLight(context: Canvas, [light]: Palette, wins: number) {
  // Grows from 0.25 at 7 wins to 0.67 at 12.
  const strength = (wins - 4) / 12;
  context.fillStyle = glow(context, MIDDLE, 116, MIDDLE, [0, faint(light, strength)], [1, faint(light, 0)]);
  context.fillRect(0, 0, SIZE, SIZE);
  const beam = glow(context, MIDDLE, 116, MIDDLE, [0, faint(light, strength)], [1, faint(light, 0)]);
  fill(context, rays(MIDDLE, 116, MIDDLE, 18), beam);
}

/** A mirrored pair. */
function paintWings(context: Canvas, metal: Palette, blades: number) {
  if (blades < 1) return;
  const { width, height, draw } = bladeWing(metal, blades);
  for (const side of [1, -1]) {
    context.save();
    context.translate(MIDDLE, 118);
    // The negative scale mirrors the second wing. The shift after it brings the wing's own middle
    // to the origin, so both turn about the same point.
    context.scale(side * 0.44, 0.44);
    context.translate(-width / 2, -height / 2);
    draw(context, width, height);
    context.restore();
  }
}

function paintJewel(context: Canvas, x: number, y: number, [light, body]: Palette) {
  fill(context, diamond(x, y, 11, 14), body);
  fill(context, diamond(x, y - 3, 5, 7), light);
  outline(context, diamond(x, y, 11, 14), gold.light, 2);
  outline(context, diamond(x, y, 13, 16), faint(ink, 0.6), 1);
}
