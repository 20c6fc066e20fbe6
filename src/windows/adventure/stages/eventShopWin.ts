/*
 * Lays out the goods of one map shop as tiles, lets one be chosen and bought, and renews the stock
 * on request. Opening the window stores the map and event ids; the shop, the discount and the
 * refresh limit are looked up from them when needed. Game and socket events lead back into the
 * layout, which rebuilds the tiles and drops the choice. Bought goods arrive in a notice of their
 * own, separate from the answer to the purchase, and some are used from there.
 */
import type { Label } from '#engine';
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { buy } from '#src/ui/goods/offer.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { EventShopItem, type ShopDiscount } from './eventShopItem.ts';

/** So that all goods stand on one shelf. */
const TILE_SCALE = 0.9;

/** A shop on the map. It sells against the money of the run, and anew what it holds for sanity. */
export class EventShopWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  descLabel!: Label;
  refreshLabel!: Label;
  buyBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _mapId = 0;
  private _eventId = 0;
  private readonly choice = new Choice<EventShopItem>();
  /**
   * Two separate guards, so that a refresh under way does not bar buying.
   */
  private readonly buying = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);
  private readonly refreshing = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELREFRESHSHOP);

  override show(mapId: number, { cur_event_id }: gamedef.OGExpelMapEventInfo, _shop?: gamedef.OGExpelMapShop) {
    AudioMgr.inst.playUIOpen();
    [this._mapId, this._eventId] = [mapId, cur_event_id];
    // A tile gets its left count and discount only while it is built, so either event builds all
    // tiles anew.
    for (const event of [GameCore.NOTIFY_WSQZ_SHOPITEMINFO, GameCore.GET_ITEM])
      GameCore.on(event, this.initShopItems, this);
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.onBought, this);
    connection.on(ProtoBufId.CMSG_CNOTIFYGETITEMS, this.useBought, this);
    this.initShopItems();
  }

  private get shop(): gamedef.OGExpelMapShop | undefined {
    return UserDataMgr.wsqzData.getMapShop(this._eventId, this._mapId);
  }
  private get discountItem() {
    const item = UserDataMgr.wsqzData.getItemsInUse(this._mapId, gameconf.OGExpelItemType.OGEITShopDiscount);
    return ItemDataMgr.getItemDataById(item?.id ?? 0);
  }
  /**
   * At most one of the two numbers is set. A percent rule with the value 80 makes a good of price
   * 45 cost floor(45 * 80 / 100) = 36; under another rule type the value itself is the price.
   * Without an item in use, or without a rule on it, both stay 0 and goods keep their own price.
   */
  private get discount(): ShopDiscount {
    const { OGExpelShopDiscountParam: rule, EffectId: value = 0 } = this.discountItem ?? {};
    const isPercent = rule?.DiscountType === gameconf.OGExpelShopDiscountType.OGExpelShopDiscountTypePCT;
    return { percent: isPercent ? value : 0, fixedPrice: rule && !isPercent ? value : 0 };
  }

  // ---- goods ----

  private initShopItems() {
    const { shop, discount } = this;
    this.ctrl.removeAllItems(false);
    // The chosen tile has just left the list, so the choice is dropped with it. This also blanks
    // the description and disables the buy button until a new tap.
    this.select(undefined);
    this.showRefreshes();
    if (!shop) return;
    // The keys of a record come in ascending order.
    for (const [id, { left_count }] of Object.entries(shop.shop_items)) {
      const item = ViewUtil.createPrefabNode('adventure/prefabs/eventShopItem')?.component(EventShopItem);
      if (!item) continue;
      item.setData(Number(id), left_count, discount);
      // An id for which the tile finds no good gets no place. Its node never entered the list, so
      // it is destroyed here.
      if (!item.good) {
        item.node.destroy();
        continue;
      }
      item.node.on('touchEnd', () => this.onTouch(item), this);
      item.node.setScale(TILE_SCALE);
      this.ctrl.addItem(item.node);
    }
    this.ctrl.resizeContent();
  }
  private onTouch(item: EventShopItem) {
    AudioMgr.inst.playClick();
    this.select(item);
  }
  /**
   * The choice changes only through here, which keeps the description and the buy button in step
   * with it.
   */
  private select(item: EventShopItem | undefined) {
    this.choice.switchTo(item);
    this.descLabel.text = item?.good?.Desc ?? '';
    this.allowBuying();
  }
  /**
   * A sold-out tile leaves the button live on purpose of `clickBuy`, which then answers with a
   * message. An owned card and an unanswered purchase do disable it.
   */
  private allowBuying() {
    const { view } = this.choice;
    this.buyBtn.interactable = !!view && !view.isOwned && !this.buying.isUnderWay;
  }

  // ---- buying ----

  clickBuy() {
    const { shop } = this;
    const { isSoldOut, offer } = this.choice.view ?? {};
    if (!offer || !shop) return;
    const { good } = offer;
    if (isSoldOut) return GameCore.addActionInfo(StringUtils.Format(words_ch.wsqz_shopitem_empty, good.Name));
    // The tag goes out with the purchase, and `useBought` looks for it in the notice of received
    // items. With 0 the goods are simply kept.
    const tag = ShopDataMgr.isBuyAndUse(good) ? ShopBuyTag.wsqzShopItemUse : 0;
    this.buying.send(() => buy(offer, 1, { tag, mapId: this._mapId, mapShopId: shop.shop_id }));
    // Until the answer or, after a payment, until the goods are laid out anew.
    this.buyBtn.interactable = false;
  }
  private onBought() {
    this.allowBuying();
  }
  /** Some goods are for use on the spot. */
  private useBought({ buy_param, get_items: [item] }: cmsg.CNotifyGetItems) {
    // Notices about items from elsewhere land here too, so the tag must match. Only the first
    // received item is used.
    if (buy_param !== ShopBuyTag.wsqzShopItemUse || !item) return;
    if (ItemDataMgr.itemIsChooseHero(item.Id))
      WinMgr.showWin(WinMgr.USEITEMFORHEROWIN, WinMgr.None, item.Id, item.Count);
    else WebSocketMgr.instance.ReqUseItem(item.Id, item.Count, this._mapId);
  }

  // ---- refreshing ----

  private get refreshCost(): ItemPack | undefined {
    return WSQZDataMgr.getEventData(this._eventId)?.ShopRefreshItemReq?.[0];
  }
  /** None without a limit. */
  private get refreshesLeft(): number | undefined {
    const most = WSQZDataMgr.getEventData(this._eventId)?.ShopMaxRefreshTimes;
    // A limit of 1 after 4 refreshes gives max(0, 1 - 4) = 0, not a negative count. An undefined
    // limit passes through as undefined and must not be confused with 0, which bars refreshing.
    return most && Math.max(0, most - Number(this.shop?.refresh_times ?? 0));
  }
  private showRefreshes() {
    const { refreshesLeft: left } = this;
    this.refreshLabel.text =
      left === undefined
        ? words_ch.wsqz_refresh_count_unLimit
        : StringUtils.Format(words_ch.wsqz_refresh_count_remain, left);
  }

  clickRefresh() {
    // The bars come first: a discount that forbids refreshing, then a used-up limit, then too
    // little of the cost item. The player is asked only when all three are passed, and the request
    // leaves on his consent.
    const { discountItem, refreshCost: cost, refreshesLeft } = this;
    if (discountItem?.OGExpelShopDiscountParam?.DisableRefresh)
      return GameCore.addActionInfo(StringUtils.Format(words_ch.wsqz_shop_cannot_refresh_prompt, discountItem.Name));
    if (refreshesLeft === 0) return GameCore.addActionInfo(words_ch.wsqz_refresh_count_notenough);
    if (cost && UserDataMgr.getItemCount(cost.Id) < cost.Count) return this.tellShort(cost.Id);
    const question = StringUtils.Format(words_ch.wsqz_refresh_confirm, ItemDataMgr.getItemReqDesc(cost ? [cost] : []));
    askFirst(question, () => this.refresh());
  }
  private tellShort(itemId: number) {
    const item = ItemDataMgr.getItemDataById(itemId);
    // An item that names a shop item to buy it with leads to the quick purchase; for others there
    // is just a message.
    if (item?.TargetShopItemId) UserDataMgr.wsqzData.quickBuySan();
    else GameCore.addActionInfo(StringUtils.Format(words_ch.wsqz_refresh_notenough, item?.Name ?? ''));
  }
  private refresh() {
    // The shop is looked up again, as time has passed between the click and the consent.
    const { shop } = this;
    if (shop) this.refreshing.send(() => WebSocketMgr.instance.ReqOGExpelRefreshShop(this._mapId, shop.shop_id));
  }
}
