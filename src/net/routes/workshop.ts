/*
 * Stores the workshop's answers and notifications in WorkShopDataMgr. Base info and votes reach
 * the same fields by two ways, as the answer to a request and as a notification, so the later one
 * wins. Refused answers leave the stored data alone, except where the refusal itself must be
 * recorded.
 */
import { cmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import type { Routes } from './route.ts';

const DataType = cmsg.CReqWorkshopUserData_DataType;

export const workshopRoutes: Routes = {
  [ProtoBufId.CMSG_CRESPWORKSHOPUSERDATA]: onWorkShopUserData,
  [ProtoBufId.CMSG_CNOTIFYWORKSHOPUPDATEBASEINFO]: onNotifyWorkShopBaseInfo,
  [ProtoBufId.CMSG_CNOTIFYWORKSHOPUPDATEHERODESIGNSTATUS]: onUpdateHerodesignStatu,
  [ProtoBufId.CMSG_CRESPWORKSHOPDESIGNHERO]: onDesignOpened,
  [ProtoBufId.CMSG_CRESPWORKSHOPHEROTRIAL]: onTrial,
  [ProtoBufId.CMSG_CNOTIFYWORKSHOPUPDATEVOTEHEROINFO]: onVotes,
  [ProtoBufId.CMSG_CRESPWORKSHOPHEROLIST]: onHeroList,
};

function onWorkShopUserData(answer: cmsg.CRespWorkshopUserData) {
  if (answer.error_code) return;
  const store = WorkShopDataMgr.instance;
  // Set before the data, and only for an accepted answer. For a type other than the three below,
  // this is all that changes.
  store.lastReqDataType = answer.data_type;
  // Only the part named by data_type is stored, so the unused parts of the answer can't overwrite
  // what was fetched earlier.
  if (answer.data_type === DataType.BASE_DATA) store.baseInfo = answer.base_info;
  else if (answer.data_type === DataType.HERO_DESIGN) store.heroDesign = answer.hero_design_infos;
  else if (answer.data_type === DataType.HERO_VOTE) store.voteInfo = answer.vote_hero_infos;
}

function onNotifyWorkShopBaseInfo({ workshop_info }: cmsg.CNotifyWorkshopUpdateBaseInfo) {
  WorkShopDataMgr.instance.baseInfo = workshop_info;
}

function onUpdateHerodesignStatu({ hero_id, status }: cmsg.CNotifyWorkshopUpdateHeroDesignStatus) {
  WorkShopDataMgr.instance.updateHeroDesignStatu(hero_id, status);
}

/** It has been paid for. */
function onDesignOpened({ error_code, hero_id }: cmsg.CRespWorkshopDesignHero) {
  // The answer has no status, so 0 is written here, through the same method that the status
  // notification uses.
  if (!error_code) WorkShopDataMgr.instance.updateHeroDesignStatu(hero_id, 0);
}

/** Or the next ordinary match would end in the workshop. */
function onTrial({ error_code }: cmsg.CRespWorkshopHeroTrial) {
  // Only a refusal clears it; an accepted trial still needs it.
  if (error_code) TableDataMgr.instance.lastGameData = undefined;
}

function onVotes({ vote_hero_infos }: cmsg.CNotifyWorkshopUpdateVoteHeroInfo) {
  WorkShopDataMgr.instance.voteInfo = vote_hero_infos;
}

function onHeroList({ error_code, hero_infos }: cmsg.CRespWorkshopHeroList) {
  // The store is told of the refusal instead of being given an empty list, so the two can be told
  // apart.
  if (error_code) WorkShopDataMgr.instance.voteListIsRefused();
  else WorkShopDataMgr.instance.heroVoteList = hero_infos;
}
