/*
 * Presents one skin on a full screen, with its names, icons and texts, and offers to compose it if
 * the player lacks it. `show` just stores the two ids and `start` reads them, so `show` has to run
 * first. What depends on ownership is left to `updateOwned`, which runs at the start and again
 * when a skin update or restored data is announced.
 */
import { assets, type Label, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { SkinScene } from '../skins/skinScene.ts';
import type { SkinTexts } from '../skins/skinTexts.ts';

/** A skin of the skin book, with its story and its lines. */
export class BookSkinDetailInfoWin extends BaseWindow {
  scene!: SkinScene;
  qualityIcon!: Sprite;
  forceIcon!: Sprite;
  skinName!: Label;
  bookName!: Label;
  texts!: SkinTexts;
  composeComp!: ComposeViewComp;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.skinItemId];

  private bookId = 0;
  private skinId = 0;

  override show(bookId: number, skinId: number) {
    this.bookId = bookId;
    this.skinId = skinId;
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATESKIN, this.updateOwned, this);
    GameCore.onDataRestored(this.updateOwned, this);
    const skin = HeroDataMgr.getHeroSkinData(this.skinId);
    if (!skin) return;
    const hero = HeroDataMgr.getHeroCard(skin.HeroId);
    this.bookName.text = HeroDataMgr.getSkinCollectionData(this.bookId)?.Name;
    // Puts the dot on a line of its own: "A·B" becomes three lines. Only the first dot is
    // replaced, and a name without one stays as it is.
    this.skinName.text = skin.Name.replace('·', '\n·\n');
    this.qualityIcon.picture = assets.get(HeroDataMgr.getSkinQualityRes(skin.Quality), 'picture');
    this.forceIcon.picture = assets.get(`base/baseui/force_${hero?.Force}`, 'picture');
    this.texts.show(this.skinId);
    this.updateOwned();
  }
  override onDestroy() {
    super.onDestroy();
    // A line would go on without its window.
    AudioMgr.inst.stopEffect();
  }

  private updateOwned() {
    this.scene.showSkin(this.skinId);
    // Composing needs a skin that is not owned yet and an item pack to make it from. Once the skin
    // is owned, the next update hides the component again.
    const canBeMade = !UserDataMgr.skinData.hasSkin(this.skinId) && !!HeroDataMgr.getSkinComposeItemPack(this.skinId);
    this.composeComp.node.active = canBeMade;
    if (!canBeMade) return;
    this.composeComp.category = gameconf.RecruitCategoryType.RCTSkin;
    this.composeComp.showSkinCompose(this.skinId);
  }
}
