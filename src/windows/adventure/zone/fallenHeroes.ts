// What the player is told when no hero of a run can fight any more.
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WSQZMapTab } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const hasCure = (mapId: number) =>
  UserDataMgr.wsqzData.getMapItemsByTag(mapId, gameconf.ItemTagType.ItemTagTypeOGExpelHeroHp).length > 0;
const withHint = (text: string, mapId: number) =>
  hasCure(mapId) ? `${text}\n${words_ch.wsqz_hero_died_prompt}` : text;

/** In place of a battle. */
export function tellNobodyFights(mapId: number) {
  WinMgr.showConfirm(withHint(words_ch.wsqz_hero_died_battle_confirm, mapId));
}

/** Offers to heal them, or else to end the run. */
export function askToGoOn(mapId: number, end: () => void): Node | undefined {
  const heal = () => WinMgr.showWin(WinMgr.MapInfoWin, WinMgr.Hide, mapId, WSQZMapTab.ITEM_PVE);
  const way = hasCure(mapId)
    ? { btnName: words_ch.wsqz_gouse, callback: heal }
    : { btnName: words_ch.confirm, callback: end };
  return WinMgr.showConfirm(withHint(words_ch.wsqz_hero_died_confirm, mapId), way, { btnName: words_ch.cancel });
}
