import { type Node, Widget } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { ShowItemData } from '#src/data/player/showItemData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { advanceRewardsOf, cardEntriesOf, itemsOf } from '#src/ui/items/rewardEntries.ts';
import { cardView, heroView, itemView, skinView } from '#src/ui/items/rewardViews.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const { ITCardHero, ITCardBuild, ITSkinHero, ITOGExpelMapItem } = gameconf.ItemType;

/** The kind of a window that shows no heroes, skins or cards. */
const PLAIN = 0;
const TRIPLE = 3;
/** Each view takes so long to drop in, and the next one begins then. */
const BEAT = 0.1;
const LEAST_WIDTH = 740;
/** What the panel has round its row: the sides, and the title with the button. */
const FRAME = { width: 80, height: 340 };

/** Shows one kind of what the player has gained, in a row that scrolls if it is long. */
export class GetItemWin extends BaseWindow {
  panel!: Node;
  /** The light behind the row. */
  bg!: Node;
  /** Says that a purchase has brought three times as much. */
  sanbei!: Node;
  normalList!: ListViewCtrl;
  /** For rewards of the battle pass: holds their row and, below it, what the advanced pass would have added. */
  bpNode!: Node;
  commonContainer!: ListViewCtrl;
  advanceNode!: Node;
  advanceContainer!: ListViewCtrl;

  override isBlur = true;
  override updateCurrency = false;

  private getType = 0;
  private takesItems = false;
  /** The first card among the items that belongs to the adventure, which waits for the window to close. */
  private _wsqzBuildCard = 0;

  override start() {
    ViewUtil.fadeIn(this.bg);
    GameCore.on(GameCore.NOTIFY_GAMEAPP_FOCUS_CHANGED, this.onFocusChanged, this);
  }

  /** Plain items are added to those that are there. */
  override show(gain: ShowItemData, kind: gameconf.ItemType = PLAIN) {
    AudioMgr.inst.playUIEffect('ui_reward');
    this.getType = gain.getType;
    this.sanbei.active = gain.buy_bonus_multi >= TRIPLE;
    this.bpNode.active = this.getType > 0;
    this.normalList.node.active = !this.bpNode.active;
    this.advanceNode.active = false;

    if (kind === ITCardBuild)
      this.showCards(154, 210, cardEntriesOf(gain.allBuild, gain.buildReplaceItems).map(cardView));
    else if (kind === ITSkinHero)
      this.showCards(191, 266, cardEntriesOf(gain.allSkin, gain.skinReplaceItems).map(skinView));
    else if (kind === ITCardHero)
      this.showCards(191, 266, cardEntriesOf(gain.allHero, gain.heroReplaceItems).map(heroView));
    else this.showItems(itemsOf(gain));
    this.fitPanel();
  }

  /** Whether all of a gain without new heroes, skins or cards would be seen if it joined this window. */
  canTake({ getType, heroReplaceItems, skinReplaceItems, buildReplaceItems }: ShowItemData): boolean {
    const isSameRow = getType > 0 === this.getType > 0;
    return this.takesItems && isSameRow && !heroReplaceItems && !skinReplaceItems && !buildReplaceItems;
  }

  onClickBuy() {
    WinMgr.showWin(WinMgr.BPBuyAdvanceWin);
  }

  override onClose(withSound?: unknown) {
    const card = this._wsqzBuildCard;
    this._wsqzBuildCard = 0;
    this.takesItems = false;
    super.onClose(withSound);
    if (card) GameCore.emit(GameCore.NOTIFY_GET_ITEM_CLOSED, card);
  }

  private get list(): ListViewCtrl {
    return this.getType > 0 ? this.commonContainer : this.normalList;
  }

  private showCards(width: number, height: number, views: Node[]) {
    this.list.removeAllItems();
    this.dropIn(width, height, views);
  }

  private showItems(packs: ItemPack[]) {
    const isJoining = this.takesItems;
    this.takesItems = true;
    this._wsqzBuildCard ||= packs.map(adventureCardOf).find(Boolean) ?? 0;
    this.dropIn(118, 118, packs.map(itemView));
    if (isJoining) this.list.scrollToRight();
    if (this.getType > 0 && !UserDataMgr.bpData.hasAdvanced) this.showAdvanceRewards();
  }

  private showAdvanceRewards() {
    const { currentSeason, currentLevel } = UserDataMgr.bpData;
    this.advanceNode.active = true;
    this.advanceContainer.removeAllItems();
    for (const view of advanceRewardsOf(currentSeason, currentLevel).map(itemView)) {
      view.setScale(0.9);
      this.advanceContainer.addItem(view);
    }
    centre(this.advanceContainer);
  }

  private dropIn(width: number, height: number, views: Node[]) {
    this.list.initListCtrl(width, height, 36, 2);
    for (const [i, view] of views.entries()) {
      this.list.addItem(view);
      ViewUtil.fadeIn(view, BEAT * i, BEAT, 1.6, 1);
    }
    centre(this.list);
  }

  private fitPanel() {
    const { list, advanceNode } = this;
    const row = Math.min(list.scrollView.content.width, list.node.width);
    const below = advanceNode.active ? advanceNode : { width: 0, height: 0 };
    const width = Math.max(LEAST_WIDTH, Math.max(row, below.width) + FRAME.width);
    this.panel.setSize(width, list.itemHeight + below.height + FRAME.height);
    this.bg.y = below.height / 2;
  }

  private onFocusChanged() {
    if (!GameCore.appIsHide) for (const widget of this.node.componentsBelow(Widget)) widget.alignNow();
  }
}

/** The room above and below a row is for names, and for the views on their way in. */
function centre(list: ListViewCtrl) {
  const { content, node } = list.scrollView;
  list.resizeContent();
  content.y = (content.height - node.height) / 2;
  list.refreshViewRect();
}

function adventureCardOf({ Id }: ItemPack): number | undefined {
  const row = ItemDataMgr.getItemDataById(Id);
  const isCard = row?.ItemType === ITOGExpelMapItem && row.OGEItemType === gameconf.OGExpelItemType.OGEITBuildCard;
  return isCard ? row.EffectId : undefined;
}
