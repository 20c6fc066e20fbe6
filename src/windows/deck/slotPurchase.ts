import { gameconf, ProtoBufId } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';

/** Sells the player one more slot for a deck. */
export class SlotPurchase {
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  /** Offers a slot if none is free and one is still to be had, and tells whether that is so. */
  offerIfNeeded(): boolean {
    const good = ShopDataMgr.getShopDataById(GameCore.unLockDeckShopId);
    if (UserDataMgr.deckData.hasEmptyDeck || !good) return false;
    if ((good.BuyLimitCount ?? 0) <= UserDataMgr.instance.getBuyCount(good.Id)) return false;
    if (!this.request.isUnderWay) this.unLock(good);
    return true;
  }

  private unLock({ Id, Price, ShopBuyPriceType, CurrencyType = 0 }: ShopItemConf) {
    const currency = words_ch.currencyname_1;
    if (Price > (GameCore.myUserData?.getCurrencyByType(gameconf.CurrencyType.CURTDiamond) ?? 0))
      return GameCore.addActionInfo(StringUtils.Format(words_ch.currency_2_notenough, currency));
    if (ShopBuyPriceType === gameconf.ShopBuyPriceType.SBTLegalTender) return;
    const buy = () => WebSocketMgr.instance.ReqBuy(Id, 1, Price, ShopBuyPriceType, CurrencyType, ShopBuyTag.unlockDeck);
    askFirst(StringUtils.Format(words_ch.unlock_deck_confirm, currency, Price), () => this.request.send(buy));
  }
}
