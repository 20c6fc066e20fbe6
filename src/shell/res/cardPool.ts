import type { Component, Node } from '#engine';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { PrefabFactories } from '../view/prefabFactories.ts';
import { cleanForPool } from './pooled.ts';

let spare: Node[] = [];

// Not by `instanceof`: the class is made of things that need this pool.
const isCardView = (component: Component): component is BuildCardComp =>
  !!(component as Partial<BuildCardComp>).isPoolable;

/** Views of build cards that lists have given back, for the next list of the scene. */
export const cardPool = {
  take(forceNew: boolean): Node | undefined {
    // Lists that die with their scene give back views that die with them.
    spare = spare.filter((node) => node.isValid);
    return forceNew || !spare.length ? PrefabFactories.createBuildcard() : spare.pop();
  },

  /** Any other node is destroyed. */
  put(node: Node) {
    const view = node.components.find(isCardView);
    if (!view) return node.destroy();
    if (spare.includes(node)) return;
    cleanForPool(node, () => view.clear());
    spare.push(node);
  },

  clear() {
    for (const node of spare.splice(0)) node.destroy();
  },
};
