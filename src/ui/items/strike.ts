import type { Graphics, Label } from '#engine';

const OVERHANG = 6;

/** Draws a line through a text as wide as it is now, from the text's middle. */
export function strike(line: Graphics, { node }: Label) {
  const length = Math.trunc(node.width + OVERHANG);
  line.clear();
  line.moveTo(Math.floor(-length / 2), 0);
  line.lineTo(Math.floor(length / 2), 0);
  line.stroke();
}
