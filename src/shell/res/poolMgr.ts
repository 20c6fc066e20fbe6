import type { Node, Prefab } from '#engine';
import { PrefabFactories } from '../view/prefabFactories.ts';
import { ResUtil } from './resUtil.ts';

/** Where lists get their rows. Making a node is cheap, so none is used twice. */
export class PoolMgr {
  private static made: PoolMgr | undefined;
  static get instance(): PoolMgr {
    PoolMgr.made ??= new PoolMgr();
    return PoolMgr.made;
  }

  private readonly pools = new Map<string, Node[]>();
  private readonly givenBack = new Set<Node>();

  /** A new node; with a callback it goes there, at once. */
  getNode(path: string, take?: (node: Node | undefined) => void): Node | undefined {
    const node = PrefabFactories.createPrefabNode(path);
    if (!take) return node;
    take(node);
    return undefined;
  }

  /** The node stays as it is. It ends with the scene, even if it is detached and still listens. */
  putNode(node: Node, _path?: string) {
    this.givenBack.add(node);
  }

  /** Makes nodes ahead, in place of those that were made of a prefab of that name. */
  prePool(prefab: Prefab, _unused: unknown, count: number) {
    this.clearPool(prefab.name);
    const nodes = Array.from({ length: count }, () => ResUtil.instantiate(prefab));
    this.pools.set(prefab.name, nodes);
  }

  findNode(name: string): readonly Node[] | undefined {
    return this.pools.get(name);
  }

  clearPool(name: string) {
    for (const node of this.pools.get(name)?.splice(0) ?? []) node.destroy();
  }

  clearAll() {
    for (const name of this.pools.keys()) this.clearPool(name);
    for (const node of this.givenBack) if (!node.parent) node.destroy();
    this.givenBack.clear();
  }
}
