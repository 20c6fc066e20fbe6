/*
 * Checks whether an invited person could come to a mode, and turns him into the member that a team
 * or room can take in. Each obstacle has its own error code, and the first one found ends the
 * call. A separate path charges the inviter and posts a link in the world chat, where no single
 * guest is checked.
 */
import { gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import { type Line, lineOf, post } from '../chat/lines.ts';
import { refuse } from '../feature.ts';
import { pay } from '../gains.ts';
import { looksOf } from '../people/looks.ts';
import { personOf } from '../people/people.ts';
import type { World } from '../world.ts';
import { lackOf } from './admission.ts';
import { type Member, playedMember, realMember } from './member.ts';

const NO_SUCH_PLAYER = 1014;
const GUEST_IN_A_TEAM = 30510;
export const GUEST_PLAYS = 30511;
const GUEST_OFFLINE = 30512;
const GUEST_TOO_LOW = 30513;
const GUEST_LACKS_HEROES = 30515;
const INVITES_HIMSELF = 30517;
export const GUEST_IN_A_ROOM = 40100;

const Status = gamedef.UserGameStatus;
const OBSTACLES: Partial<Record<gamedef.UserGameStatus, number>> = {
  [Status.USER_GAME_STATUS_OFFLINE]: GUEST_OFFLINE,
  [Status.USER_GAME_STATUS_MATCH]: GUEST_PLAYS,
  [Status.USER_GAME_STATUS_IN_TABLE]: GUEST_IN_A_ROOM,
  [Status.USER_GAME_STATUS_IN_GAME]: GUEST_PLAYS,
};

/** What an invitation to everybody costs. */
const SMALL_SPEAKER = { Id: 10011, Count: 1 };

type Link = Pick<Line, 'msg_type' | 'param'>;

/** The real or scripted person whom a player invites to a mode; refuses if he couldn't come. */
export function guestOf(world: World, inviter: Account, userId: number, mode: ModeConf): Member {
  const person = personOf(world, userId) ?? refuse(NO_SUCH_PLAYER);
  const guest = world.accountOf(userId);
  // Compared before the status, so that inviting oneself gets its own code whatever one is doing.
  if (guest === inviter) refuse(INVITES_HIMSELF);
  // A status without an entry in the table is no obstacle.
  const obstacle = OBSTACLES[person.status];
  if (obstacle) refuse(obstacle);
  if (person.data.user.level < (mode.LevelReq ?? 0)) refuse(GUEST_TOO_LOW);
  // Without an account there is no team or hero collection to check, so only status and level
  // count for a scripted person.
  if (!guest) return playedMember(looksOf(person, mode));
  if (guest.team) refuse(GUEST_IN_A_TEAM);
  // The level has passed above, so what can still be lacking is heroes.
  if (lackOf(guest, mode)) refuse(GUEST_LACKS_HEROES);
  return realMember(guest);
}

/** Posts the link to a room or a team in the world's chat, for a speaker. */
export function inviteEverybody(world: World, inviter: Account, mode: ModeConf, link: Link) {
  // Paid first: if this throws, nothing is posted.
  pay(inviter, [SMALL_SPEAKER]);
  const channel = gameconf.ChatChannelType.ChatChannelWorld;
  post(world.accounts.values(), lineOf(world, inviter, { ...link, channel }, mode));
}
