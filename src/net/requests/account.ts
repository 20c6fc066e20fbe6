/*
 * Builds the requests for signing in, for keeping the session alive and for completing the
 * account, and hands each to `send`. Only the authentication also changes something in the client.
 */
import { type gameconf, gamedef, ProtoBufId } from '#proto';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { send } from './send.ts';

/**
 * Not 0, because the server reads an unset field as 0 and could not tell the two apart.
 */
const UNKNOWN_AGE = -1;

export const accountRequests = {
  ReqAccountAuth: (
    account: string,
    login_type = gamedef.AccountLoginType.ALT_NONE,
    token = '',
    mac_key = '',
    anti_addiction_token = '',
    age = UNKNOWN_AGE,
  ) => {
    // Stored before the request leaves, so it holds the type last tried even if the server refuses
    // it.
    LocalDataMgr.loginType = login_type;
    send(ProtoBufId.CMSG_CREQACCOUNTAUTH, { account, login_type, token, mac_key, anti_addiction_token, age });
  },
  ReqLogin: (user_id: number) => send(ProtoBufId.CMSG_CREQLOGIN, { user_id }),
  // The field is text, but a number cannot carry leading zeros, so they are lost before the call.
  ReqSmsCode: (phoneNumber: number) => send(ProtoBufId.CMSG_CREQSENDSMSCODE, { phone_number: String(phoneNumber) }),
  ReqReqSetRealName: (name: string, id_num: string) => send(ProtoBufId.CMSG_CREQSETREALNAME, { name, id_num }),
  ReqServerTime: () => send(ProtoBufId.CMSG_CREQSERVERTIME),
  ReqHeartBeat: () => send(ProtoBufId.CMSG_CREQHEARTBEAT),
  // True resumes the unfinished table, false gives it up.
  ReqReconnect: (reconnect = true) => send(ProtoBufId.CMSG_CREQRECONNECT, { reconnect }),
  ReqCompleteUserInfo: (
    nickname: string,
    gender: gameconf.GenderType,
    head_item_id: number,
    head_border_item_id: number,
  ) =>
    send(ProtoBufId.CMSG_CREQCOMPLETEUSERINFO, {
      nickname,
      gender,
      avatar_data: { head_item_id, head_border_item_id },
    }),
  ReqGuideReward: (step: number, hero_id: number) => send(ProtoBufId.CMSG_CREQSAVEGUIDESTEP, { step, hero_id }),
  ReqGuideLog: (log: string) => send(ProtoBufId.CMSG_CREQSAVEGUIDELOG, { log }),
};
