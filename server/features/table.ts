/*
 * Answers the requests around a room that a player makes, from creating and joining it to starting
 * its game. Creating and joining check the player's admission and the password, while most other
 * requests begin with waiting or hostedRoom, which find the asker's room and refuse once its game
 * runs. After its checks a handler changes the room and, where the room doesn't do so itself,
 * tells those inside. Starting hands the room over to Battle.
 */
import { cmsg, gameconf } from '#proto';
import { Battle } from '../battle/hosting/battle.ts';
import { type Feature, refuse } from '../feature.ts';
import { checkAdmission, modeOf } from '../gathering/admission.ts';
import { GUEST_IN_A_ROOM, guestOf, inviteEverybody } from '../gathering/invitations.ts';
import { type Player, Room } from '../gathering/room.ts';
import { acceptRoom, startIfScriptedHost } from '../gathering/scriptedFriends.ts';
import { looksOf, newRobot } from '../people/looks.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';

const NOT_NOW = 1010;
const NO_SUCH_PLAYER = 1014;
const KICKS_HIMSELF = 30518;
const NO_SUCH_ROOM = 40000;
const ROOM_FULL = 40001;
const WRONG_PASSWORD = 40002;
const PASSWORD_MISSING = 40004;
const IN_NO_ROOM = 40005;
const HOST_ONLY = 40006;
const GAME_BEGUN = 40007;
const NOT_ALL_READY = 40008;
const TOO_FEW_PLAYERS = 40009;
const PASSWORD_TOO_LONG = 40012;
const MODE_WITHOUT_ROOMS = 40014;
const SEAT_TAKEN = 40050;
const NO_SUCH_SEAT = 40051;
const SEAT_CLOSED = 40057;
const CLOSES_TAKEN_SEAT = 40058;

/** Rooms that players make for themselves. */
export const table: Feature = {
  CReqTableCreate({ game_mode, table_pwd }, session) {
    const { account, world } = session;
    const mode = modeOf(game_mode);
    if (!mode.IsAllowCreateTable) refuse(MODE_WITHOUT_ROOMS);
    checkPassword(table_pwd);
    checkAdmission(account, mode);
    const room = new Room(world, mode);
    room.setting.pw = table_pwd;
    // The answer goes out before the player enters, because entering sends the room's state and
    // the client gets its answer first.
    session.send('CRespTableCreate', { table_id: room.id, game_mode });
    room.enter(account);
  },

  CReqTableJoin({ table_id, table_pwd }, session) {
    const { account, world } = session;
    const room = world.rooms.get(table_id) ?? refuse(NO_SUCH_ROOM);
    checkAdmission(account, room.mode);
    if (room.isPlaying) refuse(GAME_BEGUN);
    if (!room.freeSeats.length) refuse(ROOM_FULL);
    // A room without a password lets everybody in, whatever was typed.
    if (room.setting.pw && room.setting.pw !== table_pwd) {
      // Whoever follows an invitation hasn't been asked for it yet.
      const error_code = table_pwd ? WRONG_PASSWORD : PASSWORD_MISSING;
      // Sent by hand because refuse is given just a code, and this answer also needs the flag for
      // a wrong password.
      return session.send('CRespTableJoin', { table_id, error_code, is_pwd_error: true });
    }
    session.send('CRespTableJoin', { table_id });
    room.enter(account);
  },

  // Also from somebody who sits nowhere: the room's window sends it whenever the player closes it.
  CReqTableLeave(_, { account }) {
    account.room?.leave(account.data.user.user_id);
  },

  CReqTableKick({ dest_user_id }, session) {
    const room = hostedRoom(session);
    // Comes before the search for the player, since the host would be found in his own room.
    if (dest_user_id === room.hostId) refuse(KICKS_HIMSELF);
    if (!room.player(dest_user_id)) refuse(NO_SUCH_PLAYER);
    room.leave(dest_user_id);
  },

  CReqTableEnterRobot({ fill_all_empty_seat, seat }, session) {
    const room = hostedRoom(session);
    // The seat counts just when a single robot is asked for. To fill the room, the free seats are
    // taken as they are and the field is ignored.
    if (!fill_all_empty_seat) checkFree(room, seat);
    const seats = fill_all_empty_seat ? room.freeSeats : [seat];
    if (!seats.length) refuse(ROOM_FULL);
    for (const free of seats) room.addRobot(newRobot(session.world), free);
  },

  CReqTableSendInvite({ invite_type, dest_user_id }, session) {
    const { account, world } = session;
    const { room } = waiting(session);
    if (!room.freeSeats.length) refuse(ROOM_FULL);
    const inviter_info = looksOf(account, room.mode);
    const invitation = { table_id: room.id, mode_id: room.mode.ModeId };
    if (invite_type === cmsg.CReqTableSendInvite_InviteType.ALL_USER) {
      const msg_type = gameconf.ChatMsgType.ChatMsgTableInvite;
      return inviteEverybody(world, account, room.mode, { msg_type, param: invitation });
    }
    if (room.player(dest_user_id)) refuse(GUEST_IN_A_ROOM);
    const guest = guestOf(world, account, dest_user_id, room.mode);
    // A guest with an account is a real player and gets the invitation if he has a session. One
    // without an account is scripted and is handed to acceptRoom.
    if (guest.account) guest.account.session?.send('CNotifyTableInvite', { inviter_info, ...invitation });
    else acceptRoom(world, room, guest.looks);
  },

  CReqTableChangeSeat({ dest_seat }, session) {
    const { room, player } = waiting(session);
    // The player's own seat counts as taken too, so a change to where he already sits is refused.
    checkFree(room, dest_seat);
    player.seat = dest_seat;
    room.tell('CNotifyTableChangeSeat', { user_id: player.userId, to_seat: dest_seat });
  },

  // The menu of a closed seat offers everybody to open it.
  CReqTableChangeSeatStatus({ seat_pos, is_close }, session) {
    // Closing is for the host alone.
    const room = is_close ? hostedRoom(session) : waiting(session).room;
    // A seat that is closed already passes either way, so closing it twice does no harm. An open
    // one must be free: a taken seat gives 40058 on closing and 40050 on opening, and a number
    // like 5 in a room of four gives 40051.
    if (!room.closedSeats.has(seat_pos)) checkFree(room, seat_pos, is_close ? CLOSES_TAKEN_SEAT : SEAT_TAKEN);
    if (is_close) room.closedSeats.add(seat_pos);
    else room.closedSeats.delete(seat_pos);
    room.tell('CNotifyTableSeatStatus', { seat_pos, is_close });
  },

  CReqTableReady({ is_ready }, session) {
    const { room, player } = waiting(session);
    room.setReady(player, is_ready);
    // Nobody presses start for a scripted host, so each change of readiness is his chance to do
    // so.
    startIfScriptedHost(session.world, room);
  },

  CReqTableModifySetting({ setting }, session) {
    const room = hostedRoom(session);
    // What the request leaves out falls back to its default and isn't kept, so a change that names
    // no password removes the old one.
    const { pw = '', is_random_seat = false } = setting ?? {};
    checkPassword(pw);
    room.setting = { pw, is_random_seat };
    room.tell('CNotifyTableSetting', { setting: room.setting });
  },

  CReqTableStart(_, session) {
    const room = hostedRoom(session);
    // Counted before readiness is looked at, so two people in a room for four are told that they
    // are too few, ready or not.
    if (room.players.length < room.mode.MinPlayerCount) refuse(TOO_FEW_PLAYERS);
    if (!room.isAllReady) refuse(NOT_ALL_READY);
    Battle.start(session.world, room);
  },
};

/** The asking player and his room, whose game hasn't begun. */
function waiting({ account: { room, data } }: Session): { room: Room; player: Player } {
  const player = room?.player(data.user.user_id);
  // An account without a room and one whose room doesn't list him get the same code.
  if (!room || !player) return refuse(IN_NO_ROOM);
  if (room.isPlaying) refuse(NOT_NOW);
  return { room, player };
}

/**
 * Builds on waiting, so the host too is refused while the game runs.
 */
function hostedRoom(session: Session): Room {
  const { room, player } = waiting(session);
  return player.userId === room.hostId ? room : refuse(HOST_ONLY);
}

/**
 * The order decides the code. A closed or taken seat is named as such first, so what is still not
 * free at the end is a number the room doesn't have. The caller may replace the code for a taken
 * seat.
 */
function checkFree(room: Room, seat: number, ifTaken = SEAT_TAKEN) {
  if (room.closedSeats.has(seat)) refuse(SEAT_CLOSED);
  if (room.players.some((player) => player.seat === seat)) refuse(ifTaken);
  if (!room.freeSeats.includes(seat)) refuse(NO_SUCH_SEAT);
}

function checkPassword(password: string) {
  // Without a configured length the limit is 0, and only an empty password passes.
  if (password.length > (rows('global_conf', 'GlobalConf')[0].MaxTablePasswordLen ?? 0)) refuse(PASSWORD_TOO_LONG);
}
