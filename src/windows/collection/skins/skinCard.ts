/*
 * Makes the card that both the grid of HeroSkinListView and the rows of SkinListItem use. The
 * caller adds the node to its list and must skip an undefined result.
 */
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** A skin of the collection, with its marks; a tap opens its details. */
export function createSkinCard(skinId: number): HeroSkinComp | undefined {
  const card = ViewUtil.createHeroSkin()?.component(HeroSkinComp);
  if (!card) return undefined;
  const { skinData } = UserDataMgr;
  const isNew = skinData.isNewget(skinId);
  card.skinId = skinId;
  card.skinIsUsing = skinData.skinIsUsing(skinId);
  card.setWarningType(ViewUtil.getWarningType(skinData.skinHasCompleteQuest(skinId), isNew), isNew);
  // Carries the id, as in skin_1402, so that cards of different skins differ by name.
  card.node.name = `skin_${skinId}`;
  card.node.on('touchEnd', () => WinMgr.showWin(WinMgr.SkinDetail, WinMgr.Hide, skinId), card);
  return card;
}
