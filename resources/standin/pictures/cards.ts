import type { Look } from '../draw/look.ts';
import { chamfered, circle, faint, fill, outline, vertical } from '../draw/paint.ts';
import { gold } from '../draw/palette.ts';
import { sign } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';

/** Darkens a card from the top, within its corners. */
export const cardShade = (share: number): Look => ({
  width: 154,
  height: 210,
  draw(context, width, height) {
    context.clip(chamfered(0, 0, width, height, 10));
    context.fillStyle = '#03061094';
    context.fillRect(0, 0, width, height * share);
  },
});

/** The ground of a card's number and suit. */
const pennant: Look = {
  width: 42,
  height: 72,
  draw(context) {
    const cloth = new Path2D('M2 1H39V58L20.5 68L2 58Z');
    fill(context, new Path2D('M4 3H42V60L22.5 71.5L4 60Z'), '#00000066');
    fill(context, cloth, vertical(context, 0, 68, '#fffaf0', '#f1e2c0'));
    outline(context, cloth, gold.deep, 1.4);
  },
};

/** Under a name that is written downwards. */
const nameStrip: Look = {
  width: 32,
  height: 32,
  slice: 10,
  draw(context) {
    const box = chamfered(1, 1, 30, 30, 6);
    fill(context, box, '#060c1ce6');
    outline(context, box, faint(gold.line, 0.55));
  },
};

const blankFoot: Look = {
  width: 140,
  height: 44,
  draw: (context) => fill(context, chamfered(0, 0, 140, 44, 5), vertical(context, 0, 44, '#0d1325', '#070b17')),
};

const coin = (rim: string): Look => ({
  width: 36,
  height: 36,
  draw(context) {
    fill(context, circle(18, 18, 16.5), '#070d1ef2');
    outline(context, circle(18, 18, 16), rim, 2);
  },
});

/** Round equipment that can be used now, 4 beyond its edges. */
const usable: Look = {
  width: 48,
  height: 48,
  slice: 20,
  draw(context) {
    const edge = chamfered(4, 4, 40, 40, 9);
    outline(context, edge, '#ffd76a44', 8);
    outline(context, edge, '#ffe6ae', 3);
  },
};

/** What the views of a battle's cards are made of, where the game's art has no path for it. */
export const cardKitPictures: Families<Look> = below('kit/card', {
  pennant: () => pennant,
  nameStrip: () => nameStrip,
  blankFoot: () => blankFoot,
  coolDown: () => coin('#ff7a7a'),
  remaining: () => coin('#7fe3a4'),
  lock: () => sign('padlock', 30),
  chains: () => sign('crossed-chains', 110, '#ff8f9a'),
  usable: () => usable,
});
