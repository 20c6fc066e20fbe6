import { Animation, hold, type Node, type Point, type Prefab, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playToEnd } from '#src/ui/runtime/spines.ts';
import { skeletonPaths } from './effectPaths.ts';

/** The end of an effect. The battle's messages may wait for it. */
export type Done = () => void;

type SkeletonOptions = { clip?: string; index?: number; at?: Point; done?: Done };
/** Gets the new effect, and what ends it. */
type Begin = (effect: Node, end: Done) => void;

/** Only the first call counts. */
export function once(done: Done | undefined): Done {
  let waiting = done;
  return () => {
    const run = waiting;
    waiting = undefined;
    run?.();
  };
}

/**
 * Makes the nodes of a battle's effects, and destroys them at their end. That end is told exactly once, also if the art
 * is missing or the effect's parent goes first; once the battle is over, nothing is told any more.
 */
export class EffectLayer {
  private isClosed = false;
  /** What lasts until it is removed, by key. */
  private readonly spineMap = new Map<string, RuntimeSpine>();

  constructor(readonly node: Node) {}

  close() {
    this.isClosed = true;
    this.spineMap.clear();
  }

  /** Where a node's origin lies on the layer. */
  placeOf(node: Node): Point {
    return this.node.toLocal(node.toWorld({ x: 0, y: 0 }));
  }

  after(seconds: number, run: () => void) {
    tween({}, this.node)
      .delay(seconds)
      .call(() => this.isClosed || run())
      .start();
  }

  /** A skeleton that plays once. */
  skeleton(parent: Node | undefined, path: string, options: SkeletonOptions = {}): Node | undefined {
    const { clip = 'animation', index, at, done } = options;
    if (!parent) return void done?.();
    const spine = this.add(parent, path, index);
    if (at) spine.node.setPosition(at.x, at.y);
    this.playOnce(spine, path, clip, this.endOf(spine.node, done));
    return spine.node;
  }

  /** Without its art a skeleton would keep everybody waiting for half a second. */
  playOnce(spine: RuntimeSpine, path: string, clip: string, end: Done) {
    const asset = `resruntime/animate/${path}`;
    if (!GameCore.hasRef(asset)) GameCore.res.load(asset, 'skeleton', (_, data) => data || end());
    playToEnd(spine, path, clip, end);
  }

  /** A prefab that begins inside the call if it has been used before. */
  prefab(parent: Node | undefined, path: string, done: Done | undefined, begin: Begin) {
    if (!parent) return done?.();
    const start = (prefab: Prefab | undefined) => {
      if (!prefab) return done?.();
      const effect = prefab.instantiate();
      parent.addChild(effect);
      begin(effect, this.endOf(effect, done));
    };
    if (GameCore.hasRef(path)) return start(GameCore.getRes<Prefab>(path));
    GameCore.res.load(path, 'prefab', (_, prefab) => {
      if (this.isClosed) return;
      if (prefab) GameCore.addResRef(path, prefab);
      start(prefab);
    });
  }

  /** Plays a clip of a prefab, by default its own. */
  static playClip(effect: Node, end: Done, which?: number) {
    const animation = effect.component(Animation);
    if (!animation) return end();
    effect.once('finished', end);
    animation.play(which);
  }

  // ---- lasting effects ----

  /** A new, empty skeleton for a path, in place of the one that has this key. */
  store(key: string, parent: Node, path: string, index?: number): RuntimeSpine {
    this.remove(key);
    const spine = this.add(parent, path, index);
    this.spineMap.set(key, spine);
    return spine;
  }
  stored(key: string): RuntimeSpine | undefined {
    const spine = this.spineMap.get(key);
    return spine?.life.over ? undefined : spine;
  }
  remove(key: string) {
    this.stored(key)?.node.destroy();
    this.spineMap.delete(key);
  }

  private add(parent: Node, path: string, index: number | undefined): RuntimeSpine {
    const spine = addSpine(parent, index);
    // A battle sees few of these twice.
    spine.decRefImmidiate = path.startsWith(skeletonPaths.path_usecard) || path === skeletonPaths.path_juexingSpell;
    return spine;
  }

  private endOf(effect: Node, done: Done | undefined): Done {
    const end = once(() => {
      effect.destroy();
      if (!this.isClosed) done?.();
    });
    // Not at once: it may be the whole scene that goes.
    hold(effect, { release: () => this.after(0, end) });
    return end;
  }
}
