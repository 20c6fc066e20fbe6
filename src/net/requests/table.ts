/*
 * Sends the requests for opening, joining, setting up, leaving and starting a table. Each method
 * fills one message and passes it to send; no table state is kept or checked here, so callers must
 * know whether a request fits the moment.
 */
import { cmsg, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const tableRequests = {
  // The third argument is dropped, so a password must come fourth.
  ReqCreateTable: (game_mode: number, play_card_time = 15, _unused = '', table_pwd = '') =>
    send(ProtoBufId.CMSG_CREQTABLECREATE, { game_mode, play_card_time, table_pwd }),
  // The password travels as text: 42 becomes '42'. One with leading zeros has to be passed as a
  // string, since a number can't hold them.
  ReqJoinTable: (table_id: number, password: string | number = '', req_type = cmsg.CReqTableJoin_ReqType.TYPE_TABLE) =>
    send(ProtoBufId.CMSG_CREQTABLEJOIN, { table_id, table_pwd: String(password), req_type }),
  ReqQuickStart: (game_mode: number) => send(ProtoBufId.CMSG_CREQTABLEQUICKJOIN, { game_mode }),
  ReqTablePrepare: (is_ready: boolean) => send(ProtoBufId.CMSG_CREQTABLEREADY, { is_ready }),
  ReqLeaveTable: () => send(ProtoBufId.CMSG_CREQTABLELEAVE),
  ReqTableKick: (dest_user_id: number) => send(ProtoBufId.CMSG_CREQTABLEKICK, { dest_user_id }),
  ReqTableEnterRobot: (fill_all_empty_seat: boolean, seat = 0) =>
    send(ProtoBufId.CMSG_CREQTABLEENTERROBOT, { fill_all_empty_seat, seat }),
  // The flag is turned round: locked seats go out as is_random_seat false.
  ReqTableModifySetting: (pw: string, seatsLocked: boolean) =>
    send(ProtoBufId.CMSG_CREQTABLEMODIFYSETTING, { setting: { pw, is_random_seat: !seatsLocked } }),
  ReqTableChangeSeat: (dest_seat: number) => send(ProtoBufId.CMSG_CREQTABLECHANGESEAT, { dest_seat }),
  ReqTableChangeSeatStatus: (seat_pos: number, is_close: boolean) =>
    send(ProtoBufId.CMSG_CREQTABLECHANGESEATSTATUS, { seat_pos, is_close }),
  ReqTableInvite: (dest_user_id: number, invite_type: cmsg.CReqTableSendInvite_InviteType, mode_id: number) =>
    send(ProtoBufId.CMSG_CREQTABLESENDINVITE, { dest_user_id, invite_type, mode_id }),
  StartGame: () => send(ProtoBufId.CMSG_CREQTABLESTART),
  ReqTableStart: () => send(ProtoBufId.CMSG_CREQTABLESTART),
};
