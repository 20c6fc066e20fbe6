import { Asset, log, type Node, type Prefab } from '#engine';
import { ResKeeper } from './resKeeper.ts';

/** Ties assets to the lives of nodes. */
export class ResUtil {
  /** The node's own keeper; without one a new one if asked for, else the nearest above. */
  static getResKeeper(node: Node | undefined, create = false): ResKeeper | undefined {
    if (!node) return undefined;
    return node.component(ResKeeper) ?? (create ? node.addComponent(ResKeeper) : ResUtil.getResKeeper(node.parent));
  }

  /** The prefab stays loaded while the node lives. */
  static instantiate(prefab: Prefab): Node {
    const node = prefab.instantiate();
    ResUtil.assignWith(prefab, node, true);
    return node;
  }

  /** Hands an asset to the node's keeper, and gives it back. */
  static assignWith<T extends Asset>(asset: T | undefined, node: Node, create = false): T | undefined {
    const keeper = ResUtil.getResKeeper(node, create);
    if (!keeper || !(asset instanceof Asset)) {
      log.error(`"${node.name}" can't keep "${asset?.path}"`);
      return undefined;
    }
    keeper.cacheAsset(asset);
    return asset;
  }

  /** Loads through the nearest keeper, with the arguments of `ResLoader.load`. */
  static load(node: Node, ...args: unknown[]) {
    const keeper = ResUtil.getResKeeper(node);
    if (keeper) Reflect.apply(keeper.load, keeper, args);
    else log.error(`"${node.name}" has no keeper to load "${args[0]}"`);
  }

  /** Where a character stands after `n` of its kind; its last place if there are fewer, -1 if there is none. */
  static findCharPos(text: string, character: string, n: number): number {
    const places = text.split('').flatMap((each, place) => (each === character ? [place] : []));
    return places[n] ?? places.at(-1) ?? -1;
  }

  /** The calls that led here, one a line, without so many of the innermost. */
  static getCallStack(dropped: number): string {
    const stack = new Error().stack ?? '';
    return stack.slice(ResUtil.findCharPos(stack, '\n', dropped) + 1);
  }
}
