import { paintHalo, type Subject } from './figures.ts';
import { withIcon } from './icon.ts';
import type { Look } from './look.ts';
import { circle, faint, fill, glow, outline, paintShared, rays, slanted } from './paint.ts';

/** Seen from the front and a little from above: so many slices lie behind its face. */
const SLICES = 18;
const DEPTH = 26;

/** A hero cut from a glowing stone, for the places where he stands alone and large. */
export const statue = ({ icon, palette, edge }: Subject, width: number, height: number): Look => ({
  width,
  height,
  // So large a picture, painted finer, would hold up whoever looks through the heroes.
  sharpest: 1.5,
  draw(context) {
    const [light, body, dark] = palette;
    const size = Math.min(width, height) * 0.82;
    const y = height * 0.47;
    paintShared(context, `halo ${palette} ${edge}`, width, height, (shared) =>
      paintHalo(shared, width, y, palette, edge),
    );
    withIcon(context, icon, (width - size) / 2, y - size / 2, size, (shape) => {
      context.lineJoin = 'round';
      for (let ring = 1; ring <= 9; ring++) outline(context, shape, faint(light, 0.05), 7 * ring);

      const side = slanted(context, 0, 0, 512, 512, body, dark, body, dark);
      for (let slice = SLICES; slice > 0; slice--) {
        const far = (slice / SLICES) * DEPTH;
        context.save();
        context.translate(far * 0.45, far);
        fill(context, shape, slice === SLICES ? dark : side);
        context.restore();
      }

      context.save();
      context.clip(shape);
      fill(context, shape, slanted(context, 60, 0, 400, 512, '#ffffff', light, light, body, dark));
      fill(context, rays(170, 90, 760, 14), '#ffffff1c');
      fill(context, circle(120, 20, 330), slanted(context, 0, 0, 300, 330, '#ffffff66', '#ffffff08'));
      fill(context, circle(420, 470, 300), glow(context, 420, 470, 300, [0, faint(light, 0.6)], [1, faint(light, 0)]));
      outline(context, shape, faint(light, 0.55), 16);
      outline(context, shape, '#ffffff', 5);
      context.restore();
    });
  },
});
