/*
 * Shows one hero or one skin as a card and, beneath it, a compose button with its price, a hint
 * that opens a text, or nothing. Setting heroId or skinId makes the matching card on first use,
 * reads what the player owns and ends in showOffer, which decides what is visible. updateView sets
 * the same id again, so it is the call to make once the player's data has changed. A click on
 * compose asks the player first, and the request goes out after his answer.
 */
import { Component, type Node } from '#engine';
import { ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { askToCompose, type Composable, composableHero, composableSkin } from '#src/ui/items/composables.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** A hero or skin of a book and, while the player lacks it, the way to get it. */
export class CollectionHeroComp extends Component {
  /** Holds the card. */
  card!: Node;
  priceView!: PriceViewComp;
  btnCompose!: CommonBtn;
  /** Tells where the thing comes from, if it can't be composed. */
  getNode!: Node;

  private hero: HeroItemComp | undefined;
  private skin: HeroSkinComp | undefined;
  private offer: Composable | undefined;
  private howToGet: string | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPCOMPOSEHEROCARD, ProtoBufId.CMSG_CRESPCOMPOSEHEROSKIN);

  get heroId(): number {
    return this.hero?.heroId ?? 0;
  }
  set heroId(id: number) {
    // The card is made once and reused by later sets. If no node comes back, hero stays undefined,
    // the setter stops here, and the next set tries again.
    this.hero ??= this.addCard(HeroItemComp.createNode())?.component(HeroItemComp);
    if (!this.hero) return;
    const record = UserDataMgr.heroData.getHeroById(id);
    this.hero.heroId = id;
    this.hero.isOwn = !!record;
    // A missing hero gets 0 just like one held for good, so isOwn has to tell the two apart.
    this.hero.expiredTime = record?.expire_time ?? 0;
    // A hero on trial can be made for good.
    const isForGood = !!record && !record.expire_time;
    // Must be set before showOffer, which reads it. Any record clears it, even that of a trial, so
    // a hero on trial who can't be composed shows neither button nor hint.
    this.howToGet = record ? undefined : HeroDataMgr.getHeroCard(id)?.HowToGet;
    this.showOffer(isForGood ? undefined : composableHero(id));
  }
  get skinId(): number {
    return this.skin?.skinId ?? 0;
  }
  set skinId(id: number) {
    this.skin ??= this.addCard(ViewUtil.createHeroSkin())?.component(HeroSkinComp);
    if (!this.skin) return;
    const isOwn = UserDataMgr.skinData.isOwnSkin(id);
    this.skin.skinId = id;
    this.skin.skinIsUsing = UserDataMgr.skinData.skinIsUsing(id);
    this.howToGet = isOwn ? undefined : HeroDataMgr.getHeroSkinData(id)?.HowToGet;
    this.showOffer(isOwn ? undefined : composableSkin(id));
  }

  /**
   * A hero's card has no mark: it reads as false here, and setting it does nothing.
   */
  get selected(): boolean {
    return this.skin?.selected ?? false;
  }
  set selected(isSelected: boolean) {
    if (this.skin) this.skin.selected = isSelected;
  }

  updateView() {
    // Assigning the id it already has isn't idle: the setter reads ownership, price and hint anew.
    if (this.hero) this.heroId = this.hero.heroId;
    if (this.skin) this.skinId = this.skin.skinId;
  }

  composeClick() {
    const { offer } = this;
    if (!offer) return;
    // The player may have it by the time of his answer.
    askToCompose(offer, () => this.offer && this.request.send(offer.request));
  }
  getLabelClick() {
    if (this.howToGet) WinMgr.showConfirm(this.howToGet);
  }

  private addCard(card: Node | undefined): Node | undefined {
    if (card) this.card.addChild(card);
    return card;
  }
  private showOffer(offer: Composable | undefined) {
    this.offer = offer;
    this.btnCompose.node.active = this.priceView.node.active = !!offer;
    // An offer wins over the text: with both, the button shows and the hint is hidden; with
    // neither, both are hidden.
    this.getNode.active = !offer && !!this.howToGet;
    if (!offer) return;
    this.priceView.itemId = offer.cost.Id;
    this.priceView.price = offer.cost.Count;
    // Read last, when the price view already has the item and the count of this offer.
    this.btnCompose.interactable = this.priceView.isEnough;
  }
}
