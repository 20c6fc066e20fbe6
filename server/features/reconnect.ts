import { cmsg } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { tableInfo } from '../gathering/room.ts';

const NO_SUCH_TABLE = 40000;

/** A player whose connection ended during a game has kept the seat: back to it, or away from it. */
export const reconnect: Feature = {
  afterSignIn(session) {
    const { room } = session.account;
    session.send('CNotifyReconnectInfo', room?.isPlaying ? { table_id: room.id, mode_id: room.mode.ModeId } : {});
  },

  CReqReconnect({ reconnect }, session) {
    const { room, data } = session.account;
    if (!reconnect) return room?.leave(data.user.user_id);
    if (!room?.battle) return refuse(NO_SUCH_TABLE);
    // Unlike other answers this one comes first: it makes the client ready for the table.
    session.send('CRespReconnect', { reconnect });
    const notify_type = cmsg.CNotifyTableInfo_NotifyType.NOTIFY_TYPE_RECONNECT;
    session.send('CNotifyTableInfo', { ...tableInfo(room), notify_type });
    room.battle.resume(session);
  },
};
