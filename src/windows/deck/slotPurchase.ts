import { ProtoBufId } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { buy, canPay, nameOfMoney, type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';

/** Sells the player one more slot for a deck. */
export class SlotPurchase {
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  /** Offers a slot if none is free and one is still to be had, and tells whether that is so. */
  offerIfNeeded(): boolean {
    const good = ShopDataMgr.getShopDataById(GameCore.unLockDeckShopId);
    if (UserDataMgr.deckData.hasEmptyDeck || !good) return false;
    if ((good.BuyLimitCount ?? 0) <= UserDataMgr.instance.getBuyCount(good.Id)) return false;
    if (!this.request.isUnderWay) this.unLock(offerOf(good));
    return true;
  }

  private unLock(offer: Offer) {
    const currency = nameOfMoney(offer);
    if (!canPay(offer)) return GameCore.addActionInfo(StringUtils.Format(words_ch.currency_2_notenough, currency));
    askFirst(StringUtils.Format(words_ch.unlock_deck_confirm, currency, offer.price), () =>
      this.request.send(() => buy(offer, 1, { tag: ShopBuyTag.unlockDeck })),
    );
  }
}
