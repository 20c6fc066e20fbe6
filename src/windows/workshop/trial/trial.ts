/*
 * Opens the choice of modes for a design, or tells the player why there is none. The spells are
 * checked first, so a design that is unknown or has no spells gets that message even when there
 * are no modes either.
 */
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Lets the player choose in which mode he tries a published design. */
export function showTrial(designId: number, heroId: number) {
  const modes = WorkShopConfMgr.heroDesignData?.HeroTrialMode ?? [];
  if (!WorkShopDataMgr.instance.getWorkshopHeroInfo(designId)?.spell_ids.length)
    GameCore.addActionInfo(words_ch.hero_play_nodata);
  else if (!modes.length) GameCore.addActionInfo(words_ch.hero_play_noMode);
  else WinMgr.showWin(WinMgr.SelectMode, WinMgr.None, modes, designId, heroId);
}
