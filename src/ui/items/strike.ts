import type { Label, Node } from '#engine';

const OVERHANG = 6;

/** Lays a line over a text, a little wider than that is now. */
export function strike(line: Node, { node }: Label) {
  line.width = Math.trunc(node.width + OVERHANG);
}
