/*
 * Shows the player's items under the chosen tab, with one of them selected and described at the
 * side. Arrivals, deletions and restored data only raise a flag, and the next `update` rebuilds
 * the list and the marks on the tabs. A change of tab rebuilds the list at once, while changed
 * counts and passing seconds only refresh the views that are there. Selling and using both hand
 * the selected item to the same dialog.
 */
import type { Node } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import type { ItemInfoComp } from '#src/ui/items/itemInfoComp.ts';
import type { ItemRecord } from '#src/ui/items/itemLook.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The tabs by their values, each with the items that belong under it. */
const TABS: readonly { label: string; holds(itemId: number): boolean }[] = [
  { label: words_ch.bag_tabname_0, holds: () => true },
  { label: words_ch.bag_tabname_1, holds: (id) => ItemDataMgr.isForeverItem(id) },
  { label: words_ch.bag_tabname_2, holds: (id) => !ItemDataMgr.isForeverItem(id) },
  { label: words_ch.bag_tabname_3, holds: (id) => !!ItemDataMgr.getItemDataById(id)?.IsExperience },
];

/** All that the player owns, with the details of the selected item. */
export class BagWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  itemInfo!: ItemInfoComp;
  /** Where the mark of an empty list goes. */
  middle!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * In the order of the list; the first one is selected after each fill.
   */
  private views: ItemComp[] = [];
  private readonly choice = new Choice<ItemComp>();
  /** Items have come or gone; however many, the list is filled once, in the next step. */
  private isDirty = false;

  /**
   * Nothing here fills the list directly, so the listener for the tabs has to stand before they
   * are set up with the first one chosen.
   */
  protected override init() {
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.on(GameCore.UPDATE_ITEM, this.onUpdateItem, this);
    GameCore.on(GameCore.DELETE_ITEM, this.markDirty, this);
    GameCore.onDataRestored(this.markDirty, this);
    this.tabGroup.node.on('onTabChanged', this.filterItem, this);
    // A tab's value is its index in `TABS`, by which `filterItem` and the marks find its rule.
    const tabs = TABS.map(({ label }, value) => ({ label, value, needWarning: true }));
    this.tabGroup.init(tabs, 0, false);
    this.updateTabWarning();
    AudioMgr.inst.playUIEffect('ui_collect');
  }

  override update() {
    if (!this.isDirty) return;
    // Lowered before the work, so that a change arriving during the fill leads to another one
    // instead of being lost.
    this.isDirty = false;
    this.filterItem(this.tabGroup.selectedValue);
    this.updateTabWarning();
  }

  sellClick() {
    if (this.itemInfo.item) WinMgr.showWin(WinMgr.USE_ITEM, WinMgr.None, this.itemInfo.item, true);
  }
  useClick() {
    if (this.itemInfo.item) WinMgr.showWin(WinMgr.USE_ITEM, WinMgr.None, this.itemInfo.item);
  }
  /**
   * The marks for new items last as long as the window is open and end here.
   */
  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    UserDataMgr.itemData.clearItemNew();
  }

  /**
   * Filtering makes a new array, so the sorting leaves the player's own list untouched. Higher
   * indexes come first.
   */
  private filterItem(tab: number) {
    const items = UserDataMgr.itemData.items
      .filter(({ item_id }) => !ItemDataMgr.itemIsHidden(item_id) && TABS[tab].holds(item_id))
      .sort((a, b) => ItemDataMgr.getItemSortIndex(b.item_id) - ItemDataMgr.getItemSortIndex(a.item_id));
    // The old choice is given up while its view still exists; the views are removed next.
    this.choice.switchTo(undefined);
    this.ctrl.removeAllItems();
    this.views = [];
    this.ctrl.fillInSlices(items, (item) => this.addView(item));
    // Needs the first view as soon as the filling call returns. With no items it is undefined,
    // which also clears the details.
    this.select(this.views[0]);

    ViewUtil.markEmpty(this.middle, !items.length, words_ch.BagWin);
  }

  private addView(item: ItemRecord) {
    const view = ViewUtil.createItem()?.component(ItemComp);
    if (!view) return;
    // A tap here selects the item, so the view must not open its own information as well.
    view.enableNativeTips = false;
    view.item = item;
    view.node.on('touchEnd', () => this.onTouchItem(view), this);
    this.ctrl.addItem(view.node);
    this.views.push(view);
  }

  private onTouchItem(view: ItemComp) {
    AudioMgr.inst.playClick();
    // Touching the selected item again still clicks, but leaves the details as they are.
    if (view !== this.choice.view) this.select(view);
  }
  private select(view: ItemComp | undefined) {
    this.choice.switchTo(view);
    this.itemInfo.item = view?.item;
  }

  private updateTabWarning() {
    const { newGet } = UserDataMgr.itemData;
    // One new item can mark several tabs: a trial card marks the first, the one for limited items
    // and its own.
    for (const [value, { holds }] of TABS.entries())
      this.tabGroup.setWarningActive(value, newGet.some(holds) ? WarningIconType.New : WarningIconType.None);
  }

  /**
   * Only new items need a rebuild. Otherwise the views are refreshed where they are, which keeps
   * the selection and the place in the list.
   */
  private onUpdateItem(hasNewItem?: boolean) {
    if (hasNewItem) return this.markDirty();
    for (const view of this.views) view.updateView();
    this.itemInfo.refreshUi();
  }
  private markDirty() {
    this.isDirty = true;
  }
  private onSecond() {
    this.itemInfo.updateCountdown();
    for (const view of this.views) view.updateCountdown();
  }
}
