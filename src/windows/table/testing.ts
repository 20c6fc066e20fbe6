// For tests of rooms and invitations, beside `src/testing.ts`.
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { pass, server } from '#src/testing.ts';
import { Line } from '../../../server/line.ts';
import { type Fields, kindNamed, type Messages, pack, type RequestName } from '../../../server/messages.ts';

/**
 * The ids of four room modes, which are also the numbers in the names of the mode buttons, mode_10
 * to mode_13.
 */
export const [DUEL, FORCES, PAIRS, FIGURES] = [10, 11, 12, 13];

/** Signs a second player in, who has no screen. */
export function otherPlayer(name = 'normal other') {
  const line = new Line(server);
  const account = server.world.account(name);
  const { user_id } = account.data.user;
  // Packs the request, sends it on this player's own line and lets half a second pass, so the next
  // step can build on its effects.
  function ask<Name extends RequestName>(request: Name, fields = {} as Fields<Messages[Name]>) {
    line.send(pack(kindNamed(request), fields));
    pass(0.5);
  }
  pass(0.1);
  ask('CReqAccountAuth', { account: name });
  ask('CReqLogin', { user_id });
  function create(game_mode: number, table_pwd = '') {
    ask('CReqTableCreate', { game_mode, table_pwd });
    // Gives the id of the room the account is in, or 0 if it is in none.
    return account.room?.id ?? 0;
  }
  return { account, user_id, ask, create };
}

/** The player makes a room; gives its id. */
export function createRoom(modeId: number, password = ''): number {
  WebSocketMgr.instance.ReqCreateTable(modeId, 0, '', password);
  pass(0.6);
  // Takes the last key for the room just made, as keys come in the order of insertion; without
  // rooms it gives 0.
  return [...server.world.rooms.keys()].at(-1) ?? 0;
}

export function enterRoom(tableId: number) {
  WebSocketMgr.instance.ReqJoinTable(tableId);
  pass(0.6);
}
