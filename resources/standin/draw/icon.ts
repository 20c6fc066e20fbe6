import icons from '../icons.json';
import { type Canvas, fill, vertical } from './paint.ts';

type Drawn = keyof typeof icons;

/** Figures put together from several icons, each with its middle and size; a negative size looks the other way. */
const composed = {
  herald: [
    ['sandal', 318, 357, 290],
    ['liberty-wing', 98, 254, -176],
    ['caduceus', 356, 166, 290],
  ],
  'sun-archer': [
    ['high-shot', 190, 324, 356],
    ['sun', 416, 98, 164],
    ['sun', 246, 78, 116],
    ['sun', 440, 268, 116],
  ],
} as const satisfies { readonly [name: string]: readonly (readonly [Drawn, x: number, y: number, size: number])[] };

export type IconName = Drawn | keyof typeof composed;

/** Icons by their names, with spaces between. */
export const iconList = (names: string): IconName[] =>
  names.split(' ').map((name) => {
    if (name in icons || name in composed) return name as IconName;
    throw new Error(`there is no icon "${name}": run scripts/icons.mjs`);
  });

const shapes = new Map<IconName, Path2D>();
function shapeOf(name: IconName): Path2D {
  const known =
    shapes.get(name) ?? (name in composed ? compose(name as keyof typeof composed) : new Path2D(icons[name as Drawn]));
  shapes.set(name, known);
  return known;
}
function compose(name: keyof typeof composed): Path2D {
  const whole = new Path2D();
  for (const [part, x, y, size] of composed[name]) {
    const [across, down] = [size / 512, Math.abs(size) / 512];
    whole.addPath(shapeOf(part), new DOMMatrix([across, 0, 0, down, x - 256 * across, y - 256 * down]));
  }
  return whole;
}

/** Draws with an icon's shape, 512 wide and high, in a square. */
export function withIcon(
  context: Canvas,
  name: IconName,
  x: number,
  y: number,
  size: number,
  draw: (shape: Path2D) => void,
) {
  context.save();
  context.translate(x, y);
  context.scale(size / 512, size / 512);
  draw(shapeOf(name));
  context.restore();
}

/** Fills an icon's shape in a square; colours of gradients run from its top to its bottom. */
export const paintIcon = (context: Canvas, name: IconName, x: number, y: number, size: number, ...colors: string[]) =>
  withIcon(context, name, x, y, size, (shape) => fill(context, shape, vertical(context, 0, 512, ...colors)));
