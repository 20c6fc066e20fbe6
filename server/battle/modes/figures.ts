// The figures of the identity mode: who gets which, who knows it, and what a robot concludes about the others.

import type { RoleFacts, Seat } from '../match.ts';
import { figureNotice } from '../setup.ts';
import type { Battle, Role, Said } from '../state.ts';
import type { Regard, Seating } from './mode.ts';

export const FIGURE = { godKing: 1, godGuard: 2, demonKing: 3, demonGuard: 4, forgotten: 100 };
const { godKing, godGuard, demonKing, demonGuard, forgotten } = FIGURE;

/** A camp's side is the figure of its king. */
export const CAMPS = [
  { king: godKing, guard: godGuard, spellId: 200096 },
  { king: demonKing, guard: demonGuard, spellId: 200097 },
];
export const campOf = (figure: number) => CAMPS.find(({ king, guard }) => figure === king || figure === guard);
export const campLedBy = (role: RoleFacts) => CAMPS.find(({ king }) => role.figure === king);

/** The camps are of one size, and one or two stand alone. */
export function figuresFor(players: number): number[] {
  const guards = Math.floor((players - 3) / 2);
  const camps = CAMPS.flatMap(({ king, guard }) => [king, ...Array<number>(guards).fill(guard)]);
  return [...camps, ...Array<number>(players - camps.length).fill(forgotten)];
}

function asDealt(figure: number): Partial<Seat> {
  const side = campOf(figure)?.king;
  return { figure, side, isFigureShown: figure === side };
}

export function dealFigures({ seats, setup, shuffled }: Seating): Seat[] {
  const left = shuffled(figuresFor(seats.length));
  const take = (figure: number) => {
    if (!left.includes(figure)) throw new Error(`there is no figure ${figure} left`);
    return left.splice(left.indexOf(figure), 1)[0];
  };
  const wished = [setup.figure ?? []].flat().map((figure) => figure && take(figure));
  const figures = seats.map((_, i) => wished[i] || take(left[0]));
  return seats.map((seat, i) => ({ ...seat, ...asDealt(figures[i]) }));
}

const noticeOf = (role: Role): Said => figureNotice(role, role.figure, role.firstFigure);

export const figuresKnownTo = (battle: Battle, viewer: Role): Said[] =>
  battle.roles.filter((role) => role === viewer || role.isFigureShown).map(noticeOf);

/** Also when he has changed it. */
export function showFigure(battle: Battle, role: Role) {
  role.isFigureShown = true;
  battle.tell(noticeOf(role));
}

export const isShownAlly = (self: Role, other: Role) => other.isFigureShown && other.side === self.side;

/** The figures that somebody else still hides: all can count that, since the dead show theirs. */
function figuresHiddenFrom(battle: Battle, self: Role): number[] {
  const left = figuresFor(battle.roles.length);
  for (const role of battle.roles)
    if (role === self || role.isFigureShown) left.splice(left.indexOf(role.firstFigure), 1);
  return left;
}

/** Above 0 if a role has done more harm to those whom `self` knows as his own than to the other camp. */
function suspicion(battle: Battle, self: Role, other: Role): number {
  const weight = (victim: Role) => {
    if (victim === self || isShownAlly(self, victim)) return 1;
    return victim.isFigureShown && campOf(victim.figure) ? -1 : 0;
  };
  return battle.roles.reduce((sum, victim) => sum + weight(victim) * (other.harmDone.get(victim) ?? 0), 0);
}

/** Of a hidden figure a robot knows only what can be counted, and what its holder has done before all eyes. */
function judged(battle: Battle, self: Role, other: Role): Regard {
  if (other.isFigureShown) return other.side === self.side ? 'friend' : 'foe';
  const hidden = figuresHiddenFrom(battle, self);
  const allies = hidden.filter((figure) => campOf(figure)?.king === self.side).length;
  if (!allies) return 'foe';
  if (allies === hidden.length) return 'friend';
  const own = suspicion(battle, self, other);
  const others = battle.others(self);
  const hasOpenFoe = others.some((role) => role.isFigureShown && role.side !== self.side);
  // Without an open foe somebody has to be suspected, or the match would stand still.
  const isMostSuspect = others.every((role) => role.isFigureShown || suspicion(battle, self, role) <= own);
  if (own > 0 || (!hasOpenFoe && isMostSuspect)) return 'foe';
  return own < 0 ? 'friend' : 'neither';
}

/** In the first rounds a robot lets off a foe who has lost this much: all would else fall upon one who has hardly played. */
const MERCY = { rounds: 2, harm: 5 };

export function regard(battle: Battle, self: Role, other: Role): Regard {
  const harm = battle.roles.reduce((sum, role) => sum + (role.harmDone.get(other) ?? 0), 0);
  const judgement = judged(battle, self, other);
  return judgement === 'foe' && battle.round <= MERCY.rounds && harm >= MERCY.harm ? 'neither' : judgement;
}
