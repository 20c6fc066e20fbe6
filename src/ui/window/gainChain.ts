// The windows that present a gain, one after the other. `WinMgr` loads this file, so it knows them only by their paths.
import { gameconf } from '#proto';
import type { ShowItemData } from '#src/data/player/showItemData.ts';
import type { GetItemWin } from '#src/windows/reward/getItemWin.ts';
import { BaseWindow } from './baseWindow.ts';
import { WinMgr } from './winMgr.ts';

const { ITCardHero, ITCardBuild, ITSkinHero } = gameconf.ItemType;

/** Shows a gain now, in the reward window that is open, or behind the windows that present something else. */
export function showGain(gain: ShowItemData) {
  const { NEWGET, GET_DRAWITEM, vipUpgradeWin, GET_ITEM } = WinMgr;
  if ([NEWGET, GET_DRAWITEM, vipUpgradeWin].some(WinMgr.isPopWin)) return queueGain(gain, false);
  if (!WinMgr.isPopWin(GET_ITEM) || gain.notOnlyCommonItem) return queueGain(gain, true);

  const open = WinMgr.lastPopup?.component(BaseWindow) as GetItemWin;
  if (open.canTake(gain)) open.show(gain);
  else queueGain(gain, false);
}

/** First the reveals, then a reward window for each kind. With `atOnce` the first of them waits for nobody. */
export function queueGain(gain: ShowItemData, atOnce: boolean) {
  if (atOnce) WinMgr.resetWinQueueFlag();
  for (const packs of [gain.newHero, gain.newBuild, gain.newSkin])
    if (packs.length) WinMgr.showWinInQueue(WinMgr.NEWGET, WinMgr.None, packs);

  const reward = (kind?: gameconf.ItemType) => WinMgr.showWinInQueue(WinMgr.GET_ITEM, WinMgr.None, gain, kind);
  if (gain.allHero.length || gain.heroReplaceItems) reward(ITCardHero);
  if (gain.allBuild.length || gain.buildReplaceItems) reward(ITCardBuild);
  if (gain.allSkin.length || gain.skinReplaceItems) reward(ITSkinHero);
  if (gain.get_items.length) reward();
}
