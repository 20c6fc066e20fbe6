/*
 * Stores ranking pages and best finishes in the ranking store. A page with an error code is
 * dropped, so the list already held stays.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { GameRankMgr } from '#src/data/gameRankMgr.ts';
import type { Routes } from './route.ts';

/** The rankings, and how ranked players did their best. */
export const rankRoutes: Routes = {
  [ProtoBufId.CMSG_CRESPRANKLIST]: onRankList,
  [ProtoBufId.CMSG_CRESPUSEROGEXPELMAPBESTFINISHINFO]: onBestFinish,
};

function onRankList(page: cmsg.CRespRankList) {
  if (!page.error_code) GameRankMgr.instance.updateRankData(page);
}

/**
 * Filed under the map that the answer names.
 */
function onBestFinish(answer: cmsg.CRespUserOGExpelMapBestFinishInfo) {
  GameRankMgr.instance.updateOGExpelMapBestFinishInfo(answer.map_id, answer);
}
