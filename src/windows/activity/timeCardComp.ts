import { Component, type Label, type Node } from '#engine';
import { ProtoBufId } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { buy, type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ActPasscardView } from './actPasscardView.ts';
import { awaitsFirstRecharge } from './firstRecharge.ts';
import { type CardDeed, deedOf, type TimeCard, timeCards } from './timeCards.ts';

const ITEMS_IN_ROW = 2;
const ITEM_SCALE = 0.8;
const LABELS: Record<CardDeed, string> = {
  buy: words_ch.btn_buy,
  claim: words_ch.btl_get,
  renew: words_ch.btn_buy1,
  wait: words_ch.btn_buy2,
};

/** The week card or the month card: what it gives at once and each day, and the button for its next step. */
export class TimeCardComp extends Component {
  kind!: keyof typeof timeCards;
  /** Rows for what the purchase gives, and for what each day does. */
  buyRows!: Node[];
  dailyRows!: Node[];
  leftTime!: Label;
  /** Says that the first recharge brings presents. */
  firstCharge!: Node;
  button!: CommonBtn;
  price!: PriceViewComp;
  /** Invites to press the button. */
  glow!: Node;
  tab!: ActPasscardView;

  private deed: CardDeed = 'buy';
  private offer: Offer | undefined;

  private get card(): TimeCard {
    return timeCards[this.kind];
  }
  private get good(): ShopItem | undefined {
    return ShopDataMgr.getShopDataById(this.card.goodId);
  }

  override onLoad() {
    const { good } = this;
    fillRows(this.buyRows, (good && ShopDataMgr.getShopItemPack(good)) ?? []);
    fillRows(this.dailyRows, this.card.dailyReward);
    WebSocketMgr.instance.on(this.card.news, this.updateView, this);
    // The server may have refused a price that no longer holds.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.updateView, this);
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.onDataRestored(this.updateView, this);
    // A payment ends the promise of the first one's presents.
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.updateView, this);
  }

  updateView() {
    const { good, card } = this;
    const deed = deedOf(card);
    this.deed = deed;
    this.firstCharge.active = awaitsFirstRecharge();
    this.button.labelstring = LABELS[deed];
    this.button.interactable = deed !== 'wait';
    this.glow.active = deed === 'claim';
    this.leftTime.text = deed === 'buy' ? '' : StringUtils.Format(words_ch.activity_weekcardtime, card.daysLeft);
    this.price.node.active = deed === 'buy' || deed === 'renew';
    this.offer = good && offerOf(good);
    if (this.offer) this.price.show(this.offer);
    GameCore.emitWarning(card.redDot);
  }

  onClick() {
    const { card, deed, offer } = this;
    if (deed === 'claim') this.tab.request.send(() => card.claim());
    else if (offer) this.tab.request.send(() => buy(offer));
  }

  /** A day or the whole period may have ended. Without a record there's nothing to end, or the line is being restored. */
  private onSecond() {
    if (this.card.record && deedOf(this.card) !== this.deed) this.updateView();
  }
}

function fillRows(rows: readonly Node[], packs: readonly ItemPack[]) {
  for (const [i, row] of rows.entries()) {
    const inRow = packs.slice(i * ITEMS_IN_ROW, (i + 1) * ITEMS_IN_ROW);
    row.active = inRow.length > 0;
    for (const { node } of createPackItems(inRow, ITEM_SCALE)) row.addChild(node);
  }
}
