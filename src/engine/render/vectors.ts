/*
 * Replays the steps of a vector drawing into a Pixi graphics object, and measures the box they
 * fill. Both walk the same list, where each step is a path with one stroke or fill. They share no
 * state, so neither needs the other to run first.
 */
import type { Graphics as PixiGraphics } from 'pixi.js';
import type { Box } from '../core/geometry.ts';
import type { Graphics, GraphicsStep, PathPart } from '../view/graphics.ts';

/** Draws again what a vector drawing shows, or only its shapes. */
export function trace(to: PixiGraphics, { steps }: Graphics, asShape = false) {
  to.clear();
  for (const step of steps) {
    // Without a fresh path, a step would also paint the shapes of the steps before it.
    to.beginPath();
    for (const part of step.path) follow(to, part);
    if ('stroke' in step) to.stroke({ color: step.stroke, alpha: asShape ? 1 : step.alpha, width: step.lineWidth });
    else to.fill({ color: step.fill, alpha: asShape ? 1 : step.alpha });
  }
}

function follow(to: PixiGraphics, part: PathPart) {
  if (part.kind === 'rect' && part.radius) to.roundRect(part.x, part.y, part.width, part.height, part.radius);
  else if (part.kind === 'rect') to.rect(part.x, part.y, part.width, part.height);
  else if (part.kind === 'circle') to.circle(part.x, part.y, part.radius);
  else if (part.kind === 'moveTo') to.moveTo(part.x, part.y);
  else if (part.kind === 'lineTo') to.lineTo(part.x, part.y);
  else to.closePath();
}

/** A box round all of a vector drawing. */
export function boundsOf({ steps }: Graphics): Box | undefined {
  const xs: number[] = [];
  const ys: number[] = [];
  const add = (step: GraphicsStep, x: number, y: number, reach = 0) => {
    // The corners of a thick line stand out further than its width.
    const margin = reach + ('stroke' in step ? step.lineWidth * 2 : 0);
    // A circle at x 10 with radius 5 and a line of 2 has margin 9: 1 to 19.
    xs.push(x - margin, x + margin);
    ys.push(y - margin, y + margin);
  };
  for (const step of steps) {
    for (const part of step.path) {
      if (part.kind === 'close') continue;
      add(step, part.x, part.y, part.kind === 'circle' ? part.radius : 0);
      if (part.kind === 'rect') add(step, part.x + part.width, part.y + part.height);
    }
  }
  // With no points, `Math.min` would give Infinity.
  if (!xs.length) return undefined;
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}
