import { panel } from '../draw/controls.ts';
import { figure } from '../draw/figures.ts';
import { framed, paintFigure } from '../draw/frames.ts';
import type { Look } from '../draw/look.ts';
import { chamfered, circle, faint, fill, glow, outline, rays } from '../draw/paint.ts';
import { palettes } from '../draw/palette.ts';
import { badge } from '../draw/signs.ts';
import { tag } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

const { grey, green, blue, purple, orange, crimson, gold } = palettes;

/** From the cheapest pack to the dearest. */
const packs = [grey, green, blue, purple, orange, crimson, gold];

/** The gods' token before a golden light, with room for a text on its right. */
export const tokenGround: Look = {
  width: 900,
  height: 560,
  draw(context, width, height) {
    panel(width, height).draw(context, width, height);
    context.save();
    context.clip(chamfered(7, 7, width - 14, height - 14, 15));
    const [x, y] = [185, 276];
    context.fillStyle = glow(context, x, y, 330, [0, '#ffd97a99'], [0.4, '#c98f3f66'], [1, '#c98f3f00']);
    context.fillRect(0, 0, width, height);
    fill(context, rays(x, y, 340, 20), glow(context, x, y, 330, [0.2, '#ffe6ae40'], [1, '#ffe6ae00']));
    context.restore();
    outline(context, circle(x, y, 150), faint(gold[0], 0.6), 3);
    outline(context, circle(x, y, 162), faint(gold[0], 0.25));
    paintFigure(context, 'laurel-crown', x - 125, y - 125, 250, palettes.orange);
  },
};

/** What the recharge windows are made of, where the game's art has no path for it. */
export const rechargeKitPictures: Families<Look> = below('kit/recharge', {
  'pack_{1-7}': (n) =>
    framed({ palette: packs[n - 1], width: 298, height: 346, foot: 80, grand: true, jewelled: n > 5 }),
  first: () => tag('首充', crimson, 84, 38),
  treasure: () => figure({ icon: 'open-treasure-chest', palette: gold }, 298, 346),
  alipay: () => badge('coins-pile', 56, '#7fc4ff', '#0d4f9c'),
  wechatPay: () => badge('conversation', 56, '#b6f7b0', '#14703a'),
});
