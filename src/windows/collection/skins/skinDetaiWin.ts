import { clamp, type Label, type Node, type Sprite, type Widget } from '#engine';
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import type { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import type { TabHolder } from '#src/ui/tabHolder.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { HeroSkinViewCtrl } from './heroSkinViewCtrl.ts';
import type { SkinScene } from './skinScene.ts';

const [INFO, BOOK] = [0, 1];

/** Art stands aside for the panels as far as it is wider than the screen, but no further than this lets it. */
const ART_WIDTH = 2000;
const MOST_ASIDE = 300;

/** All about one skin of the collection, before its picture. */
export class SkinDetaiWin extends BaseWindow {
  tabGroup!: TabGroup;
  heroSkinViewCtrl!: HeroSkinViewCtrl;
  collectionViewCtrl!: TabHolder;
  composeComp!: ComposeViewComp;
  scene!: SkinScene;
  /** The room of the scene. */
  sceneRoom!: Widget;
  /** Over art that stands aside; art in the middle has the scene's own. */
  skinMask!: Node;
  /** Beside a book; the skin panel has a heading of its own. */
  heading!: Node;
  skinName!: Label;
  skinQualityIcon!: Sprite;
  notOwnNode!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.skinItemId];

  private skinId = 0;
  private heroId = 0;
  /** That of the picture: the panel's choice, or one that was touched in a book. */
  private shownId = 0;
  private view: TabHolder | undefined;

  override show(skinId: number, heroId = 0) {
    this.skinId = skinId;
    this.heroId = heroId || (HeroDataMgr.getSkinFirstHero(skinId) ?? 0);
    AudioMgr.inst.playUIOpen();
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.refresh, this);
    GameCore.on(GameCore.NOTIFY_UPDATESKIN, this.refresh, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateWarning, this);
    GameCore.on(GameCore.SELECT_SKIN_CHANGED, this.showSkin, this);
    GameCore.onDataRestored(this.refresh, this);
    const tabs = [{ label: words_ch.derodetail_tab_0, value: INFO }];
    const book = { label: words_ch.derodetail_tab_3, value: BOOK, needWarning: true };
    if (HeroDataMgr.skinHasCollections(this.skinId)) tabs.push(book);
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(tabs, 0, false);
    this.updateWarning();
  }

  private onTabChanged(tab: number) {
    this.view?.hide();
    this.view = tab === BOOK ? this.collectionViewCtrl : this.heroSkinViewCtrl;
    this.heading.active = tab === BOOK;
    this.view.init(this.heroId, this.skinId);
    this.showSkin(this.heroSkinViewCtrl.selectedSkinId);
  }
  private updateWarning() {
    const isWaiting = UserDataMgr.skinData.skinHasCompleteQuest(this.skinId);
    this.tabGroup.setWarningActive(BOOK, ViewUtil.getWarningType(isWaiting, false));
  }
  private refresh() {
    this.view?.updateView();
    this.updateWarning();
    this.showSkin(this.shownId);
  }

  /** One that the table lacks leaves the picture as it was. */
  private showSkin(skinId: number) {
    this.shownId = skinId;
    const skin = HeroDataMgr.getHeroSkinData(skinId);
    const isOwn = UserDataMgr.skinData.isOwnSkin(skinId);
    if (skin) {
      const isCentred = !!skin.offsetX;
      this.sceneRoom.left = isCentred ? 0 : -clamp(ART_WIDTH - this.node.width, 0, MOST_ASIDE);
      this.scene.showSkin(skinId);
      this.scene.leftMask.active = isCentred;
      this.skinMask.active = !isCentred;
      this.skinName.text = skin.Name;
      showPicture(this.skinQualityIcon, `battle/hero/quality_${skin.Quality}`);
      this.notOwnNode.active = !isOwn;
    }
    this.composeComp.node.active = !isOwn && this.view === this.heroSkinViewCtrl;
    if (!this.composeComp.node.active) return;
    this.composeComp.category = gameconf.RecruitCategoryType.RCTSkin;
    this.composeComp.showSkinCompose(skinId);
  }
}
