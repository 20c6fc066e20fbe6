import icons from '../icons.json';
import { type Canvas, vertical } from './paint.ts';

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

/** Fills an icon's shape in a square; colours of gradients run from its top to its bottom. */
export function paintIcon(context: Canvas, name: IconName, x: number, y: number, size: number, ...colors: string[]) {
  context.save();
  context.translate(x, y);
  context.scale(size / 512, size / 512);
  context.fillStyle = vertical(context, 0, 512, ...colors);
  context.fill(shapeOf(name));
  context.restore();
}
