/*
 * Paints one moment of a layered figure on a 2D canvas. `paintFigure` takes each layer's place
 * from `placesAt` and its picture from `imageOf`, which keeps tinted canvases for later calls.
 */
import type { Picture, SkeletonData, SkeletonLayer } from '#engine';
import { colorText } from '#src/engine/core/color.ts';
import { placesAt } from '#src/engine/motion/skeletonPose.ts';
import type { Canvas } from '../draw/paint.ts';

/**
 * Keyed by picture, then by tint, so one picture in two tints has two canvases.
 */
let images = new WeakMap<Picture, Map<number, HTMLCanvasElement>>();
let fonts = 0;

/** A layer's picture in its tint, drawn once. */
function imageOf({ picture, tint = 0xffffff }: SkeletonLayer): HTMLCanvasElement | undefined {
  // Pictures that can't be drawn by code give nothing, and `paintFigure` skips their layers.
  if (typeof picture === 'string' || !('draw' in picture.source)) return undefined;
  // Characters that an earlier font lacked are painted anew.
  if (fonts !== document.fonts.size) images = new WeakMap();
  fonts = document.fonts.size;
  const byTint = images.get(picture) ?? new Map<number, HTMLCanvasElement>();
  images.set(picture, byTint);
  const known = byTint.get(tint);
  if (known) return known;
  const { width, height, source } = picture;
  const image = document.createElement('canvas');
  image.width = width;
  image.height = height;
  byTint.set(tint, image);
  const context = image.getContext('2d') as Canvas;
  context.save();
  source.draw(context, width, height);
  context.restore();
  // The fill below keeps only the transparency of a picture; white must return first, or painted
  // colours would be lost.
  if (tint === 0xffffff) return image;
  // Only what is there takes the colour.
  context.globalCompositeOperation = 'source-atop';
  context.fillStyle = colorText(tint);
  context.fillRect(0, 0, width, height);
  return image;
}

/** Paints a moment of a moving figure on a canvas, round its origin. */
export function paintFigure(context: Canvas, figure: SkeletonData, clip: string, seconds: number) {
  for (const [i, { x, y, scaleX, scaleY, angle, opacity }] of placesAt(figure, figure.clips[clip], seconds).entries()) {
    const layer = figure.layers[i];
    // Opacity is tested first, so unseen layers cost no painting.
    const image = opacity > 0 && imageOf(layer);
    if (!image) continue;
    const { width = image.width, height = image.height } = layer;
    context.save();
    // In figures y points up and angles run counterclockwise; the canvas has both the other way.
    context.translate(x, -y);
    context.rotate((-angle * Math.PI) / 180);
    context.scale(scaleX, scaleY);
    // A canvas ignores an alpha above 1 and would keep the previous one.
    context.globalAlpha = Math.min(1, opacity);
    if (layer.additive) context.globalCompositeOperation = 'lighter';
    context.drawImage(image, -width / 2, -height / 2, width, height);
    context.restore();
  }
}
