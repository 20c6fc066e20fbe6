/*
 * Hands a component's vector shapes to the pen through a pixi object kept for that component and
 * traced again at each draw.
 */
import { SmoothGraphics } from 'pixi.js';
import { Graphics } from '../../view/graphics.ts';
import { Mask } from '../../view/mask.ts';
import type { Drawer } from '../drawer.ts';
import { boundsOf, trace } from '../vectors.ts';

const shown = new WeakMap<Graphics, SmoothGraphics>();

export const graphicsDrawer: Drawer<Graphics> = {
  type: Graphics,
  // Beside an inverted mask it is that mask's hole.
  reach: (graphics) => (graphics.node.component(Mask)?.inverted ? undefined : boundsOf(graphics)),

  draw(graphics, pen) {
    const before = shown.get(graphics);
    // A destroyed object can't be used again, so it is replaced just as if there had been none.
    const vectors = before?.destroyed === false ? before : new SmoothGraphics();
    shown.set(graphics, vectors);
    trace(vectors, graphics);
    pen.put(vectors);
  },
};
