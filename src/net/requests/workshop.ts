/*
 * Sends the workshop's requests: reading user data and the hero list, designing and saving heroes,
 * trying them out and voting on them. The methods keep no state and just wrap their arguments for
 * send.
 */
import { cmsg, type Fields, type gamedef, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const workshopRequests = {
  ReqWorkShopUserData: (data_type = cmsg.CReqWorkshopUserData_DataType.BASE_DATA) =>
    send(ProtoBufId.CMSG_CREQWORKSHOPUSERDATA, { data_type }),
  ReqWorkshopApplyDesignPermission: () => send(ProtoBufId.CMSG_CREQWORKSHOPAPPLYDESIGNPERMISSION),
  ReqWorkShopDesignHero: (hero_id: number) => send(ProtoBufId.CMSG_CREQWORKSHOPDESIGNHERO, { hero_id }),
  // A call with design_info alone saves with an empty list of spell descriptions and without
  // submitting; submitting needs an explicit true.
  ReqSaveHeroDesignData: (
    design_info: Fields<gamedef.UserWorkshopHeroDesignInfo>,
    spell_desc: readonly string[] = [],
    is_submit = false,
  ) => send(ProtoBufId.CMSG_CREQWORKSHOPSAVEHERODESIGNDATA, { design_info, spell_desc, is_submit }),
  ReqWorkShopHeroList: () => send(ProtoBufId.CMSG_CREQWORKSHOPHEROLIST),
  ReqWorkShopHeroTrial: (design_id: number, mode_id: number, activity_id: number) =>
    send(ProtoBufId.CMSG_CREQWORKSHOPHEROTRIAL, { design_id, mode_id, activity_id }),
  ReqHeroVote: (design_id: number, score: number, activity_id: number) =>
    send(ProtoBufId.CMSG_CREQWORKSHOPHEROVOTE, { design_id, score, activity_id }),
};
