/*
 * Shows the books that a hero or a skin is in, one book a page. open picks the list of books,
 * subscribes to the news and draws the first page; showPage builds the members and chests of a
 * page, and later news updates those already built. The list of ids, the page and the choice
 * between heroes and skins are the shared state, from which the book getter derives the rest at
 * each read, so the owned count is current. A touched skin is announced by an event that also sets
 * the mark, while a touched hero opens his own window.
 */
import type { Label, Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { PageComp } from '#src/ui/controls/pageComp.ts';
import { RewardItemComp } from '#src/ui/items/rewardItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { TabView } from '#src/ui/tabView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CollectionHeroComp } from './collectionHeroComp.ts';

/** A book as this view shows it, whether it lists heroes or skins. */
type Book = { name: string; members: readonly number[]; quests: readonly number[]; progress: string; owned: number };

/** The books that a hero or a skin is in, one a page, each with its members and the chests of its quests. */
export class CollectionView extends TabView {
  ctrl!: ListViewCtrl;
  pageComp!: PageComp;
  prevNode!: Node;
  nextNode!: Node;
  collectionName!: Label;
  collectionLabel!: Label;
  /** Lines the chests up. */
  rewardContainer!: Node;

  private isOfSkin = false;
  private bookIds: readonly number[] = [];
  private page = 0;
  private members: CollectionHeroComp[] = [];
  private chests: RewardItemComp[] = [];

  open(heroId: number, skinId = 0) {
    // Without a skin id, or with 0, the view lists heroes; the flag then decides lookups, cards
    // and touches alike.
    this.isOfSkin = skinId > 0;
    const books = skinId ? HeroDataMgr.getCollectionBySkin(skinId) : HeroDataMgr.getCollectionByHero(heroId);
    // Whoever is in no book gets an empty list: the pager is hidden, and showPage(0) leaves blank
    // texts and no members.
    this.bookIds = books ?? [];
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onRewarded, this);
    GameCore.on(GameCore.SELECT_SKIN_CHANGED, this.markSkin, this);
    // The chests hold the very pieces that the members are made of.
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateMembers, this);
    GameCore.onDataRestored(this.refresh, this);
    this.pageComp.canLoop = false;
    this.pageComp.node.on('pageChanged', this.showPage, this);
    this.pageComp.max = this.bookIds.length;
    this.pageComp.node.active = this.bookIds.length > 1;
    // Draws the first page directly; later ones come through pageChanged.
    this.showPage(0);
  }
  /**
   * Keeps the page and its nodes and only reads their state anew, unlike showPage, which builds
   * them again.
   */
  refresh() {
    this.updateMembers();
    for (const chest of this.chests) chest.udpateView();
    this.showProgress();
  }

  prevClick() {
    this.pageComp.prev();
  }
  nextClick() {
    this.pageComp.next();
  }

  /**
   * Looks the row up and counts at each read, so callers take it once into a local. A missing row
   * gives undefined, which they turn into blank texts and empty lists.
   */
  private get book(): Book | undefined {
    const id = this.bookIds[this.page];
    if (this.isOfSkin) {
      const row = HeroDataMgr.getSkinCollectionData(id);
      const owned = HeroDataMgr.getCollectionSkinOwnCount(id);
      return row && bookOf(row, row.SkinIds, words_ch.collection_skin_progress, owned);
    }
    const row = HeroDataMgr.getHeroCollectionData(id);
    const owned = HeroDataMgr.getCollectionheroOwnCount(id);
    return row && bookOf(row, row.HeroIds, words_ch.collection_hero_progress, owned);
  }

  private showPage(page: number) {
    this.page = page;
    // With three books page 0 has only the way forward, page 1 both, and page 2 only the way back.
    // With no books 0 < -1 fails, so neither shows.
    this.prevNode.active = page > 0;
    this.nextNode.active = page < this.bookIds.length - 1;
    this.ctrl.removeAllItems();
    this.rewardContainer.destroyChildren();
    // Emptied together with the nodes above, or updateMembers and onRewarded would still reach for
    // the components of the last page.
    this.members = [];
    this.chests = [];
    const { book } = this;
    this.collectionName.text = book?.name ?? '';
    this.ctrl.fillInSlices(book?.members ?? [], (id) => this.addMember(id));
    for (const quest of book?.quests ?? []) this.addChest(quest);
    this.showProgress();
  }
  private showProgress() {
    const { book } = this;
    // The format gets the owned count first and the size of the book second, as in 2/3.
    this.collectionLabel.text = book ? StringUtils.Format(book.progress, book.owned, book.members.length) : '';
  }

  private addMember(id: number) {
    const view = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/collectionHero')?.component(CollectionHeroComp);
    if (!view) return;
    // The setter used here decides which kind of card the member makes, so just one of the two may
    // be set.
    if (this.isOfSkin) view.skinId = id;
    else view.heroId = id;
    view.card.on('touchEnd', () => (this.isOfSkin ? this.selectSkin(id) : showHero(id)), this);
    this.ctrl.addItem(view.node);
    this.members.push(view);
  }
  private updateMembers() {
    for (const view of this.members) view.updateView();
  }
  private selectSkin(skinId: number) {
    AudioMgr.inst.playClick();
    // Doesn't mark anything itself: markSkin listens to the same event, so the mark also follows a
    // choice made elsewhere.
    GameCore.emit(GameCore.SELECT_SKIN_CHANGED, skinId);
  }
  /** The one that the window shows, whoever has chosen it. */
  private markSkin(skinId: number) {
    for (const view of this.members) view.selected = view.skinId === skinId;
  }

  private addChest(questId: number) {
    const chest = ViewUtil.createQuestRewardItem()?.component(RewardItemComp);
    if (!chest) return;
    chest.showCurrentCount = true;
    chest.questId = questId;
    this.rewardContainer.addChild(chest.node);
    this.chests.push(chest);
  }
  private onRewarded(questId: number) {
    // Quests of other pages find no chest here and are passed over; showPage reads their state
    // when their page is built.
    this.chests.find((chest) => chest.questId === questId)?.udpateView();
  }
}

/**
 * Rows may lack their quests or members. Both become empty lists, the members through a default
 * that also applies when undefined is passed in the middle of the arguments.
 */
const bookOf = (
  { Name: name, QuestIds: quests = [] }: { Name: string; QuestIds?: readonly number[] },
  members: readonly number[] = [],
  progress: string,
  owned: number,
): Book => ({ name, members, quests, progress, owned });

/** His window takes the place of the one that holds the view. */
function showHero(heroId: number) {
  // Has to run before showWin, after which the last popup would be the new window.
  WinMgr.lastPopup?.component(BaseWindow)?.handleClose();
  WinMgr.showWin(WinMgr.HeroDetail, WinMgr.Hide, heroId);
}
