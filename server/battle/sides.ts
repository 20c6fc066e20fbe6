// Who is with whom: what is so, what a role knows of it, and what a robot makes of that.
import type { Battle, Role } from './state.ts';

export const isKnownAlly = (battle: Battle, self: Role, other: Role): boolean =>
  self === other || (battle.mode.isKnownAlly?.(self, other) ?? self.side === other.side);

/** Whether a role is asked to save a dying one: any, where sides are hidden, as silence would tell who is a foe. */
export const maySave = (battle: Battle, self: Role, dying: Role): boolean =>
  !!battle.mode.isKnownAlly || self.side === dying.side;

/** The living whom a spell hits. Its "enemies" are all whom its user doesn't know as allies. */
export const groupOf = (battle: Battle, self: Role, group: 'others' | 'enemies' | 'allies'): Role[] =>
  battle
    .others(self)
    .filter((other) => group === 'others' || isKnownAlly(battle, self, other) === (group === 'allies'));

function regard(battle: Battle, self: Role, other: Role) {
  if (isKnownAlly(battle, self, other)) return 'friend';
  return battle.mode.regard?.(battle, self, other) ?? 'foe';
}

/** For robots, who never read another's `side`. */
export const isFriend = (battle: Battle, self: Role, other: Role) => regard(battle, self, other) === 'friend';
export const isFoe = (battle: Battle, self: Role, other: Role) => regard(battle, self, other) === 'foe';

/** The dead win with their side. */
export const rolesOfSide = (battle: Battle, side: number | undefined): Role[] =>
  battle.roles.filter((role) => role.side === side);

/** The winners, once no more than one side has living roles. A boss is of none. */
export function lastSideStanding(battle: Battle): Role[] | undefined {
  const sides = new Set(battle.livingFrom(battle.first).flatMap((role) => (role.isBoss ? [] : role.side)));
  return sides.size < 2 ? rolesOfSide(battle, [...sides].at(0)) : undefined;
}

/** The side with the most hit points; nobody if two are level. */
export function leadingSide(battle: Battle): Role[] {
  const totals = new Map<number, number>();
  for (const { side, hp, isBoss } of battle.livingFrom(battle.first))
    if (!isBoss) totals.set(side, (totals.get(side) ?? 0) + hp);
  const leading = [...totals.keys()].filter((side) => totals.get(side) === Math.max(...totals.values()));
  return leading.length === 1 ? rolesOfSide(battle, leading[0]) : [];
}
