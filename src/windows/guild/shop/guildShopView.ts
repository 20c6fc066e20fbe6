/*
 * Shows the player's stock of the guild's shop, sells from it and has it drawn anew. Events about
 * the stock or the limits rebuild the tiles, while a tick each second moves the countdown to the
 * end of the day. Buying and refreshing each go through a request object of their own, so one
 * doesn't hold up the other. The view itself doesn't change the stock: it sends the request and
 * redraws when the data is reported as updated.
 */
import type { Label } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { GoodShopView } from '#src/ui/goods/goodShopView.ts';
import { buy } from '#src/ui/goods/offer.ts';
import { askToBuy } from '#src/ui/goods/shopOrder.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { guildGoods } from './guildGoods.ts';

const { STZhanGong } = gameconf.ShopType;

const REST_OF_BUTTON = 1;
/** Seconds. */
const ENTRANCE = 0.03;

/** What merit buys: the stock is the player's own, and drawn anew each day or for a ticket. */
export class GuildShopView extends GoodShopView {
  nextRefreshLabel!: Label;
  refreshBtn!: CommonBtn;

  protected readonly tilePrefab = 'prefabs/win/guild/guildShopItem';
  /** Seconds until the day ends, and the stock with it. */
  private coolDown = 0;
  private readonly buying = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);
  private readonly refreshing = new OneRequest(ProtoBufId.CMSG_CRESPPERSONALSHOPREFRESH);

  override open() {
    for (const event of [GameCore.UPDATE_SHOP_LIMIT_DATA, GameCore.NOTIFY_UPDATE_PERSON_SHOP])
      GameCore.on(event, this.refresh, this);
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    // Called at once so that the label is filled before the first tick of the clock.
    this.onTick();
    // The goods come after the first frame, which has enough to draw.
    this.scheduleOnce(() => this.refresh(), ENTRANCE);
  }
  override refresh() {
    const stock = UserDataMgr.guildData.getShopDataItem();
    // The walk goes over the config and not over the stock, which keeps the config's order; goods
    // that aren't in stock drop out.
    this.fill(guildGoods().flatMap(({ Id }) => (stock.has(Id) ? Id : [])));
    // Zero makes the next tick read the server's time again instead of counting on from the old
    // value.
    this.coolDown = 0;
    this.onTick();
  }

  clickBuy() {
    const { offer } = this;
    if (!offer || this.buying.isUnderWay) return;
    // The count is taken before the question is asked, so what is confirmed is what was asked
    // about, even if the selection changes meanwhile.
    const count = this.countSelect.num;
    askToBuy(offer, count, () => this.buying.send(() => buy(offer, count)));
  }

  clickrefresh() {
    this.refreshBtn.rest(REST_OF_BUTTON);
    const price = ShopDataMgr.getPersonShopConfig(STZhanGong)?.RefreshItemReq?.[0];
    // Without a configured price nothing is sent.
    if (price && hasOrOffers(price))
      this.refreshing.send(() => WebSocketMgr.instance.ReqPersonalShopRefresh(STZhanGong));
  }

  gotoPreviewWin() {
    WinMgr.showWin(WinMgr.GuildShopPreview, WinMgr.None);
  }

  private onTick() {
    // The server's time is read only when the count has run out. From 3, the label shows 3, 2 and
    // 1, and the tick after that reads the time anew.
    if (this.coolDown <= 0) this.coolDown = DateUtils.getDateZeroLeft(GameCore.serverTimeStamp);
    this.nextRefreshLabel.text = StringUtils.Format(
      words_ch.guildNextTime,
      DateUtils.countdownFormatToDate(this.coolDown),
    );
    this.coolDown--;
  }
}
