import { Animation, type Label, type Node } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord } from '#src/shell/words.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { BookEntries } from './bookEntries.ts';
import type { BookFilterBar } from './bookFilterBar.ts';
import type { BookListView } from './bookListView.ts';

const { RCTBuildCard, RCTHero, RCTSkin } = gameconf.RecruitCategoryType;

const GRID_DELAY = 0.05;

/** The collection: first its categories, then one of them as a grid under a filter bar. */
export class MainWin extends BaseWindow {
  entryNode!: BookEntries;
  /** Has the clip with which a category comes. */
  content!: Node;
  title!: Label;
  filterBar!: BookFilterBar;
  heroListView!: BookListView;
  buildCardListView!: BookListView;
  heroSkinListView!: BookListView;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds: number[] = [];

  /** 0 for the entry view. */
  private category = 0;
  private list: BookListView | undefined;
  private isPlayEntry = false;
  /** A category's bar has just been filled: its grid follows a few frames later, or together they would stall one. */
  private isPreparing = false;
  /** The grid is built anew in the next step, however often that was asked for. */
  private due: { keepsPlace: boolean } | undefined;

  override show(category = 0) {
    this.category = category;
    AudioMgr.inst.playUIEffect('ui_collect');
    this.entryNode.place();
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, () => this.follow(this.heroListView, this.heroSkinListView), this);
    GameCore.on(GameCore.NOTIFY_UPDATESKIN, () => this.follow(this.heroSkinListView), this);
    GameCore.on(GameCore.NOTIFY_UPDATEBUILDCARD, () => this.follow(this.buildCardListView), this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onWarning, this);
    GameCore.onWarning(UserDataWarningType.illustrated, this.onWarning, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.filterBar.node.on('changed', this.onFilter, this);
    this.entryNode.enter();
    this.updateView();
  }
  override onEnable() {
    super.onEnable();
    this.isPlayEntry = false;
  }
  override update() {
    if (this.isPreparing) return;
    const { due } = this;
    this.due = undefined;
    if (due) this.list?.startFilter(this.filterBar.tag, due.keepsPlace);
  }

  showContent(_: unknown, category: string) {
    this.isPlayEntry = true;
    this.category = Number(category);
    this.updateView();
  }

  /** From a category the way back leads to the entry view. */
  override onClose(withSound?: unknown) {
    if (!this.category) return super.onClose(withSound);
    for (const store of [UserDataMgr.buildCardData, UserDataMgr.heroData, UserDataMgr.skinData]) store.updateNewGet();
    this.category = 0;
    this.updateView();
    AudioMgr.inst.playClick();
  }

  private updateView() {
    const list = this.listOf(this.category);
    const { category } = this;
    this.entryNode.node.active = !category;
    this.content.active = !!category;
    this.title.text = findWord(`book_title_${category}`);
    if (category) {
      this.playEntry();
      this.filterBar.reset();
    } else this.entryNode.updateView();
    this.banner_itemIds = piecesOf(category);
    this.showList(list);
    this.updateBannerVisible();
  }

  private playEntry() {
    const animation = this.content.component(Animation);
    if (this.isPlayEntry && !animation?.playing) animation?.play();
  }

  private listOf(category: number): BookListView | undefined {
    if (category === RCTHero) return this.heroListView;
    return category === RCTSkin ? this.heroSkinListView : category ? this.buildCardListView : undefined;
  }
  private showList(list: BookListView | undefined) {
    if (list === this.list) return;
    this.list?.reset();
    this.list = list;
    if (!list) return;
    AudioMgr.inst.playClick();
    list.init();
    this.isPreparing = true;
    this.scheduleOnce(() => {
      this.isPreparing = false;
    }, GRID_DELAY);
  }

  private onFilter() {
    this.due = { keepsPlace: false };
  }
  /** What the player owns has changed; a hidden window follows when it is shown again. */
  private follow(...lists: BookListView[]) {
    if (!this.list) return this.entryNode.updateView();
    if (!lists.includes(this.list)) return;
    this.list.updateView();
    this.due ??= { keepsPlace: true };
  }
  /** Something is new, or a reward waits or has been claimed. */
  private onWarning() {
    if (this.list) this.follow(this.list);
    else this.entryNode.updateWarnings();
  }
  private onDataRestored() {
    if (this.list) this.follow(this.list);
    else this.entryNode.updateView();
  }
}

/** What things of a category are made of. */
function piecesOf(category: number): number[] {
  if (category === RCTHero) return [GameCore.heroItemId];
  if (category === RCTSkin) return [GameCore.skinItemId];
  return category === RCTBuildCard ? [GameCore.buildItemId] : [];
}
