/*
 * Holds two views in one window: the page with all sets, and a single set with its rewards and
 * skins. A touch on a set switches to the second view, and closing from there switches back
 * instead of leaving. Which view is shown is read from the active flag of bookInfoContent. News of
 * skins or rewards redraws both views, whichever is visible.
 */
import type { Label, Node, RichText } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { QuestRewards } from '#src/ui/items/questRewards.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SkinBookInfoItem } from './skinBookInfoItem.ts';
import { SkinBookItem } from './skinBookItem.ts';

/** The skin book: first its sets, then one of them with its rewards and skins. */
export class SkinBookWin extends BaseWindow {
  bgImg!: RuntimeImg;
  title!: Label;
  countText!: RichText;
  content!: Node;
  bookInfoContent!: Node;
  questRewards!: QuestRewards;
  listCtrl!: ListViewCtrl;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.skinItemId];

  private sets: SkinBookItem[] = [];

  override show(page = 1) {
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateView, this);
    GameCore.on(GameCore.NOTIFY_UPDATESKIN, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    this.bgImg.load('popup/bg_skinbook', true);
    // A page without sets gives an empty list, and a set whose prefab can't be made is left out.
    this.sets = (HeroDataMgr.skinBookPageData.get(page) ?? []).flatMap((id) => this.createSet(id) ?? []);
    this.updateTotalCount();
  }

  /** From a set the way back leads to the page. */
  override onClose(withSound?: unknown) {
    // Only from the page does closing reach the base class. The flag needs no copy elsewhere, as
    // showPage is what switches it.
    if (!this.bookInfoContent.active) return super.onClose(withSound);
    AudioMgr.inst.playClick();
    this.showPage(true);
  }

  private createSet(bookId: number): SkinBookItem | undefined {
    const set = ViewUtil.createPrefabNode('prefabs/win/collectionbook/skinBookItem')?.component(SkinBookItem);
    if (!set) return undefined;
    const [x = 0, y = 0] = HeroDataMgr.getSkinCollectionData(bookId)?.pos ?? [];
    set.node.setPosition(x, y);
    this.content.addChild(set.node);
    set.bookId = bookId;
    // The set itself only draws; what a touch does is decided here, with the id kept by the
    // closure.
    set.node.on('touchEnd', () => this.openSet(bookId), this);
    return set;
  }

  private openSet(bookId: number) {
    const { Name, SkinIds = [], QuestIds = [] } = HeroDataMgr.getSkinCollectionData(bookId) ?? {};
    AudioMgr.inst.playClick();
    // Has to come before the title is set, because showPage puts the general title there and would
    // overwrite the set's name.
    this.showPage(false);
    this.title.text = Name;
    this.questRewards.questIds = QuestIds;
    // The same list serves every set, so the skins of the one opened before have to go first.
    this.listCtrl.removeAllItems();
    this.listCtrl.fillInSlices(SkinIds, (id) => this.addSkin(bookId, id));
  }
  private addSkin(bookId: number, skinId: number) {
    const card = ViewUtil.createPrefabNode('prefabs/win/collectionbook/skinBookInfoItem')?.component(SkinBookInfoItem);
    // A card that can't be made is skipped, and the other skins still get theirs.
    if (!card) return;
    card.skinId = skinId;
    // The skin's window gets the set's id along with the skin's own.
    card.node.on('touchEnd', () => WinMgr.showWin(WinMgr.BOOKSKINDETAILWIN, WinMgr.Hide, bookId, skinId), this);
    this.listCtrl.addItem(card.node);
  }

  private showPage(isShown: boolean) {
    // Page and count are shown together, and the set's view is their exact opposite, so the two
    // can't overlap.
    this.content.active = this.countText.node.active = isShown;
    this.bookInfoContent.active = !isShown;
    // On the way back this removes the set's name from the title.
    this.title.text = words_ch.skinBook_title;
  }
  private updateView() {
    this.questRewards.updateView();
    for (const set of this.sets) set.updateView();
    this.updateTotalCount();
  }
  private updateTotalCount() {
    // Counts over the skins of all sets in the book, not just those on this page.
    const skins = [...HeroDataMgr.skinBookIds];
    const held = skins.filter((id) => UserDataMgr.skinData.hasSkin(id)).length;
    this.countText.text = StringUtils.Format(words_ch.heroBook_count, held, skins.length);
  }
}
