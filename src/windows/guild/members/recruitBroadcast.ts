/*
 * Sends a guild invitation at the price of one item, which the invite config names. `ask` looks
 * the item up, then either orders the shop good linked to it, when the player holds none, or has
 * him confirm before the request goes out through `request`. Ordering ends the call, so he has to
 * ask again once he owns the item.
 */
import { gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { offerOf } from '#src/ui/goods/offer.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';

/** Calls everybody into the guild, for a token; who has none is offered one first. */
export class RecruitBroadcast {
  private readonly orders = new ShopOrders();
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDINVITE);

  ask() {
    const itemId = SocialDataMgr.getInviteConfig(gameconf.ChatMsgType.ChatMsgGuildInvite)?.ItemReq;
    const item = ItemDataMgr.getItemDataById(itemId ?? 0);
    // Without a config entry the lookup runs with id 0, and this line ends the call before
    // anything is shown or sent.
    if (!itemId || !item) return;
    if (!UserDataMgr.getItemCount(itemId)) {
      // An item with no shop link asks for good 0; if there is no such good, nothing is ordered
      // and nothing is sent.
      const good = ShopDataMgr.getShopDataById(item.TargetShopItemId ?? 0);
      if (good) this.orders.order(offerOf(good));
      return;
    }
    // Handed to `askFirst` as a callback, so the tap alone sends nothing.
    const send = () => this.request.send(() => WebSocketMgr.instance.ReqGuildInvite(0, true));
    askFirst(StringUtils.Format(words_ch.guild_send_buy, item.Name, 1), send, false, false);
  }
}
