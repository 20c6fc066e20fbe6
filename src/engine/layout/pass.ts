import { guarded, log } from '../core/log.ts';
import { depth, whenLoaded } from '../tree/life.ts';
import type { Node } from '../tree/node.ts';
import type { Arranger } from './arranger.ts';

/** More than nested layouts need. Settings that contradict each other would go on for ever. */
const MOST_ROUNDS = 50;

const alignments = new Set<Arranger>();
const layouts = new Set<Arranger>();
let alignsWhenLoaded = false;

/** Has a node placed in its parent's box with the next layout, or before the activation under way is over. */
export function alignSoon(alignment: Arranger) {
  alignments.add(alignment);
  if (alignsWhenLoaded) return;
  alignsWhenLoaded = true;
  whenLoaded(() => {
    runAlignments();
    alignsWhenLoaded = false;
  });
}

/** Has what lies in a node placed with the next layout. */
export const layOutSoon = (layout: Arranger) => void layouts.add(layout);

/** Brings every alignment that is out of date up to date, parents first. */
function runAlignments() {
  for (let round = 0; alignments.size; round++) arrangeAll(byDepth([...alignments]), alignments, round);
}

/**
 * Brings everything that is out of date up to date: alignments from the outside in, layouts from the inside out.
 * With a node, only the layouts in it.
 */
export function runLayout(within?: Node) {
  for (let round = 0; alignments.size || layouts.size; round++) {
    runAlignments();
    const due = [...layouts].filter(({ node }) => !within || isIn(node, within));
    if (!due.length) return;
    arrangeAll(byDepth(due).reverse(), layouts, round);
  }
}

/** Each leaves the line only when it is done, so that what it changes itself doesn't call it again. */
function arrangeAll(due: Arranger[], line: Set<Arranger>, round: number) {
  if (round === MOST_ROUNDS) log.error(`the layout of "${due[0].node.name}" never settles`);
  for (const arranger of due) {
    if (round < MOST_ROUNDS) guarded('layout', arranger.arrange, arranger);
    line.delete(arranger);
  }
}

const byDepth = (arrangers: Arranger[]): Arranger[] =>
  arrangers
    .map((arranger) => ({ arranger, depth: depth(arranger.node) }))
    .sort((a, b) => a.depth - b.depth)
    .map(({ arranger }) => arranger);

function isIn(node: Node, root: Node): boolean {
  for (let n: Node | undefined = node; n; n = n.parent) if (n === root) return true;
  return false;
}
