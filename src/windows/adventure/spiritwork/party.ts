// Whom the game itself would send on an expedition.
import type { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

const worthOf = (id: number) => HeroSpiritDataMgr.getSpiritQuestValue(UserDataMgr.spiritData.getSpiritTmplIdById(id));

/** How strong a party is. */
export const strengthOf = (party: readonly number[]): number => party.reduce((sum, id) => sum + worthOf(id), 0);

/** The value to look for, of those that are left: never one that is just right between others. */
export function nextValue(values: readonly number[], need: number): number | undefined {
  const [least, most] = [Math.min(...values), Math.max(...values)];
  if (most <= need) return most;
  if (least >= need) return least;
  return Math.min(...values.filter((value) => value > need));
}

/** Puts spirits into the empty places, which are 0, until the party is strong enough. */
export function fillParty(
  party: readonly number[],
  difficulty: number,
  idle: readonly Pick<gamedef.HeroSpirit, 'id'>[],
): number[] {
  const filled = [...party];
  const left = idle.map(({ id }) => id).filter((id) => !party.includes(id));
  for (;;) {
    const need = difficulty - strengthOf(filled);
    const place = filled.indexOf(0);
    if (need <= 0 || place < 0 || !left.length) return filled;
    const value = nextValue(left.map(worthOf), need);
    const [id] = left.splice(
      left.findIndex((id) => worthOf(id) === value),
      1,
    );
    filled[place] = id;
  }
}
