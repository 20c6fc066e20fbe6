import { type IconName, paintIcon } from './icon.ts';
import type { Look } from './look.ts';
import {
  type Canvas,
  chamfered,
  circle,
  diamond,
  faint,
  fill,
  glow,
  outline,
  paintShared,
  rays,
  slanted,
  vertical,
} from './paint.ts';
import { gold, type Palette } from './palette.ts';

/** A figure in relief: lit from above, with the shadow that it throws on its ground. */
export function paintFigure(context: Canvas, icon: IconName, x: number, y: number, size: number, palette: Palette) {
  const [light, body, dark] = palette;
  const depth = size / 40;
  paintIcon(context, icon, x + depth * 0.8, y + depth * 1.5, size, faint(dark, 0.6));
  paintIcon(context, icon, x, y - depth * 0.25, size, '#ffffff');
  paintIcon(context, icon, x, y + depth * 0.2, size, '#ffffff', light, light, body);
}

/** A disc in a figure's own colours, on the ground of its kind. */
export function paintAccent(context: Canvas, x: number, y: number, radius: number, [light, body, dark]: Palette) {
  fill(context, circle(x, y, radius), glow(context, x, y, radius * 1.5, [0, body], [0.45, body], [1, dark]));
  fill(context, rays(x, y, radius, 18), '#ffffff14');
  outline(context, circle(x, y, radius), faint(light, 0.8), radius / 38);
}

/** The empty frame of cards and cells: a metal edge round a field with rays. */
function paintFrame(context: Canvas, width: number, height: number, palette: Palette, middle: number, isEmpty = false) {
  const [light, body, dark] = palette;
  const edge = Math.max(5, width / 30);
  const corner = edge * 1.8;
  const y = height * middle;
  const inner = chamfered(edge, edge, width - 2 * edge, height - 2 * edge, corner * 0.8);
  fill(context, chamfered(0.5, 0.5, width - 1, height - 1, corner + 0.5), '#05080f');
  fill(
    context,
    chamfered(1.5, 1.5, width - 3, height - 3, corner),
    slanted(context, 0, 0, width * 0.35, height, light, body, body, light, body),
  );
  context.save();
  context.clip(inner);
  context.fillStyle = glow(context, width / 2, y, height * 0.72, [0, body], [0.42, body], [1, dark]);
  context.fillRect(0, 0, width, height);
  // What will lie on an empty field has its colours: a bright middle would swallow it.
  if (!isEmpty) {
    context.fillStyle = glow(context, width / 2, y, height * 0.34, [0, faint(light, 0.8)], [1, faint(light, 0)]);
    context.fillRect(0, 0, width, height);
  }
  fill(context, rays(width / 2, y, height, 18), '#ffffff1c');
  context.fillStyle = vertical(context, 0, height, '#00000030', '#00000000', '#00000000', '#00000070');
  context.fillRect(0, 0, width, height);
  context.restore();
  outline(context, inner, '#ffffff66');
}

type Framed = {
  icon?: IconName;
  palette: Palette;
  width: number;
  height: number;
  /** Height of the dark foot for names and numbers. */
  foot?: number;
  /** Raises the foot's middle to a peak and sets the figure in a ring. */
  grand?: boolean;
  /** The figure's own colours. */
  accent?: Palette;
  /** Colour of a thin inner edge. */
  inner?: string;
  /** A golden edge with a jewel. */
  jewelled?: boolean;
};

/** A figure before rays in a metal frame: cards, heroes, spirits. */
export const framed = ({ icon, palette, width, height, foot = 0, grand, accent, inner, jewelled }: Framed): Look => ({
  width,
  height,
  draw(context) {
    const edge = Math.max(5, width / 30);
    const room = height - foot - edge;
    const middle = (edge + room) / 2;
    const key = `frame ${palette} ${foot} ${grand} ${inner} ${jewelled}`;
    paintShared(context, key, width, height, (shared) => {
      paintFrame(shared, width, height, palette, middle / height);
      if (grand) paintCircle(shared, width / 2, middle, width * 0.4, palette[0]);
      if (foot) paintFoot(shared, width, height, edge, foot, palette[0], grand ? width / 16 : 0);
      if (inner)
        outline(shared, chamfered(edge + 3, edge + 3, width - 2 * edge - 6, height - 2 * edge - 6, edge), inner, 2);
      if (jewelled) paintGoldenEdge(shared, width, height, edge);
    });
    if (!icon) return;
    const size = Math.min(room - edge * 2, width - edge * 4) * (grand ? 0.94 : 0.84);
    if (accent) paintAccent(context, width / 2, middle, width * 0.42, accent);
    paintFigure(context, icon, (width - size) / 2, middle - size / 2, size, accent ?? palette);
  },
});

function paintCircle(context: Canvas, x: number, y: number, radius: number, color: string) {
  outline(context, circle(x, y, radius), faint(color, 0.55), radius / 38);
  context.setLineDash([radius / 25, radius / 8.4]);
  outline(context, circle(x, y, radius * 1.1), faint(color, 0.28), radius / 12);
  context.setLineDash([]);
}

function paintFoot(
  context: Canvas,
  width: number,
  height: number,
  edge: number,
  foot: number,
  color: string,
  peak: number,
) {
  const top = height - foot;
  context.save();
  context.clip(chamfered(edge, edge, width - 2 * edge, height - 2 * edge, edge * 1.4));
  const ground = new Path2D();
  ground.moveTo(0, top);
  ground.lineTo(width / 2, top - peak);
  ground.lineTo(width, top);
  ground.lineTo(width, height);
  ground.lineTo(0, height);
  fill(context, ground, vertical(context, top, height, '#0b1428e0', '#050a16f2'));
  const line = new Path2D();
  line.moveTo(edge * 2, top + 1);
  line.lineTo(width / 2, top - peak + 1);
  line.lineTo(width - edge * 2, top + 1);
  outline(context, line, slanted(context, 0, 0, width, 0, faint(color, 0), color, faint(color, 0)), width / 120);
  context.restore();
}

function paintGoldenEdge(context: Canvas, width: number, height: number, edge: number) {
  const golden = slanted(context, 0, 0, width * 0.4, height, gold.light, gold.deep, gold.light, gold.deep, gold.light);
  outline(
    context,
    chamfered(edge * 0.45, edge * 0.45, width - edge * 0.9, height - edge * 0.9, edge * 1.8),
    golden,
    edge * 0.6,
  );
  for (const x of [edge * 1.1, width - edge * 1.1]) {
    for (const y of [edge * 1.1, height - edge * 1.1]) fill(context, diamond(x, y, edge * 0.9), golden);
  }
  const jewel = diamond(width / 2, edge * 1.55, edge * 1.7, edge * 1.45);
  fill(context, jewel, vertical(context, 0, edge * 3, '#ffffff', '#ffe6ae', '#c98f3f'));
  outline(context, jewel, gold.dark, edge / 6);
}

/** An empty cell for a thing, with rays in its quality's colour. */
export const cell = (palette: Palette, width = 118, height = width): Look => ({
  width,
  height,
  draw: (context) =>
    paintShared(context, `cell ${palette}`, width, height, (shared) =>
      paintFrame(shared, width, height, palette, 0.48, true),
    ),
});

/** A border with an open middle: round heads, cards and cells show through it. */
export function ring(
  palette: Palette,
  width: number,
  height = width,
  isRound = width === height,
  hasJewels = true,
): Look {
  const [light, body, dark] = palette;
  const edge = Math.max(4, Math.min(width, height) / 22);
  const box = (inset: number) =>
    isRound
      ? circle(width / 2, height / 2, width / 2 - inset)
      : chamfered(inset, inset, width - 2 * inset, height - 2 * inset, edge * 2.4 - inset * 0.6);
  return {
    width,
    height,
    draw(context) {
      outline(context, box(edge * 0.8), dark, edge * 1.5);
      outline(
        context,
        box(edge * 0.8),
        slanted(context, 0, 0, width * 0.5, height, light, body, light, body, light),
        edge,
      );
      outline(context, box(edge * 0.42), faint(light, 0.7), edge / 6);
      if (!hasJewels) return;
      const places = isRound
        ? [
            [width / 2, edge],
            [width / 2, height - edge],
            [edge, height / 2],
            [width - edge, height / 2],
          ]
        : [
            [width / 2, edge],
            [width / 2, height - edge],
          ];
      for (const [x, y] of places) {
        fill(context, diamond(x, y, edge * 1.1), vertical(context, y - edge, y + edge, '#ffffff', light, body));
        outline(context, diamond(x, y, edge * 1.1), dark, edge / 6);
      }
    },
  };
}
