/*
 * Builds the messages for choosing heroes and for acting in a battle, and passes them to `send`.
 * In two of them the acting role is read from `BattleMgr` during the call; the others that carry
 * one take it from the caller. Whether an action is allowed at that moment is not checked here.
 */
import { type Fields, logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { send } from './send.ts';

export const battleRequests = {
  // The caller names the acting role, so this can also choose for a role other than the one in
  // `BattleMgr`.
  ReqSelectHero: (hero_id: number, deck_id: number, src_role_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQSELECTHERO, { hero_id, deck_id, src_role_id }),
  // The own role is read at each call, so it has to be set in `BattleMgr` before, and a later
  // battle with another role needs no change here.
  ReqPreSelectHero: (hero_id: number, deck_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQPRESELECTHERO, { hero_id, deck_id, src_role_id: BattleMgr.selfRoleId }),
  ReqSelectHeroRecommend: (dest_role_id: number, hero_id: number, deck_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQSELECTHERORECOMMEND, {
      dest_role_id,
      hero_id,
      deck_id,
      src_role_id: BattleMgr.selfRoleId,
    }),
  ReqBanHero: (user_id: number, hero_id: number, src_role_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQBANHERO, { user_id, hero_id, src_role_id }),
  // Without targets the field stays unset. The effect index falls back to 0, which the server
  // reads for an unset field as well.
  ReqUseCard: (
    card_id: number,
    spell_id: number,
    src_role_id: number,
    targets?: readonly Fields<logicmsg.TargetData>[],
    effect_idx = 0,
  ) => send(ProtoBufId.LOGICMSG_CREQUSECARD, { card_id, spell_id, src_role_id, targets, effect_idx }),
  ReqUseSpell: (
    spell_id: number,
    src_role_id: number,
    cardIds: readonly number[],
    targetIds: readonly number[],
    from_equip_card_id?: number,
    datas?: readonly number[],
  ) => {
    // The message wants records, not bare ids: [5, 7] becomes two records with `target_id` 5 and
    // 7, and an empty list stays empty.
    const targets = targetIds.map((target_id) => ({ target_id }));
    send(ProtoBufId.LOGICMSG_CREQUSESPELL, { spell_id, src_role_id, cardIds, targets, from_equip_card_id, datas });
  },
  ReqChooseSpell: (role_id: number, spell_id: number, trigger_index: number) =>
    send(ProtoBufId.LOGICMSG_CREQCHOOSETRIGGERSPELL, { role_id, spell_id, trigger_index }),
  ReqPreFaceup: (role_id: number, spell_id: number, is_cancel: boolean) =>
    send(ProtoBufId.LOGICMSG_CREQPREVIEWSPELL, { role_id, spell_id, is_cancel }),
  ReqFaceup: (role_id: number) => send(ProtoBufId.LOGICMSG_CREQFACEUPHERO, { role_id }),
  // To name a target without data, pass undefined in the second place.
  ReqOperate: (role_id: number, datas?: readonly number[], target_id = 0) =>
    send(ProtoBufId.LOGICMSG_CREQOPERATE, { role_id, datas, target_id }),
  ReqChooseCard: (src_role_id: number, datas: readonly Fields<logicmsg.CReqChooseCard_Data>[]) =>
    send(ProtoBufId.LOGICMSG_CREQCHOOSECARD, { src_role_id, datas }),
  ReqCancel: (src_role_id: number) => send(ProtoBufId.LOGICMSG_CREQCANCEL, { src_role_id }),
  // The destination comes first here, but the source in `ReqSetNeedCard`. Both are numbers, so a
  // mix-up passes the type check.
  ReqLookHandCard: (dest_role_id: number, src_role_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQLOOKHANDCARD, { dest_role_id, src_role_id }),
  ReqSetNeedCard: (src_role_id: number, dest_role_id: number, card_id: number, is_cancel: boolean) =>
    send(ProtoBufId.LOGICMSG_CREQSETNEEDCARD, { src_role_id, dest_role_id, card_id, is_cancel }),
  // The state is fixed, so this sender can only ask for the return to normal.
  ReqNormalPlayerState: () =>
    send(ProtoBufId.LOGICMSG_CREQCHANGEPLAYERSTATE, { state: logicmsg.PlayerState.PLAYER_STATE_NORMAL }),
  // The count is fixed at 1: using three items takes three calls.
  ReqUseGameItem: (role_id: number, item_id: number) =>
    send(ProtoBufId.LOGICMSG_CREQUSEGAMEITEM, { role_id, item_id, count: 1 }),
  ReqDebugCommad: (params: readonly number[], dest_id: number, id: logicmsg.CReqDebugCommand_CMDType) =>
    send(ProtoBufId.LOGICMSG_CREQDEBUGCOMMAND, { params, dest_id, id }),
};
