/*
 * Sends the sign-in for one day, either at once or, for a missed day, after the player has
 * confirmed the cost. `offerMakeUp` chooses between a free make-up, paying with cards in hand and
 * buying the cards first. In the last case the purchase is sent, `onGetItem` waits for the cards
 * to arrive, and the make-up then follows without another question.
 */
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { buy, nameOfMoney, offerOf } from '#src/ui/goods/offer.ts';
import { canOrder } from '#src/ui/goods/shortage.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';

const { SIGN_IN_TYPE_MAKE_UP, SIGN_IN_TYPE_SIGN } = gamedef.SignInType;

const askToPay = (name = '', count = 0, confirm: () => unknown) =>
  askFirst(StringUtils.Format(words_ch.buqian_confirm_desc, name, count), confirm);

/** Signs the next day of the calendar, or makes up for it: for nothing, with a card, or with one that is bought for it. */
export class DaySigning {
  private readonly signing = new OneRequest(ProtoBufId.CMSG_CRESPSIGNIN);
  private readonly purchase = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);
  /** What is being bought. */
  private wanted = 0;

  constructor(
    private readonly day: number,
    private readonly isMissed: () => boolean,
    /** Its end is the end of a purchase that is under way. */
    private readonly owner: object,
  ) {}

  sign() {
    this.signing.send(() => WebSocketMgr.instance.ReqSignIn(this.day, SIGN_IN_TYPE_SIGN));
  }

  offerMakeUp() {
    // Either request may still lead to a sign-in, so a second offer during that time could pay
    // twice for the same day.
    if (this.signing.isUnderWay || this.purchase.isUnderWay) return;
    const { signinData, itemData } = UserDataMgr;
    const { ItemId = 0, ItemCount = 0 } = signinData.getBuqianReqData(signinData.buqianCount) ?? {};
    // Wrapped in an arrow function so that `this` is kept when `askFirst` calls it.
    const makeUp = () => this.makeUp();
    if (!ItemCount) askFirst(words_ch.buqian_free_confirm_desc, makeUp);
    else if (itemData.getItemCount(ItemId) >= ItemCount)
      askToPay(ItemDataMgr.getItemDataById(ItemId)?.Name, ItemCount, makeUp);
    else this.offerCards(ItemId, ItemCount);
  }

  private makeUp() {
    this.signing.send(() => WebSocketMgr.instance.ReqSignIn(this.day, SIGN_IN_TYPE_MAKE_UP));
  }

  private offerCards(itemId: number, count: number) {
    // The good to buy is named by the global table; without the table or the good no offer is
    // made.
    const good = ShopDataMgr.getShopDataById(GameCore.globalData?.MakeUpSignInShopItem ?? 0);
    if (!good) return;
    const offer = offerOf(good);
    // Checked before the question, so that the player is not asked to confirm what cannot be
    // ordered.
    if (!canOrder(offer, count)) return;
    // The question names the whole sum: 2 cards at 3 each are announced as 6.
    askToPay(nameOfMoney(offer), offer.price * count, () => {
      this.wanted = itemId;
      // Listening starts before the order goes out, so the notice of the cards cannot come too
      // early.
      WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGETITEMS, this.onGetItem, this.owner);
      this.purchase.send(() => buy(offer, count, { tag: ShopBuyTag.buqian }));
    });
  }

  /**
   * A field and not a method: `off` needs the very function that `on` was given, and `this` has to
   * stay bound.
   */
  private readonly onGetItem = ({ buy_param, get_items }: cmsg.CNotifyGetItems) => {
    if (buy_param !== ShopBuyTag.buqian) return;
    WebSocketMgr.instance.off(ProtoBufId.CMSG_CNOTIFYGETITEMS, this.onGetItem, this.owner);
    // The day is looked at again, because its state may have changed while the purchase was under
    // way. The wanted card must also be among the items.
    if (this.isMissed() && get_items.some(({ Id }) => Id === this.wanted)) this.makeUp();
  };
}
