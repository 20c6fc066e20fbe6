import type { Drawing } from '#engine';
import { ink } from './palette.ts';

export type Canvas = CanvasRenderingContext2D;
const FULL_TURN = 2 * Math.PI;

/** Colours evenly spread from one height to another. */
export const vertical = (context: Canvas, top: number, bottom: number, ...colors: string[]) =>
  slanted(context, 0, top, 0, bottom, ...colors);

export function slanted(context: Canvas, x0: number, y0: number, x1: number, y1: number, ...colors: string[]) {
  if (colors.length === 1) return colors[0];
  const gradient = context.createLinearGradient(x0, y0, x1, y1);
  colors.forEach((color, i) => {
    gradient.addColorStop(i / (colors.length - 1), color);
  });
  return gradient;
}

/** Colours from a centre outwards, each with its share of the radius. */
export function glow(
  context: Canvas,
  x: number,
  y: number,
  radius: number,
  ...stops: [share: number, color: string][]
) {
  const gradient = context.createRadialGradient(x, y, 0, x, y, radius);
  for (const [share, color] of stops) gradient.addColorStop(share, color);
  return gradient;
}

/** "#rrggbb" with an opacity from 0 to 1. */
export const faint = (color: string, opacity: number) =>
  `${color}${Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0')}`;

/** The chamfered box that all frames share. */
export function chamfered(x: number, y: number, width: number, height: number, corner: number): Path2D {
  const path = new Path2D();
  path.moveTo(x + corner, y);
  path.lineTo(x + width - corner, y);
  path.lineTo(x + width, y + corner);
  path.lineTo(x + width, y + height - corner);
  path.lineTo(x + width - corner, y + height);
  path.lineTo(x + corner, y + height);
  path.lineTo(x, y + height - corner);
  path.lineTo(x, y + corner);
  path.closePath();
  return path;
}

export function diamond(x: number, y: number, radius: number, height = radius): Path2D {
  const path = new Path2D();
  path.moveTo(x, y - height);
  path.lineTo(x + radius, y);
  path.lineTo(x, y + height);
  path.lineTo(x - radius, y);
  path.closePath();
  return path;
}

export function circle(x: number, y: number, radius: number): Path2D {
  const path = new Path2D();
  path.arc(x, y, radius, 0, FULL_TURN);
  return path;
}

export function outline(context: Canvas, path: Path2D, color: string | CanvasGradient, width = 1) {
  context.strokeStyle = color;
  context.lineWidth = width;
  context.stroke(path);
}
export function fill(context: Canvas, path: Path2D, color: string | CanvasGradient) {
  context.fillStyle = color;
  context.fill(path);
}

/** Wedges of light round a centre. */
export function rays(x: number, y: number, radius: number, count: number): Path2D {
  const path = new Path2D();
  for (let i = 0; i < count; i++) {
    const turn = ((i + 0.25) / count) * FULL_TURN;
    path.moveTo(x, y);
    path.lineTo(x + Math.cos(turn) * radius, y + Math.sin(turn) * radius);
    path.lineTo(x + Math.cos(turn + 2 / count) * radius, y + Math.sin(turn + 2 / count) * radius);
    path.closePath();
  }
  return path;
}

const MOST_KEPT = 48;
const kept = new Map<string, HTMLCanvasElement | undefined>();

/**
 * Paints what many pictures share; it is kept for each key, size and density. Only from the second time on: a canvas of its
 * own takes fresh memory, which costs more than most drawings.
 */
export function paintShared(context: Canvas, key: string, width: number, height: number, draw: Drawing) {
  const { a, b } = context.getTransform();
  const density = Math.hypot(a, b);
  const name = `${key} ${width} ${height} ${density}`;
  const isKnown = kept.has(name);
  const canvas = kept.get(name) ?? (isKnown ? paintAlone(width, height, density, draw) : undefined);
  kept.delete(name);
  kept.set(name, canvas);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value as string);
  if (canvas) return context.drawImage(canvas, 0, 0, canvas.width / density, canvas.height / density);
  context.save();
  context.beginPath();
  context.rect(0, 0, width, height);
  context.clip();
  draw(context, width, height);
  context.restore();
}

function paintAlone(width: number, height: number, density: number, draw: Drawing): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width * density);
  canvas.height = Math.ceil(height * density);
  const context = canvas.getContext('2d') as Canvas;
  context.scale(density, density);
  draw(context, width, height);
  return canvas;
}

/** Paints what is so soft that a small canvas does, stretched. At more than 2 the grain of fine things would be seen. */
export function paintCoarsely(
  context: Canvas,
  width: number,
  height: number,
  draw: (context: Canvas) => void,
  coarse = 2,
) {
  const canvas = document.createElement('canvas');
  canvas.width = width / coarse;
  canvas.height = height / coarse;
  const small = canvas.getContext('2d') as Canvas;
  small.scale(1 / coarse, 1 / coarse);
  draw(small);
  context.drawImage(canvas, 0, 0, width, height);
}

/** Writes one line, its middle at (x, y). */
export function write(
  context: Canvas,
  text: string,
  x: number,
  y: number,
  size: number,
  color: string,
  border = 0,
  borderColor: string = ink,
) {
  context.font = `${size}px gameSerif, serif`;
  context.textAlign = 'center';
  context.textBaseline = 'alphabetic';
  context.lineJoin = 'round';
  // The middle of a digit or a Chinese character lies so high above the base line.
  const base = y + size * 0.37;
  if (border) {
    context.strokeStyle = borderColor;
    context.lineWidth = border * 2;
    context.strokeText(text, x, base);
  }
  context.fillStyle = color;
  context.fillText(text, x, base);
}
