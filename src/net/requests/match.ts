/*
 * Builds the requests for matching, teams, the arena and the ladder, and passes them to `send`.
 * The arguments become fields as they are, except in the refresh of the arena's heroes, which
 * looks up its item in the configuration. Ladder type and season may often be left out and then go
 * as 0.
 */
import { type cmsg, type Fields, gameconf, type gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { send } from './send.ts';

export const matchRequests = {
  // Matching and teams
  ReqMatch: (season_id: number, mode_id: number) => send(ProtoBufId.CMSG_CREQSTARTMATCH, { season_id, mode_id }),
  ReqCancelMatch: () => send(ProtoBufId.CMSG_CREQLEAVEMATCH),
  ReqMatchConfirm: (is_ready: boolean) => send(ProtoBufId.CMSG_CREQMATCHCONFIRM, { is_ready }),
  ReqCreateTeam: (mode_id: number) => send(ProtoBufId.CMSG_CREQCREATETEAM, { mode_id }),
  // The invited user comes first and the mode last, with the kind of invitation between the two
  // numbers.
  ReqTeamInvite: (dest_user_id: number, invite_type: cmsg.CReqTeamSendInvite_InviteType, mode_id: number) =>
    send(ProtoBufId.CMSG_CREQTEAMSENDINVITE, { dest_user_id, invite_type, mode_id }),
  ReqJoin: (team_id: number) => send(ProtoBufId.CMSG_CREQTEAMJOIN, { team_id }),
  ReqInviteReject: (team_id: number) => send(ProtoBufId.CMSG_CREQTEAMINVITEREJECT, { team_id }),
  ReqTeamLeave: () => send(ProtoBufId.CMSG_CREQTEAMLEAVE),
  ReqTeamKickUser: (dest_user_id: number) => send(ProtoBufId.CMSG_CREQTEAMKICKUSER, { dest_user_id }),
  ReqTeamPrepare: (is_prepare: boolean) => send(ProtoBufId.CMSG_CREQTEAMPREPARE, { is_prepare }),

  // Arena
  ReqJoinArena: (arena_type: gameconf.GameArenaType) => send(ProtoBufId.CMSG_CREQARENAJOIN, { arena_type }),
  ReqArenaSelect: (
    id: number,
    select_type: cmsg.CNotifyArenaSelectData_SelectType,
    arena_type: gameconf.GameArenaType,
  ) => send(ProtoBufId.CMSG_CREQARENASELECT, { id, select_type, arena_type }),
  ReqArenaGiveup: (arena_type: gameconf.GameArenaType) => send(ProtoBufId.CMSG_CREQARENAGIVEUP, { arena_type }),
  ReqArenaGetReward: (arena_type: gameconf.GameArenaType) => send(ProtoBufId.CMSG_CREQARENAREWARD, { arena_type }),
  ReqArenaChangeHeroList: () => {
    // Takes the first item of this type. If the configuration has none, the id is undefined and
    // the field stays unset, which the server reads as 0.
    const item_id = ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITArenaHeroRefresh)?.[0];
    // The arena is fixed, so the heroes of another arena type cannot be refreshed through this
    // sender.
    send(ProtoBufId.CMSG_CREQARENAREFRESHHEROLIST, { arena_type: gameconf.GameArenaType.GAT1v1, item_id });
  },

  // Ladder
  ReqLadderAddDeck: (ladder_type: gameconf.LadderType, season_id: number, deck: Fields<gamedef.LadderDeck>) =>
    send(ProtoBufId.CMSG_CREQLADDERADDNEWDECK, { ladder_type, season_id, deck }),
  // The hero named here and the one within the deck may differ: 3 can go along with a deck for
  // hero 4.
  ReqLadderEditDeck: (
    ladder_type: gameconf.LadderType,
    season_id: number,
    src_hero_id: number,
    deck: Fields<gamedef.LadderDeck>,
  ) => send(ProtoBufId.CMSG_CREQLADDEREDITDECK, { ladder_type, season_id, src_hero_id, deck }),
  // The free refresh comes first, so naming a ladder type means passing `is_free` too.
  ReqLadderHeroDailyQuestRefresh: (is_free = false, ladder_type: gameconf.LadderType = 0) =>
    send(ProtoBufId.CMSG_CREQLADDERHERODAILYQUESTREFRESH, { is_free, ladder_type }),
  ReqLadderHeroDailyQuestReward: (hero_id: number, ladder_type: gameconf.LadderType = 0) =>
    send(ProtoBufId.CMSG_CREQLADDERHERODAILYQUESTREWARD, { hero_id, ladder_type }),
  // The rank alone will do: 3 goes out with ladder type 0 and season 0, the same as unset fields.
  ReqLadderRankReward: (rank: number, ladder_type: gameconf.LadderType = 0, season_id = 0) =>
    send(ProtoBufId.CMSG_CREQLADDERRANKREWARD, { rank, ladder_type, season_id }),
};
