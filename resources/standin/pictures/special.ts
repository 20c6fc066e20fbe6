/*
 * Makes pictures that depend on an id, a level or a size, or that lie over something else. Each is
 * a Look: measures, sometimes captions, and a draw function that paints on the context it is
 * given. Some build on another Look by copying its fields and wrapping its draw. Several drawings
 * move the origin or change the opacity and don't set it back, so the order of steps matters: what
 * needs the plain context is painted first, and the shifted sign or emblem last.
 */
import { plate } from '../draw/controls.ts';
import { thing } from '../draw/figures.ts';
import { type IconName, iconList, paintIcon } from '../draw/icon.ts';
import { caption, type Look, soft } from '../draw/look.ts';
import { chamfered, diamond, faint, fill, glow, outline, slanted, write } from '../draw/paint.ts';
import { bySkinQuality, gold, type Palette, palettes } from '../draw/palette.ts';
import { arrow, sign } from '../draw/signs.ts';

/** Borders and covers differ by their ids. */
const borderColors = [
  palettes.gold,
  palettes.blue,
  palettes.purple,
  palettes.orange,
  palettes.crimson,
  palettes.ice,
  palettes.violet,
  palettes.teal,
];
/**
 * Ids past the end of the list start again: 8 gets the gold of 0, and 13 the ice of 5. Ids must be
 * whole and not negative, because % keeps the sign and the index would find nothing.
 */
export const borderOf = (id: number): Palette => borderColors[id % borderColors.length];

/** A strip with a sign at its left end, and a line beside it. */
export function signed(ground: Look, icon: IconName, text = '', size = 24): Look {
  // The sign takes 0.76 of the height and starts 0.12 from the top, which leaves 0.12 below and so
  // centres it. The returned copy clears the ground's slice, since with a sign at one end the
  // strip is no longer alike between its corners.
  const side = ground.height * 0.76;
  return {
    ...ground,
    slice: undefined,
    captions: caption(text, 0, size, { x: ground.height * 0.35, maxWidth: ground.width - ground.height * 1.5 }),
    // The ground is painted before the origin moves; after the translate it would be shifted along
    // with the sign.
    draw(context, width, height) {
      ground.draw(context, width, height);
      context.translate(height * 0.25, height * 0.12);
      sign(icon, side).draw(context, side, side);
    },
  };
}

/** Who bans or chooses now, beside its sign. */
export function seatPrompt(seat: number, isEnemy: boolean, isBan: boolean): Look {
  // The height of 90 settles the layout in signed: the sign is 68.4 wide, and the text moves 31.5
  // to the right and may take 420 - 135 = 285.
  const ground = plate(isEnemy ? palettes.crimson : palettes.blue, 420, 90);
  return signed(ground, isBan ? 'cancel' : 'pointing', `${seat}号位${isBan ? '禁用' : '选择'}`, 42);
}

/**
 * Four emblems go with the eight colours of borderOf. Ids 1 and 5 share the star medal but differ
 * in blue and ice; from id 8 on, whole covers repeat. A fifth emblem would change which colour
 * meets which emblem.
 */
const coverEmblems = iconList('open-book star-medal laurel-crown rune-stone');
/** A book's cover with its back and emblem. */
export const bookCover = (id: number): Look => ({
  width: 300,
  height: 380,
  draw(context) {
    const [light, body, dark] = borderOf(id);
    const cover = chamfered(4, 4, 292, 372, 14);
    fill(context, cover, slanted(context, 0, 0, 300, 380, body, dark));
    fill(context, chamfered(4, 4, 40, 372, 10), '#00000050');
    outline(context, cover, slanted(context, 0, 0, 300, 380, gold.light, gold.deep), 4);
    outline(context, chamfered(56, 24, 222, 332, 16), faint(light, 0.7), 2);
    // Centres the emblem of 150: 92 + 75 = 167 is the middle of the inner frame, which runs from
    // 56 to 278, and 115 + 75 = 190 is half the height.
    context.translate(92, 115);
    thing({ icon: coverEmblems[id % coverEmblems.length], palette: borderOf(id) }, 150).draw(context, 150, 150);
  },
});

/** The ground of a skin in its book. */
export const skinGround = (quality: number): Look => ({
  width: 230,
  height: 330,
  draw(context) {
    // The palette is looked up only while drawing, so a quality without one throws here and not
    // when the Look is made.
    const [light, body, dark] = bySkinQuality[quality];
    const box = chamfered(2, 2, 226, 326, 14);
    fill(context, box, glow(context, 115, 140, 230, [0, body], [1, dark]));
    outline(context, box, slanted(context, 0, 0, 115, 330, light, body, light), 3);
  },
});

/** Three levels share a colour, by which a player tells at a glance who stands high. */
export const vipPalette = (level: number) =>
  [palettes.grey, palettes.green, palettes.blue, palettes.purple, palettes.gold][Math.ceil(level / 3)];

export const vipBadge = (level: number): Look => ({
  width: 64,
  height: 64,
  captions: caption(`V${level}`, -18, 17, { color: '#ffffff' }),
  draw(context) {
    // Level 0 alone is grey, 1 to 3 are green, 4 to 6 blue, 7 to 9 purple and 10 to 12 gold. Level
    // 12 is the highest that finds a palette.
    const [light, body, dark] = vipPalette(level);
    paintIcon(context, 'crown', 9, 0, 46, '#ffffff', light, body);
    // Painted after the crown, whose box reaches down to 46, so that the foot covers its lower end
    // from 39 on. The foot's middle lies at 50, which is where the caption's -18 from the centre
    // at 32 puts the level.
    const foot = chamfered(6, 39, 52, 22, 5);
    fill(context, foot, dark);
    outline(context, foot, light, 1.5);
  },
});

/** Darkens a scene at both sides, where texts stand, and leaves its figure alone. */
export const darkSides = soft(
  {
    width: 800,
    height: 60,
    draw(context, width, height) {
      // The shades differ only from left to right, so the height doesn't matter. The left edge is
      // darker than the right, 0.85 against 0.6.
      const shades = [0.85, 0.6, 0.1, 0, 0, 0, 0.2, 0.5, 0.6].map((alpha) => faint('#03060f', alpha));
      context.fillStyle = slanted(context, 0, 0, width, 0, ...shades);
      context.fillRect(0, 0, width, height);
    },
  },
  1,
);

/** Light on a tile under the pointer. */
export const shine = (width: number, height: number): Look => ({
  width,
  height,
  draw(context) {
    // Squeezes a round glow into the tile. On a tile of 200 by 100 the circle in a square of 200
    // becomes an ellipse 100 high, which is why the steps below measure with the width in both
    // directions.
    context.scale(1, height / width);
    context.fillStyle = glow(context, width / 2, width / 2, width / 2, [0, '#ffe6ae90'], [1, '#ffe6ae00']);
    context.fillRect(0, 0, width, width);
  },
});

/** A place that waits for a card. */
export const emptySlot = (icon?: IconName, width = 154, height = 210): Look => ({
  width,
  height,
  draw(context) {
    const box = chamfered(2, 2, width - 4, height - 4, 11);
    fill(context, box, '#081226b8');
    context.setLineDash([9, 6]);
    outline(context, box, faint(gold.line, 0.6), 2);
    // Dashes stay on the context until they are cleared, and the sign drawn below would get them
    // too.
    context.setLineDash([]);
    if (!icon) return;
    const size = width * 0.42;
    context.translate((width - size) / 2, (height - size) / 2);
    // Set only after the box is done, so that the sign alone turns pale.
    context.globalAlpha = 0.45;
    sign(icon, size, '#8899c5').draw(context, size, size);
  },
});

/**
 * Size, slice and captions come over unchanged; only the drawing fades. The opacity is set and not
 * multiplied, so a look that sets globalAlpha itself, as emptySlot does for its sign, overrides it
 * from that point on.
 */
export const faded = (look: Look, opacity: number): Look => ({
  ...look,
  draw(context, width, height) {
    context.globalAlpha = opacity;
    look.draw(context, width, height);
  },
});

/** Asked for on purpose, and nothing is to be seen. */
export const clear = (width: number, height: number): Look => ({ width, height, draw: () => {} });

/** Dark ground for large words, without ends. */
export const band = (width: number, height: number): Look => ({
  width,
  height,
  draw(context) {
    context.fillStyle = slanted(
      context,
      0,
      0,
      width,
      0,
      '#050a1600',
      '#050a16e0',
      '#0d1d3ef0',
      '#050a16e0',
      '#050a1600',
    );
    context.fillRect(0, 0, width, height);
    // One gradient serves both lines, since it runs across only. It starts and ends with
    // transparent gold, so the lines fade out together with the ground.
    context.fillStyle = slanted(context, 0, 0, width, 0, faint(gold.line, 0), gold.line, faint(gold.line, 0));
    context.fillRect(0, 0, width, 2);
    context.fillRect(0, height - 2, width, 2);
  },
});

/** A number on a small badge. */
export const numbered = (number: number, size: number): Look => ({
  width: size,
  height: size,
  draw(context) {
    const field = diamond(size / 2, size / 2, size / 2 - 1);
    fill(context, field, '#0c1933e6');
    outline(context, field, gold.line, 1.5);
    write(context, String(number), size / 2, size / 2, size * 0.56, '#ffffff', 1);
  },
});

/** Hides who stands behind it. */
export const veil = (icon: IconName, width: number, height: number): Look => ({
  width,
  height,
  draw(context) {
    const box = chamfered(1, 1, width - 2, height - 2, 11);
    fill(context, box, glow(context, width / 2, height * 0.42, height * 0.7, [0, '#3a3560f5'], [1, '#0a0a1cf5']));
    outline(context, box, faint(gold.line, 0.6), 2);
    const size = width * 0.7;
    // The sign's middle falls on 0.42 of the height, the point from which the glow spreads. Change
    // both together.
    context.translate((width - size) / 2, height * 0.42 - size / 2);
    sign(icon, size, '#b9a9e0').draw(context, size, size);
  },
});

/** Over the own hero while he lies face down: his owner still sees him. */
export const ownVeil: Look = {
  width: 191,
  height: 266,
  draw(context, width, height) {
    const box = chamfered(1, 1, width - 2, height - 2, 11);
    // The alpha rises from 90 in the middle to e8 outside, in hex, so the hero shows through
    // around his face. The other veil uses f5 at both stops and hides nearly everything.
    fill(context, box, glow(context, width / 2, height * 0.38, height * 0.6, [0, '#2a245090'], [1, '#0a0a1ce8']));
    outline(context, box, '#b9a9e0', 2);
    context.translate(width / 2 - 24, 8);
    sign('cowled', 48, '#b9a9e0').draw(context, 48, 48);
  },
};

/** How many places somebody has won or lost. */
export const change = (places: number): Look => ({
  width: 60,
  height: 28,
  draw(context) {
    // Zero goes the way of a loss: it gets the red colour, the turn of 90 and the number 0.
    const color = places > 0 ? '#31F797' : '#ff6b6b';
    // The number below is placed from the picture's own corner, so the arrow's shift has to be
    // undone before it is written.
    context.save();
    context.translate(2, 2);
    arrow(20, 24, places > 0 ? -90 : 90, color).draw(context, 20, 24);
    context.restore();
    write(context, String(Math.abs(places)), 40, 14, 22, color, 1.5);
  },
});

export const checkBox = (isOn: boolean): Look => ({
  width: 36,
  height: 36,
  draw(context) {
    const box = chamfered(2, 2, 32, 32, 6);
    fill(context, box, '#060d1ce6');
    outline(context, box, gold.line, 2);
    if (isOn) paintIcon(context, 'check-mark', 5, 4, 27, '#ffffff', '#7dffb0');
  },
});
