/*
 * Draws the pieces round a hero's head and words while a role is created. The ring and the shade
 * share one head radius, so they fit the same portrait, while the speech box and the tag work out
 * their outlines from the size that draw is given.
 */
import { cutStar } from '../draw/heraldry.ts';
import type { Look } from '../draw/look.ts';
import { circle, diamond, faint, fill, glow, outline, slanted, vertical } from '../draw/paint.ts';
import { gold } from '../draw/palette.ts';
import { badge } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';

const SIZE = 138;
const MIDDLE = SIZE / 2;
const HEAD = 55;

/** A golden ring with a light round it, for a head of 110. */
const ring: Look = {
  width: SIZE,
  height: SIZE,
  draw(context) {
    // The first stop lies at 0.76 * 69, about 52, just inside the head's edge at 55. The light is
    // therefore full under the ring and fades to nothing at the picture's border.
    const light = glow(context, MIDDLE, MIDDLE, MIDDLE, [0.76, '#ffc94dd0'], [1, '#ffc94d00']);
    fill(context, circle(MIDDLE, MIDDLE, MIDDLE), light);
    // The gradient also fills the middle with its first colour, so the head's place is cut out
    // again. Only the opacity of the black counts here.
    context.globalCompositeOperation = 'destination-out';
    fill(context, circle(MIDDLE, MIDDLE, HEAD), '#000000');
    // Without this reset the outlines below would erase instead of paint.
    context.globalCompositeOperation = 'source-over';
    // The dark line spans 51.5 to 58.5 and the golden one 53 to 57, which leaves a dark rim of 1.5
    // on both sides.
    outline(context, circle(MIDDLE, MIDDLE, HEAD), gold.dark, 7);
    outline(
      context,
      circle(MIDDLE, MIDDLE, HEAD),
      slanted(context, 0, 0, SIZE, SIZE, gold.light, gold.line, gold.light),
      4,
    );
  },
};

const shade: Look = {
  width: 110,
  height: 110,
  draw: (context) => fill(context, circle(55, 55, HEAD), '#040818a0'),
};

/** What a hero says, with a tail towards him on its left. */
const speech: Look = {
  width: 140,
  height: 80,
  slice: 34,
  draw(context, width, height) {
    // The tail, from 22 to 34 down the left side, stays within the corner slice of 34, so
    // stretching the box doesn't distort it.
    const box = new Path2D(
      `M16 14L28 2H${width - 14}L${width - 2} 14V${height - 14}L${width - 14} ${height - 2}H28L16 ${height - 14}V34L2 28L16 22Z`,
    );
    fill(context, box, vertical(context, 0, height, '#16285ae8', '#0a1434e8'));
    outline(context, box, vertical(context, 0, height, gold.light, gold.line, gold.deep), 1.8);
  },
};

/** Under a short word about a hero. */
const tag: Look = {
  width: 80,
  height: 34,
  slice: 15,
  draw(context, width, height) {
    const box = new Path2D(
      `M12 1H${width - 12}L${width - 1} ${height / 2}L${width - 12} ${height - 1}H12L1 ${height / 2}Z`,
    );
    fill(context, box, vertical(context, 0, height, '#7a5a24e0', '#3f2b10e0'));
    outline(context, box, faint(gold.line, 0.95), 1.4);
    // Each stone ends at about 11.5, inside the slice of 15, and so keeps its shape in a longer
    // tag.
    fill(context, diamond(9, height / 2, 2.5), gold.light);
    fill(context, diamond(width - 9, height / 2, 2.5), gold.light);
  },
};

/** The creation of a role. */
export const createRolePictures: Families<Look> = below('kit/createRole', {
  ring: () => ring,
  star: () => cutStar(40, true),
  shade: () => shade,
  speech: () => speech,
  tag: () => tag,
  dice: () => badge('dice-twenty-faces-twenty', 64),
});
