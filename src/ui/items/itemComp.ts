import { assets, type InputEvent, type Label, type Node, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LayoutItemComp } from '../lists/layoutItemComp.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ItemNativeTips } from '../tips/itemNativeTips.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { expiryOf, type ItemRecord, lookOf } from './itemLook.ts';
import { MARKS, type Mark, showMark } from './itemMarks.ts';

const { DT_BASE, DT_VIP, DT_ITEM_BONUS } = gamedef.GameOver_DetailType;

/** An item in the frame of its quality, with its count and marks. The `enable…` flags are set before `item`. */
export class ItemComp extends LayoutItemComp<ItemRecord> {
  frame!: Sprite;
  itemImg!: RuntimeImg;
  countLabel!: Label;
  countdownLabel!: Label;
  itemName!: Label;

  enableBg = true;
  /** Shows the time left. The screen calls `updateCountdown` each second. */
  enableLimit = true;
  /** On a desktop the item has a tooltip. */
  enableTips = false;
  /** On a phone a tap opens the item's information. */
  override enableNativeTips = true;
  enableName = false;
  /** A count of 0 invites buying. */
  enableBuy = false;
  /** Marks a reward as a bonus. */
  addDetailType: gamedef.GameOver_DetailType = DT_BASE;

  private _item: ItemRecord | undefined;
  private _isRewarded = false;
  private _isBuyed = false;
  private _addedCount = 0;

  get item(): ItemRecord | undefined {
    return this._item;
  }
  set item(item: ItemRecord | undefined) {
    this._item = item;
    this.updateView();
    // On a phone the wait for a long press would swallow every slow tap, and show nothing for it.
    if (!GameCore.isNative) this.toolTip = this.enableTips ? ItemNativeTips : undefined;
  }
  get itemId(): number {
    return this._item?.item_id ?? 0;
  }
  get itemCount(): number {
    return this._item?.count ?? 0;
  }
  set itemCount(count: number) {
    if (this._item) this._item.count = count;
    this.updateCountview();
  }

  override setData(item: ItemRecord, enableTips = true) {
    this.enableTips = enableTips;
    super.setData(item);
  }
  override refreshUI() {
    if (this.mData) this.item = this.mData;
  }
  /** Shows more than the record says, and leaves the record as it is. */
  addCount(count: number) {
    if (!this._item) return;
    this._addedCount += count;
    this.countLabel.text = String(this._item.count + this._addedCount);
  }

  // ---- marks: they stay until they are changed ----

  set selected(isSelected: boolean) {
    this.mark(MARKS.selected, isSelected);
  }
  get isRewarded(): boolean {
    return this._isRewarded;
  }
  set isRewarded(isRewarded: boolean) {
    this._isRewarded = isRewarded;
    this.mark(MARKS.mask, isRewarded);
    this.mark(MARKS.rewarded, isRewarded);
  }
  set isBuyed(isBuyed: boolean) {
    this._isBuyed = isBuyed;
    this.mark(MARKS.mask, isBuyed);
    this.mark(MARKS.bought, isBuyed);
  }
  set isLock(isLocked: boolean) {
    if (!this.isTaken) this.mark(MARKS.mask, isLocked);
  }
  set isProbalityReward(isShown: boolean) {
    this.mark(MARKS.chance, isShown);
  }
  set isFirstPass(isShown: boolean) {
    this.mark(MARKS.firstPass, isShown);
  }
  set isPerfectExpediton(isShown: boolean) {
    this.mark(MARKS.perfect, isShown);
  }
  /** Marks the item if the player has gained it lately; until the next `updateView`. */
  updateIsNew() {
    this.mark(MARKS.new, UserDataMgr.itemData.itemIsNew(this.itemId));
  }

  // ---- drawing ----

  updateView() {
    if (!this._item) return;
    const { name, color, frame } = lookOf(this.itemId);
    this.itemImg.load(ItemDataMgr.getItemIconRes(this.itemId));
    this.frame.picture = this.enableBg ? assets.get(frame, 'picture') : undefined;
    this.itemName.node.active = this.enableName;
    if (this.enableName) Object.assign(this.itemName, { text: name, color });
    this.updateCountdown();
    this.showAddTag();
    this.updateCountview();
    if (this.enableNativeTips && GameCore.isNative) this.node.on('touchEnd', this.clickItemInfo, this);
  }

  updateCountview() {
    const count = this.itemCount;
    const invitesBuying = this.enableBuy && count <= 0;
    this.countLabel.text = count > 0 || invitesBuying ? String(count) : '';
    this.countLabel.color = invitesBuying ? GameStyles.text_red : GameStyles.color_white_pure;
    if (!this.enableBuy) return;
    this.mark(MARKS.mask, invitesBuying);
    this.mark(MARKS.add, invitesBuying);
  }

  updateCountdown() {
    if (this.enableLimit) this.countdownLabel.text = expiryOf(this._item, true);
  }

  override showTips(event?: InputEvent): Node | undefined {
    if (GameCore.isNative || !this._item) return undefined;
    return TipsMgr.showTip(ItemNativeTips, 'ItemNativeTips', this._item, event);
  }
  clickItemInfo() {
    if (this._item) WinMgr.showWin(WinMgr.ItemInfoWin, WinMgr.None, this._item);
  }

  private get isTaken(): boolean {
    return this._isRewarded || this._isBuyed;
  }
  private showAddTag() {
    if (this.addDetailType === DT_VIP) this.mark(MARKS.vip, true);
    else if (this.addDetailType === DT_ITEM_BONUS) this.mark(MARKS.bonus, true);
    else if (!this.isTaken) this.mark(MARKS.bonus, false);
  }
  private mark(mark: Mark, isShown: boolean) {
    showMark(this.node, mark, isShown);
  }
}
