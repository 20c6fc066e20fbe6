/*
 * Builds the requests for user profiles, game records and rankings. Nearly all pass their
 * arguments straight on; one drops a call that names nobody.
 */
import { type gameconf, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const profileRequests = {
  ReqUserInfo: (user_id: number) => send(ProtoBufId.CMSG_CREQUSERDETAILINFO, { user_id }),
  ReqUserSimpleInfo: (user_id: number) => {
    // An id of 0 names nobody, so nothing is sent and no answer will come.
    if (user_id) send(ProtoBufId.CMSG_CREQUSERSIMPLEINFO, { user_id });
  },
  ReqSelfGameRecord: () => send(ProtoBufId.CMSG_CREQUSERGAMERECORD),
  // Goes as text because large ids do not fit a number: 9007199254740993 would become
  // 9007199254740992. Such an id must arrive as a string or bigint.
  CReqGameRecordDetailInfo: (gameId: string | number | bigint, start_time: number, end_time: number) =>
    send(ProtoBufId.CMSG_CREQGAMERECORDDETAILINFO, { game_id: String(gameId), start_time, end_time }),
  ReqSetTitle: (title_id: number) => send(ProtoBufId.CMSG_CREQSETTITLE, { title_id }),
  ReqGameRank: (ranking_list_type: gameconf.RankingListType, ladder_type?: gameconf.LadderType, param1 = 0) =>
    send(ProtoBufId.CMSG_CREQRANKLIST, { ranking_list_type, ladder_type, param1 }),
  // The same message as `ReqGameRank`, with the ladder type left unset.
  ReqPVERankList: (ranking_list_type: gameconf.RankingListType, param1: number) =>
    send(ProtoBufId.CMSG_CREQRANKLIST, { ranking_list_type, param1 }),
  ReqUserRank: (user_id: number, ranking_type: gameconf.RankingListType, ladder_type: gameconf.LadderType) =>
    send(ProtoBufId.CMSG_CREQUSERRANK, { user_id, ranking_type, ladder_type }),
};
