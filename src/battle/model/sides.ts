// Who stands with whom, and who sits next to whom.
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { FigureZSZB, TargetSide } from '#src/shell/gameEnum.ts';
import type { RoleData } from './roleData.ts';

type Sided = Pick<RoleData, 'id' | 'seat' | 'force' | 'figure' | 'isFaceDown'>;
/** Both may hold, or neither. */
type Relation = { isTeam: boolean; isEnemy: boolean };

/**
 * The modulus of seatsAfter; seats run from 1 to 8.
 */
const SEATS = 8;

const split = (isTeam: boolean): Relation => ({ isTeam, isEnemy: !isTeam });
const isDemon = ({ figure }: Sided) => figure === FigureZSZB.MoWang || figure === FigureZSZB.MoWei;
const isGod = ({ figure }: Sided) => figure === FigureZSZB.ShenWang || figure === FigureZSZB.ShenWei;

export const isKing = (figure: number | undefined) => figure === FigureZSZB.ShenWang || figure === FigureZSZB.MoWang;

/**
 * The mode decides first, and the order of the checks matters: figures count only after the boss
 * and 2v2 modes are ruled out.
 */
function relationOf(self: Sided, target: Sided): Relation {
  const isSelf = self.id === target.id;
  if (TableDataMgr.isBattleBoss) {
    // Someone face down is allied with nobody. Towards himself he is then team and enemy at once.
    const isAllied = !self.isFaceDown && self.force === target.force;
    return { isTeam: isAllied || isSelf, isEnemy: !isAllied };
  }
  // Seats 1 and 2 against the rest: the comparisons bind tighter than ===, so it compares two
  // booleans.
  if (TableDataMgr.is2v2) return split(self.seat <= 2 === target.seat <= 2);
  if (!TableDataMgr.isZSZB || self.figure === FigureZSZB.Abandon) return split(isSelf);
  if (isDemon(self)) return split(isDemon(target));
  if (isGod(self)) return split(isGod(target));
  // In ZSZB a figure of neither camp has no friends and no enemies, not even himself.
  return { isTeam: false, isEnemy: false };
}

export function isOnSide(side: TargetSide, self: Sided, target: Sided): boolean {
  if (side === TargetSide.self) return self.id === target.id;
  const { isTeam, isEnemy } = relationOf(self, target);
  // Any side other than self and team is treated as enemy.
  return side === TargetSide.team ? isTeam : isEnemy;
}

/** What the player can tell of another at a table of many; none while he can't. */
export function knownSideOf(self: Sided, other: Sided & Pick<RoleData, 'isBoss'>): 'friend' | 'foe' | undefined {
  const side = (isFriend: boolean) => (isFriend ? 'friend' : 'foe');
  if (self.id === other.id || other.isBoss) return undefined;
  if (TableDataMgr.isBattleBoss) return other.isFaceDown ? undefined : side(self.force === other.force);
  if (TableDataMgr.isWSQZ) return side(self.figure === other.figure);
  const isKnown = TableDataMgr.is2v2 || (TableDataMgr.isZSZB && other.figure);
  return isKnown ? side(relationOf(self, other).isTeam) : undefined;
}

/** All seats as they follow one, round the table; the last is that seat itself. */
export function seatsAfter(seat: number, backwards: boolean): number[] {
  // Seven steps forward equal one back, which keeps the left side of % from going negative. Seat 3
  // backwards gives 2, 1, 8, 7, 6, 5, 4, 3.
  const step = backwards ? SEATS - 1 : 1;
  return Array.from({ length: SEATS }, (_, index) => ((seat - 1 + step * (index + 1)) % SEATS) + 1);
}
