import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WSQZStoryTimeType } from '#src/shell/gameEnum.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The window with which the preparation of a run goes on, or the map itself. */
function nextStep(mapId: number): string {
  const { wsqzData } = UserDataMgr;
  if (!wsqzData.getMapInfo(mapId)?.active_info?.hero_spirit) return WinMgr.SelectSpiritWin;
  if (wsqzData.getMapHeroes(mapId).length < (WSQZDataMgr.getMapData(mapId)?.HeroCount ?? 0)) return WinMgr.EDITHEROWIN;
  return wsqzData.mapHeroDeckIsSatisfy(mapId) ? WinMgr.MapZoneWin : WinMgr.WsqzBuildCardWin;
}

/** Leads into a run: first comes the map's story, unless it has been read. */
export function continueRun(mapId: number) {
  const { wsqzData } = UserDataMgr;
  const story = wsqzData.getStory(WSQZStoryTimeType.map, mapId);
  if (story) wsqzData.showStory(story, false, undefined, true);
  WinMgr.showWinInQueue(nextStep(mapId), WinMgr.Hide, mapId);
}
