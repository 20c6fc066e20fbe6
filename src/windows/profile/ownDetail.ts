/*
 * Gathers the player's own data from the stores into the record type that the profile pages use
 * for everybody. Nothing is requested; stores without data give empty lists or undefined.
 */
import { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { PlayerDetail } from './profileTab.ts';

const ARENA = 4;

/** What the stores know of the player himself; the records in it are theirs. */
export function ownDetail(): PlayerDetail {
  const { heroData, skinData, buildCardData, titleData, ladderData, arenaData } = UserDataMgr;
  const arenaType = ModeDataMgr.getArenaDataByModeId(ARENA)?.ArenaType;
  const arena = arenaData.getArenaDataByType(arenaType)?.base_data;
  // The spread of defaults must stand first, as the fields after it replace its values. arena_info
  // always gets one entry, even if no arena data was found above.
  return {
    ...gamedef.UserDetailInfoForClient.create(),
    info: GameCore.myUserData?.baseInfo,
    ladder_datas: ladderData.ladderDatas ?? [],
    game_result_data: GameCore.myUserData?.gameResult,
    hero_collection: heroData.getHeroCountByrare(),
    skin_collection: skinData.getSkinCountByquality(),
    build_card_collection: buildCardData.getBuildCardCountByquality(),
    game_records: UserDataMgr.instance.myGameRecord ?? [],
    titles: titleData.titles,
    arena_info: [gamedef.UserDetailInfoForClient_ArenaInfo.create(arena)],
  };
}
