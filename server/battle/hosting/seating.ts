import type { Room } from '../../gathering/room.ts';
import type { World } from '../../world.ts';
import type { Seat } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import type { BattleSetup } from './setup.ts';

/** A room may have gaps, but clients count on seats from 1 up: the battle's seats are numbered anew. */
export function seatsOf(world: World, { mode, players, setting }: Room, setup: BattleSetup): Seat[] {
  const inOrder = players.toSorted((a, b) => a.seat - b.seat);
  const seated = setting.is_random_seat ? world.shuffled(inOrder) : inOrder;
  const seats = seated.map(({ userId, account }, i) => ({ seat: i + 1, userId, isPerson: !!account }));
  const all = modeOf(mode.ModeId).seat?.({ seats, setup, shuffled: (list) => world.shuffled(list) }) ?? seats;
  const { firstSeat = 0 } = setup;
  if (firstSeat !== 0 && !all.some(({ seat }) => seat === firstSeat)) throw new Error(`there is no seat ${firstSeat}`);
  return all;
}
