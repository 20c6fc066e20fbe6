/*
 * Builds the requests that collect rewards for quests, sign-ins, cards and the battle pass.
 * Whether a reward is due is not checked here.
 */
import { type cmsg, type Fields, type gameconf, type gamedef, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const questRequests = {
  // The chosen items stay unset for a quest that offers no choice.
  ReqQuestReward: (quest_id: number, choose_items?: readonly Fields<gameconf.ItemPack>[]) =>
    send(ProtoBufId.CMSG_CREQQUESTREWARD, { quest_id, choose_items }),
  // Collects several quests with one message, but without a choice of items.
  ReqQuestsReward: (quest_ids: readonly number[]) => send(ProtoBufId.CMSG_CREQMULTIQUESTREWARD, { quest_ids }),
  ReqSignInList: () => send(ProtoBufId.CMSG_CREQSIGNINLIST),
  ReqSignIn: (day: number, sign_in_type: gamedef.SignInType) => send(ProtoBufId.CMSG_CREQSIGNIN, { day, sign_in_type }),
  ReqSigninCountReward: (sign_in_count: number) => send(ProtoBufId.CMSG_CREQSIGNINCOUNTREWARD, { sign_in_count }),
  ReqGetWeekCardReward: () => send(ProtoBufId.CMSG_CREQGETWEEKCARDREWARD),
  ReqGetMonthCardReward: () => send(ProtoBufId.CMSG_CREQGETMONTHCARDREWARD),
  ReqGetBattlePassReward: (level: number, get_type: cmsg.CReqBattlePassGetReward_GetType) =>
    send(ProtoBufId.CMSG_CREQBATTLEPASSGETREWARD, { level, get_type }),
};
