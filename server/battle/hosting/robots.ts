import { logicmsg } from '#proto';
import type { World } from '../../world.ts';
import type { Match, Told } from '../match.ts';

/** Idle robots let every wait run out. */
export type RobotPace = 'normal' | 'fast' | 'idle';

const DELAYS = { normal: [0.8, 1.5], fast: [0.05, 0.05] };
/** How often a robot that plays badly lets a chance pass. */
const BLUNDERS = 0.6;

/** The seconds that a robot takes for its next move; none if it makes none. */
export function robotDelay(world: World): number | undefined {
  if (world.robotPace === 'idle') return undefined;
  const [least, most] = DELAYS[world.robotPace];
  return least + world.random() * (most - least);
}

/** A robot answers the open question through the same entry as a person. */
export function moveRobot(world: World, match: Match, roleId: number, playsBadly: boolean): Told[] {
  if (playsBadly && world.random() < BLUNDERS) {
    const fields = logicmsg.CReqCancel.create({ src_role_id: roleId });
    const { error, told } = match.request(roleId, { name: 'CReqCancel', fields });
    if (!error) return told;
  }
  const move = match.robotMove(roleId);
  const { error, told } = match.request(roleId, move);
  if (!error) return told;
  world.log('a robot is refused', new Error(`${error} for ${move.name} ${JSON.stringify(move.fields)}`));
  return match.timeUp();
}
