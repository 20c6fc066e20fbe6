/*
 * Shows one hero full screen, with tabs of views over a scene that holds his picture. The hero id
 * must be set by show before start runs, since the tabs, the marks and the views are built from
 * it. Tab changes, choices of a skin and notices of changed data all end in showSkin, which
 * settles skinId and from it the scene, the animation button and the compose panel. Of the tab
 * views only the current one is told to refresh.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import type { TabHolder } from '#src/ui/tabHolder.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { HeroSkinViewCtrl } from './skins/heroSkinViewCtrl.ts';
import type { SkinScene } from './skins/skinScene.ts';

const { RCTHero, RCTSkin } = gameconf.RecruitCategoryType;

/**
 * These values are also the indices into the array of views in onTabChanged, so the two orders
 * must stay the same.
 */
const [INFO, SKIN, BUILD, BOOK] = [0, 1, 2, 3];
const COMPOSE_Y = -403.141;

/** All about one hero of the collection, before his picture. */
export class HeroDetailWin extends BaseWindow {
  tabGroup!: TabGroup;
  heroAttributeViewCtrl!: TabHolder;
  heroSkinViewCtrl!: HeroSkinViewCtrl;
  exclusiveBuildCardCtrl!: TabHolder;
  collectionViewCtrl!: TabHolder;
  composeComp!: ComposeViewComp;
  scene!: SkinScene;
  btnHeroLook!: Node;
  btnheroAnimate!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.heroItemId, GameCore.refineItemId];

  /**
   * Set once by show; each tab's view and each quest check is given this id.
   */
  private heroId = 0;
  /** That of the scene. */
  private skinId = 0;
  private view: TabHolder | undefined;

  /**
   * The greeting is named after the card's OriginSkin, or after the hero himself if that is
   * missing or 0: hero 14 without one says 14_start.
   */
  override show(heroId: number) {
    this.heroId = heroId;
    AudioMgr.inst.playUIOpen();
    AudioMgr.inst.playDub(`${HeroDataMgr.getHeroCard(heroId)?.OriginSkin || heroId}_start`);
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.onUpdateHero, this);
    GameCore.on(GameCore.NOTIFY_UPDATESKIN, this.onUpdateSkin, this);
    GameCore.on(GameCore.SELECT_SKIN_CHANGED, this.showSkin, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateWarnings, this);
    GameCore.onWarning(UserDataWarningType.illustrated, this.updateWarnings, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    // Listens before the tabs are filled, so that a change announced by init would already reach
    // onTabChanged, which sets the current view.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(this.tabs, 0, false);
    this.updateWarnings();
  }
  override onDestroy() {
    super.onDestroy();
    // A book opens the next hero's window before this one is gone, and he speaks by then.
    if (!WinMgr.getWin(WinMgr.HeroDetail)) AudioMgr.inst.stopEffect();
  }

  showHeroSkin() {
    WinMgr.showWin(WinMgr.HEROFULLSKIN, WinMgr.Hide, this.skinId);
  }
  clickHeroAnimate() {
    WinMgr.showWin(WinMgr.HeroAnimateWin, WinMgr.None, this.heroId, this.skinId);
  }

  // ---- tabs ----

  private get tabs() {
    const tabs = [
      { label: words_ch.derodetail_tab_0, value: INFO },
      { label: words_ch.derodetail_tab_1, value: SKIN },
    ];
    const marked = { needWarning: true };
    // Values are fixed and not counted from the position: without an exclusive card, a developer's
    // third tab is still BOOK with value 3, and onTabChanged finds the right view.
    if (CardDataMgr.hasExclusiveBuildcard(this.heroId))
      tabs.push({ label: words_ch.derodetail_tab_2, value: BUILD, ...marked });
    if (GameCore.isDebug && HeroDataMgr.heroHasCollections(this.heroId))
      tabs.push({ label: words_ch.derodetail_tab_3, value: BOOK, ...marked });
    return tabs;
  }

  private onTabChanged(tab: number) {
    const views = [
      this.heroAttributeViewCtrl,
      this.heroSkinViewCtrl,
      this.exclusiveBuildCardCtrl,
      this.collectionViewCtrl,
    ];
    // The old view goes before the new one is filled; on the first call there is none.
    this.view?.hide();
    this.view = views[tab];
    this.view.init(this.heroId);
    // On the build tab the scene shows a plain ground in place of a skin, so there is no picture
    // to look at in full.
    this.btnHeroLook.active = tab !== BUILD;
    this.showSkin(tab === SKIN ? this.heroSkinViewCtrl.selectedSkinId : 0);
  }

  private updateWarnings() {
    const { heroData } = UserDataMgr;
    const mark = (tab: number, isWaiting: boolean) =>
      this.tabGroup.setWarningActive(tab, ViewUtil.getWarningType(isWaiting, false));
    mark(BUILD, heroData.heroHasExclusiveCompleteQuest(this.heroId));
    mark(BOOK, heroData.heroHasCollectionCompleteQuest(this.heroId));
  }

  // ---- the hero's picture, and what can be done with what it shows ----

  /** Without one the skin that the hero wears. */
  private showSkin(skinId: number) {
    // 0 stands for no choice and falls back to the worn skin. The id is kept on the build tab too,
    // where the scene doesn't show it, because the animation button depends on it.
    this.skinId = skinId || UserDataMgr.heroData.getHeroSkinId(this.heroId);
    const tab = this.tabGroup.selectedValue;
    if (tab === BUILD) this.scene.showGround('popup/bg_buildcardview');
    else this.scene.showSkin(this.skinId);
    this.btnheroAnimate.active = !!HeroDataMgr.getSkinAnimate(this.skinId);
    this.showCompose(tab);
  }

  /** Offers to make the hero or his skin, if the player lacks what is shown and it can be made. */
  private showCompose(tab: number) {
    const { composeComp: panel, heroId, skinId } = this;
    const isHero = tab === INFO;
    // On the hero's tab it is the hero who must be craftable and not yet owned, on the others the
    // skin shown. The build and book tabs also get an answer here, but the next step hides the
    // panel for them.
    const canBeMade = isHero
      ? !!HeroDataMgr.getHeroComposeItemPack(heroId) && !UserDataMgr.heroData.hasHero(heroId)
      : !!HeroDataMgr.getSkinComposeItemPack(skinId) && !UserDataMgr.skinData.isOwnSkin(skinId);
    panel.node.active = canBeMade && (isHero || tab === SKIN);
    // A hidden panel keeps its former category and content; both are set anew before it is seen
    // again.
    if (!panel.node.active) return;
    panel.category = isHero ? RCTHero : RCTSkin;
    if (isHero) panel.showHeroCompose(heroId);
    else panel.showSkinCompose(skinId);
    panel.node.setPosition(isHero ? -109.874 : 516 + ViewUtil.convertionNotchScreen(190, 0), COMPOSE_Y);
  }

  // ---- news ----

  private onUpdateHero() {
    // Hero news can touch whichever view is open, while skin news below refreshes the skin view
    // alone. Both draw the picture again, since the worn skin may be another now.
    this.view?.updateView();
    this.showShownSkin();
  }
  private onUpdateSkin() {
    if (this.view === this.heroSkinViewCtrl) this.view.updateView();
    this.showShownSkin();
  }
  private onDataRestored() {
    this.onUpdateHero();
    this.updateWarnings();
  }
  private showShownSkin() {
    // Keeps the player's choice on the skin tab; elsewhere 0 lets the picture follow a newly worn
    // skin.
    this.showSkin(this.view === this.heroSkinViewCtrl ? this.heroSkinViewCtrl.selectedSkinId : 0);
  }
}
