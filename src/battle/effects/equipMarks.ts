import type { Node, Point } from '#engine';
import type { EffectLayer } from './effectLayer.ts';
import { equipSkeleton, trailPrefab } from './effectPaths.ts';
import { attackBadgeOf } from './heroParts.ts';
import { fly } from './projectiles.ts';
import { playLoop, playThen } from './spines.ts';

export const TRAIL_SECONDS = 0.8;

const keyOf = (template: number, hero: Node) => equipSkeleton(template) + hero.id;

/** What equipment leaves on a hero's card for as long as he wears it. */
export class EquipMarks {
  /** The marks whose trail is still on its way: equipment may be lost before that arrives. */
  private readonly expected = new Set<string>();

  constructor(private readonly layer: EffectLayer) {}

  /** From a point on the screen to the hero's attack, where it stays. */
  flyIn(template: number, hero: Node, start: Point) {
    const { layer } = this;
    const [key, path] = [keyOf(template, hero), equipSkeleton(template)];
    const flight = { path: trailPrefab(template), seconds: TRAIL_SECONDS };
    this.expected.add(key);
    fly(layer, flight, layer.node.toLocal(start), layer.placeOf(attackBadgeOf(hero)), () => {
      if (this.expected.delete(key)) playLoop(layer.store(key, hero, path), path, 'equiped');
    });
  }

  /** Appears among the parent's children, and stays. */
  settle(template: number, hero: Node, parent: Node, index: number) {
    const [key, path] = [keyOf(template, hero), equipSkeleton(template)];
    const mark = this.layer.stored(key) ?? this.layer.store(key, parent, path, index);
    playThen(mark, path, 'equiped1', () => playLoop(mark, path, 'equiped2'));
  }

  flash(template: number, hero: Node) {
    const path = equipSkeleton(template);
    const mark = this.layer.stored(keyOf(template, hero));
    if (mark) playThen(mark, path, 'effected', () => playLoop(mark, path, 'equiped'));
  }

  remove(template: number, hero: Node) {
    this.expected.delete(keyOf(template, hero));
    this.layer.remove(keyOf(template, hero));
  }
}
