import type { Look } from '../draw/look.ts';
import { type Canvas, chamfered, fill } from '../draw/paint.ts';
import { palettes } from '../draw/palette.ts';
import { tileWith } from '../draw/scenes.ts';
import { badge } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';
import { darkSides } from './special.ts';
import { card, hero } from './subjects.ts';

const [WIDTH, HEIGHT, FOOT] = [420, 590, 150];
/** Where the cards of a hand meet, below the picture. */
const PIVOT = 760;

/** Three cards in a hand, the middle one in front. */
function paintHand(context: Canvas, room: number, looks: readonly Look[]) {
  for (const [i, turn] of [-0.13, 0.13, 0].entries()) {
    const { width, height, draw } = looks[i];
    const scale = (turn ? 200 : 226) / width;
    context.save();
    context.translate(WIDTH / 2, room / 2 + PIVOT);
    context.rotate(turn);
    context.translate((-width * scale) / 2, -PIVOT - (height * scale) / 2);
    context.scale(scale, scale);
    // A real shadow would take longer than all else.
    for (let spread = 14; spread > 0; spread -= 2)
      fill(context, chamfered(-spread, -spread, width + 2 * spread, height + 2 * spread, 24), '#00000016');
    draw(context, width, height);
    context.restore();
  }
}

const hands = [
  { palette: palettes.ice, looks: () => [hero(3), hero(26), hero(14)] },
  { palette: palettes.purple, looks: () => [hero(102), hero(801), hero(301)] },
  { palette: palettes.orange, looks: () => [card(37), card(79), card(77)] },
];

/** The collection's categories, as the game counts them: heroes, skins, build cards. */
export const collectionKitPictures: Families<Look> = below('kit/collection', {
  'category_{1-3}': (category) => {
    const { palette, looks } = hands[category - 1];
    return tileWith((context, room) => paintHand(context, room, looks()), palette, WIDTH, HEIGHT, FOOT);
  },
  look: () => badge('magnifying-glass', 72),
  animate: () => badge('play-button', 72),
  mask: () => darkSides,
});
