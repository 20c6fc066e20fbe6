import type { Account } from '../../account.ts';
import { Room } from '../../gathering/room.ts';
import { newRobot } from '../../people/looks.ts';
import type { Session } from '../../session.ts';
import { rows } from '../../tables.ts';
import type { World } from '../../world.ts';
import { Battle } from './battle.ts';
import { type BattleSetup, checkSetup, readSetup } from './setup.ts';

/** By then the lobby stands. */
const SECONDS_AFTER_SIGN_IN = 2;

/** Seats a player with robots at a table that ends with its game, and starts it. Throws if that can't be. */
export function seatWithRobots(world: World, account: Account, modeId: number, setup: BattleSetup): Battle {
  const mode = rows('mode', 'ModeConf').find((row) => row.ModeId === modeId);
  if (!mode) throw new Error(`there is no mode ${modeId}`);
  if (!account.session || account.room || account.search) throw new Error(`${account.name} is away or busy`);
  checkSetup(setup, mode);
  const room = new Room(world, mode, true, setup.run?.stageId);
  for (const seat of room.freeSeats.slice(1, setup.seats)) room.addRobot(newRobot(world), seat);
  room.enter(account);
  try {
    return Battle.start(world, room, setup);
  } catch (error) {
    room.leave(account.data.user.user_id);
    throw error;
  }
}

/** Grants what a page's address wishes, once for each time that it was opened: a reconnect brings the same wish again. */
export function grantWish(session: Session) {
  const { account, world, battleWish } = session;
  if (!battleWish || account.lastBattleWish === battleWish) return;
  account.lastBattleWish = battleWish;
  if (account.room || !account.data.user.complete_info_time) return;
  world.clock.after(SECONDS_AFTER_SIGN_IN, () => {
    if (account.session !== session || account.room) return;
    const { modeId, setup } = readSetup(battleWish);
    seatWithRobots(world, account, modeId, setup);
  });
}
