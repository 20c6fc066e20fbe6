import type { Node } from './node.ts';

/** What can change on a node, one bit each. */
export const Change = {
  position: 1,
  /** Scale or angle. */
  turn: 2,
  /** Size or anchor. */
  size: 4,
  opacity: 8,
  /** The node's own `active`. */
  shown: 16,
  /** Children came, went or changed places. */
  children: 32,
  layer: 64,
  /** Something that a component of the node draws. */
  look: 128,
  /** Size or `active` of a child; this and what follows is only noted where somebody watches. */
  childSize: 256,
  /** Scale or angle of a child. */
  childTurn: 512,
  parentSize: 1024,
} as const;

export type Watcher = { changes: number; callback: (changes: number) => void };

let changedNodes: Node[] = [];

export function markChanged(node: Node, changes: number) {
  if (!node.changed) changedNodes.push(node);
  node.changed |= changes;
}

/** The nodes that changed since the last call, each with its bits in `changed`; whoever takes them clears the bits. */
export function takeChanged(): Node[] {
  const taken = changedNodes;
  changedNodes = [];
  return taken;
}
