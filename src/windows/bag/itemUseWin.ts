/*
 * Lets the player choose a count of one item and sends it as a sale or a use, depending on how the
 * window was opened. `showItem` sets the limit of the selector, and each change of the number
 * passes through `showSale`, which also fits the panel's height. The server's answer decides the
 * end: success closes the window, while an error shows its code and leaves it open for another
 * try. After a reconnect the item is looked up anew.
 */
import type { Label, Layout, Node, RichText } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { type ItemRecord, lookOf, qualityColorOf, qualityHexOf } from '#src/ui/items/itemLook.ts';
import { tellUsed } from '#src/ui/items/tellUsed.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** What the panel needs for its heading and its button. */
const AROUND_BODY = 270;

/** Asks how many of an item are to be used or sold, and tells how it went. */
export class ItemUseWin extends BaseWindow {
  panel!: Node;
  title!: Label;
  /** All between the heading and the button. */
  body!: Layout;
  item!: ItemComp;
  itemName!: Label;
  countSelect!: CountSelect;
  sellDesc!: RichText;
  btnSell!: Node;
  btnUse!: Node;

  override isBlur = true;

  private isSell = false;
  /**
   * Both answers are named here, since one window serves both requests; a second click before the
   * answer sends nothing.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSELLITEM, ProtoBufId.CMSG_CRESPUSEITEM);

  override show(item: ItemRecord, isSell = false) {
    AudioMgr.inst.playUIOpen();
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSELLITEM, this.onSold, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSEITEM, this.onUsed, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.countSelect.node.on('valueChanged', this.showSale, this);

    // Must be set before `showItem`, which derives the highest count from it.
    this.isSell = isSell;
    this.title.text = isSell ? words_ch.title_sell_item : words_ch.title_use_item;
    this.btnSell.active = isSell;
    this.btnUse.active = !isSell;
    this.sellDesc.node.active = isSell;
    this.showItem(item);
  }

  /** A request that the drop left without an answer may have been carried out. */
  private onDataRestored() {
    // Found again by its id, because the record given to `show` may be out of date. If one of ten
    // was sold during the drop, the limit becomes 9; if none are left, the window closes.
    const item = UserDataMgr.itemData.items.find(({ item_id }) => item_id === this.item.itemId);
    if (item) this.showItem(item);
    else this.onClose();
  }

  private showItem(item: ItemRecord) {
    this.item.item = item;
    this.itemName.text = lookOf(item.item_id).name;
    this.itemName.color = qualityColorOf(item.item_id);
    // An item without an entry or a limit gives 0, so none of it can be used.
    const mostUsed = ItemDataMgr.getItemDataById(item.item_id)?.MaxUseCount ?? 0;
    // All that is owned may be sold, but a use is capped: 25 owned with a limit of 10 give 10.
    this.countSelect.max = this.isSell ? item.count : Math.min(item.count, mostUsed);
    // Called directly, so that text and height are right even if the new limit leaves the number
    // unchanged.
    this.showSale(this.countSelect.num);
  }

  confirmClick() {
    this.request.send(() => {
      if (this.isSell) WebSocketMgr.instance.ReqSell(this.item.itemId, this.countSelect.num);
      else WebSocketMgr.instance.ReqUseItem(this.item.itemId, this.countSelect.num);
    });
  }

  /**
   * The configured returns are for one piece and are multiplied: 800 coins each make 8000 for ten.
   * It runs for a use too, where the text is hidden but the panel still needs its height.
   */
  private showSale(count: number) {
    const { itemId } = this.item;
    const returns = (ItemDataMgr.getItemDataById(itemId)?.SellReturnItems ?? [])
      .map(({ Id, Count }) => `<color=#${qualityHexOf(Id)}>${Count * count}${lookOf(Id).name}</color>`)
      .join('');
    const { name } = lookOf(itemId);
    this.sellDesc.text = StringUtils.Format(words_ch.sell_desc, qualityHexOf(itemId), name, count, returns);
    // The new text can change the body's height, so the layout is done before that height is read.
    this.body.layoutNow();
    this.panel.height = this.body.node.height + AROUND_BODY;
  }

  private onSold({ error_code }: cmsg.CRespSellItem) {
    // Any code but 0 is a refusal; returning here keeps the window and the chosen count.
    if (error_code) return GameCore.addActionInfo(words_ch.ItemUseWin + error_code);
    GameCore.addActionInfo(words_ch.sell_success);
    this.onClose();
  }
  private onUsed(answer: cmsg.CRespUseItem) {
    if (answer.error_code) return GameCore.addActionInfo(words_ch.ItemUseWin1 + answer.error_code);
    tellUsed(answer);
    this.onClose();
  }
}
