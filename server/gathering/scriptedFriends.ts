// What scripted people do in rooms and teams. Each of them can be in many of those at once.
import type { Account } from '../account.ts';
import { Battle } from '../battle/hosting/battle.ts';
import { type Looks, looksOf } from '../people/looks.ts';
import { scriptedPerson } from '../people/people.ts';
import type { Session } from '../session.ts';
import type { World } from '../world.ts';
import { modeOf } from './admission.ts';
import { playedMember } from './member.ts';
import { Room } from './room.ts';
import { Team } from './team.ts';

export type InvitationKind = 'room' | 'team';

/** Of the rooms that scripted friends make. */
const FRIENDS_PASSWORD = '1234';

const [DUEL_ROOM, CASUAL_PAIRS] = [10, 7];
const SECONDS_TO_THINK = 2;
/** So long a friend waits in his room or team. */
const SECONDS_OF_PATIENCE = 60;
const SECONDS_TO_FIRST_INVITATION = 4;
const SECONDS_BETWEEN_INVITATIONS = 15;

const isWaiting = (world: World, room: Room) => world.rooms.get(room.id) === room && !room.isPlaying;

/** He comes, ready, if there is still a seat for him then. */
export function acceptRoom(world: World, room: Room, looks: Looks) {
  world.clock.after(SECONDS_TO_THINK, () => {
    const [seat] = room.freeSeats;
    if (isWaiting(world, room) && seat && !room.player(looks.user_id)) room.addRobot(looks, seat);
  });
}

export function acceptTeam(world: World, team: Team, looks: Looks) {
  world.clock.after(SECONDS_TO_THINK, () => {
    if (world.teams.has(team.id) && !team.partner && !team.isBusy) team.add(playedMember(looks));
  });
}

/** A scripted host starts if everybody is still ready after a moment. */
export function startIfScriptedHost(world: World, room: Room) {
  const mayStart = () => isWaiting(world, room) && room.awaitsHost && !room.player(room.hostId)?.account;
  if (mayStart()) world.clock.after(SECONDS_TO_THINK, () => mayStart() && Battle.start(world, room));
}

/** A friend makes a room with a password, or a team, and invites the player to it. Gives its id. */
export function inviteByFriend(world: World, { session }: Account, kind: InvitationKind): number {
  const mode = modeOf(kind === 'room' ? DUEL_ROOM : CASUAL_PAIRS);
  const inviter_info = looksOf(scriptedPerson(0, world.clock.now), mode);
  const invitation = { inviter_info, mode_id: mode.ModeId };
  if (kind === 'team') {
    const team = new Team(world, mode, playedMember(inviter_info));
    session?.send('CNotifyTeamInvite', { ...invitation, team_id: team.id });
    world.clock.after(SECONDS_OF_PATIENCE, () => team.partner || world.teams.delete(team.id));
    return team.id;
  }
  const room = new Room(world, mode);
  room.setting.pw = FRIENDS_PASSWORD;
  room.hostId = inviter_info.user_id;
  room.addRobot(inviter_info, 1);
  session?.send('CNotifyTableInvite', { ...invitation, table_id: room.id });
  world.clock.after(SECONDS_OF_PATIENCE, () => {
    if (isWaiting(world, room) && !room.players.some(({ account }) => account)) room.leave(room.hostId);
  });
  return room.id;
}

/** Invites a player again and again while he is signed in there, whenever he is free. */
export function keepInviting(session: Session, kind: InvitationKind) {
  const { account, world } = session;
  const invite = () => {
    if (account.session !== session) return;
    if (!account.room && !account.team && !account.search) inviteByFriend(world, account, kind);
    world.clock.after(SECONDS_BETWEEN_INVITATIONS, invite);
  };
  world.clock.after(SECONDS_TO_FIRST_INVITATION, invite);
}
