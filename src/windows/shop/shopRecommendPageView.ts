/*
 * Shows one pack with its art, contents, fan of cards and price, and switches its button between
 * buying and using. `updateView` reads the preset anew and stores its deck; the price, the limit
 * and the press all go by whether that deck is there. While enabled, the page redraws after a
 * purchase or restored data, so a bought pack turns into a usable one by itself. A successful
 * reply to the deck request opens the deck window on the hero.
 */
import { Animation, Component, type Label, type Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import type { PriceComp } from '#src/ui/items/priceComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { freeDeckName } from '../deck/freeDeckName.ts';
import type { CardFan } from './cardFan.ts';
import type { DiscountView } from './discountView.ts';
import { deckNameOf, isMade, type PresetDeck, readPreset } from './presetDeck.ts';

/** Sells a hero with his deck. Once the player has all of it, the same button makes the deck and leads to it. */
export class ShopRecommendPageView extends Component {
  /** Holds the art, which is a prefab for each pack. */
  artNode!: Node;
  deckName!: Label;
  desc!: Label;
  goods!: ListViewCtrl;
  fan!: CardFan;
  buyBtn!: CommonBtn;
  priceview!: PriceViewComp;
  originPrice!: PriceComp;
  /** The badge with the discount. */
  discountNode!: Node;
  discount!: DiscountView;

  private mData!: ShopItem;
  private offer!: Offer;
  private art: Node | undefined;
  /** While there is one the button uses it, else it buys. */
  private deck: PresetDeck | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPCREATEDECK);

  init(good: ShopItem) {
    this.mData = good;
    // Made once and kept; a pack without such a prefab is shown without art.
    this.art ??= ViewUtil.createPrefabNode(`prefabs/win/shop/shopFirst/first_${good.Id}`);
    if (this.art && !this.art.parent) this.artNode.addChild(this.art);
    this.updateView();
  }

  override onEnable() {
    GameCore.on(GameCore.NOTIFY_BUYITEM, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCREATEDECK, this.onDeckMade, this);
    for (const animation of this.animations) animation.play();
  }
  override onDisable() {
    GameCore.removeAll(this);
    WebSocketMgr.instance.removeAll(this);
    for (const animation of this.animations) animation.stop();
  }

  updateView() {
    const { cards, deck, goods } = readPreset(this.mData);
    // Stored before the price and the limit are updated below, as both read it.
    this.deck = deck;
    this.deckName.text = deckNameOf(this.mData);
    this.desc.text = this.mData.Desc;
    this.goods.removeAllItems();
    this.goods.fillInSlices(goods, (pack) => {
      const item = createPackItem(pack);
      if (item) this.goods.addItem(item.node);
    });
    this.fan.show(cards);

    this.buyBtn.init(deck ? GameStyles.btn_blue1 : GameStyles.btn_blue2);
    this.buyBtn.labelstring = deck ? words_ch.use : '';
    // Enabled first, because `updateLimitInfo` touches the button only while the pack is for sale.
    // With a limit of 1 and 1 bought, the button stays off without a deck but stays on with one,
    // so that the deck can be used.
    this.buyBtn.interactable = true;
    this.updatePriceInfo();
    this.updateLimitInfo();
  }
  updatePriceInfo() {
    const { CurrencyType = 0, Price } = this.mData;
    // Made anew at each update, and the press orders exactly this offer, so what is bought is what
    // was last shown.
    this.offer = offerOf(this.mData);
    const { price } = this.offer;
    const isReduced = price < Price && !this.deck;
    this.priceview.node.active = !this.deck;
    this.originPrice.node.active = this.discountNode.active = isReduced;
    this.priceview.show(this.offer);
    Object.assign(this.originPrice, { currencyType: CurrencyType, price: Price });
    // The part of the full price that is still to be paid: 1688 of 16888 gives about 0.1.
    // `isReduced` also keeps a full price of 0 from being divided by.
    if (isReduced) this.discount.discount = price / Price;
  }
  updateLimitInfo() {
    const { BuyLimitCount = 0, Id } = this.mData;
    if (!this.deck && BuyLimitCount) this.buyBtn.interactable = UserDataMgr.instance.getBuyCount(Id) < BuyLimitCount;
  }

  buyClick() {
    const { deck } = this;
    if (!deck) requestBuy(this, this.offer);
    else if (isMade(deck)) this.openDeck();
    else
      this.request.send(() =>
        WebSocketMgr.instance.CreateDeck({ ...deck, name: freeDeckName(deck.hero_id, deck.name) }),
      );
  }

  private get animations(): Animation[] {
    // The art may be missing and either node may lack an animation; both cases simply drop out of
    // the list.
    return [this.node, this.art].flatMap((node) => node?.component(Animation) ?? []);
  }
  private onDeckMade({ error_code }: cmsg.CRespCreateDeck) {
    // After an error the page stays as it is, ready for another press.
    if (!error_code && this.deck) this.openDeck();
  }
  private openDeck() {
    WinMgr.showWin(WinMgr.BUILDWIN, WinMgr.Hide, this.deck?.hero_id);
  }
}
