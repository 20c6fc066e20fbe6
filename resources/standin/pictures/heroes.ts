import { paintIcon } from '../draw/icon.ts';
import { type Look, soft } from '../draw/look.ts';
import { circle, fill, glow, outline, slanted, vertical } from '../draw/paint.ts';
import { gold, ink, palettes } from '../draw/palette.ts';
import { sign } from '../draw/signs.ts';
import { stamp, tag } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

/** The ground of a hero's life. */
const health: Look = {
  width: 52,
  height: 52,
  draw(context) {
    const hexagon = new Path2D('M26 4L45 15V37L26 48L7 37V15Z');
    outline(context, hexagon, ink, 4.5);
    fill(context, hexagon, vertical(context, 4, 48, '#dc3a4c', '#8a1226'));
    outline(context, hexagon, vertical(context, 4, 48, gold.light, gold.deep), 2);
  },
};

/** The ground of a hero's attack: a shield before two blades. */
const attack: Look = {
  width: 52,
  height: 52,
  draw(context) {
    paintIcon(context, 'crossed-swords', 2, 3.5, 48, ink);
    paintIcon(context, 'crossed-swords', 2, 2, 48, '#ffffff', gold.light, gold.line);
    const shield = circle(26, 26, 15.5);
    outline(context, shield, ink, 4.5);
    fill(context, shield, vertical(context, 10, 42, '#b8701c', '#5a2c08'));
    outline(context, shield, vertical(context, 10, 42, gold.light, gold.deep), 2);
  },
};

/** Night along the right side of a picture, for the texts that stand there. */
const darkRight = soft({
  width: 613,
  height: 90,
  draw(context, width, height) {
    context.fillStyle = slanted(
      context,
      0,
      0,
      width,
      0,
      '#04091600',
      '#040916c4',
      '#040916e6',
      '#040916ee',
      '#040916f2',
    );
    context.fillRect(0, 0, width, height);
  },
});

/** Light over the whole screen. */
const flash = soft({
  width: 160,
  height: 90,
  draw(context, width, height) {
    context.fillStyle = glow(context, width / 2, height / 2, width * 0.6, [0, '#fffaf0'], [1, '#ffc95a70']);
    context.fillRect(0, 0, width, height);
  },
});

/** What views of heroes and rewards are made of, where the game's art has no path for it. */
export const heroKitPictures: Families<Look> = below('kit', {
  health: () => health,
  attack: () => attack,
  attackSign: () => sign('crossed-swords', 40),
  healthSign: () => sign('heart-plus', 40, '#ff5a6e'),
  heroFree: () => stamp('诸神令', palettes.gold),
  superRare: () => tag('超稀有', palettes.orange, 76, 32),
  triple: () => stamp('三倍奖励', palettes.crimson, 150, 50),
  darkRight: () => darkRight,
  flash: () => flash,
});
