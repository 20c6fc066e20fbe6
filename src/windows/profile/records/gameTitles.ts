import type { Node } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** Shows the titles that a player won in a game on the pictures of a row; those without a title are hidden. */
export function showTitles(row: Node, titles: readonly string[]) {
  for (const [i, image] of row.componentsBelow(RuntimeImg).entries()) {
    image.node.active = !!titles[i];
    if (titles[i]) image.load(`mvp/${titles[i]}`);
  }
}
