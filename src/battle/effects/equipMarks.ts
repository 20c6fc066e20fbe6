import type { Node, Point } from '#engine';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playToEnd } from '#src/ui/runtime/spines.ts';
import type { EffectLayer } from './effectLayer.ts';
import { equipSkeleton, trailPrefab } from './effectPaths.ts';
import { attackBadgeOf } from './heroParts.ts';
import { fly } from './projectiles.ts';

export const TRAIL_SECONDS = 0.8;

/** Among the children of a hero's card: over his art, below his numbers. */
export const BELOW_NUMBERS = 4;

/** Where a mark sits on a hero's card, and the clip in which it rests. */
type Seat = { rest: 'equiped' | 'equiped2'; index?: number; isOnAttack?: boolean };
const FLOWN_IN: Seat = { rest: 'equiped' };
const SETTLED: Seat = { rest: 'equiped2', index: BELOW_NUMBERS };
/** By template. */
const SEATS: Partial<Record<number, Seat>> = {
  15: FLOWN_IN,
  16: FLOWN_IN,
  17: { rest: 'equiped2', index: 0, isOnAttack: true },
  28: SETTLED,
  36: SETTLED,
};

const keyOf = (template: number, hero: Node) => equipSkeleton(template) + hero.id;

/** What equipment leaves on a hero's card for as long as he wears it. */
export class EquipMarks {
  /** The marks whose trail is still on its way: equipment may be lost before that arrives. */
  private readonly expected = new Set<string>();

  constructor(private readonly layer: EffectLayer) {}

  /** At once and at rest; most equipment leaves none. */
  show(template: number, hero: Node) {
    const seat = SEATS[template];
    if (seat) playLoop(this.add(template, hero, seat), equipSkeleton(template), seat.rest);
  }

  /** From a point on the screen to the hero's attack, where it stays. */
  flyIn(template: number, hero: Node, start: Point) {
    const { layer } = this;
    const key = keyOf(template, hero);
    const flight = { path: trailPrefab(template), seconds: TRAIL_SECONDS };
    this.expected.add(key);
    fly(layer, flight, layer.node.toLocal(start), layer.placeOf(attackBadgeOf(hero)), () => {
      if (this.expected.delete(key)) this.show(template, hero);
    });
  }

  /** Appears in its place, and stays. */
  settle(template: number, hero: Node) {
    const path = equipSkeleton(template);
    const mark = this.layer.stored(keyOf(template, hero)) ?? this.add(template, hero, SEATS[template]);
    playToEnd(mark, path, 'equiped1', () => playLoop(mark, path, 'equiped2'));
  }

  flash(template: number, hero: Node) {
    const path = equipSkeleton(template);
    const mark = this.layer.stored(keyOf(template, hero));
    if (mark) playToEnd(mark, path, 'effected', () => playLoop(mark, path, 'equiped'));
  }

  remove(template: number, hero: Node) {
    this.expected.delete(keyOf(template, hero));
    this.layer.remove(keyOf(template, hero));
  }

  private add(template: number, hero: Node, { index, isOnAttack }: Seat = SETTLED): RuntimeSpine {
    const parent = isOnAttack ? attackBadgeOf(hero) : hero;
    return this.layer.store(keyOf(template, hero), parent, equipSkeleton(template), index);
  }
}
