import icons from '../icons.json';
import { type Canvas, fill, vertical } from './paint.ts';

export type IconName = keyof typeof icons;

/** Icons by their names, with spaces between. */
export const iconList = (names: string): IconName[] =>
  names.split(' ').map((name) => {
    if (name in icons) return name as IconName;
    throw new Error(`there is no icon "${name}": run scripts/icons.mjs`);
  });

const shapes = new Map<IconName, Path2D>();
function shapeOf(name: IconName): Path2D {
  const known = shapes.get(name) ?? new Path2D(icons[name]);
  shapes.set(name, known);
  return known;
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
