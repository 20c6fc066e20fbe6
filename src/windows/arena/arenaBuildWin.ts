/*
 * Lets the player build the deck of an arena run, with the server's record as the one source of
 * what is drawn. updateView reads that record anew through the mode id, and its `hero` field
 * decides between the hero offer and the card offer. A touch arrives as "pick" from the offers'
 * node and arms the confirm button; confirming sends the pick, and the next offer notification
 * redraws the window. Once the run's status has passed the card selection, finish shows the whole
 * deck, plays the gathering and closes.
 */
import type { Label, Node } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { pickInArena } from '#src/net/arenaPick.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ResUtil } from '#src/shell/res/resUtil.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { CachedAsset } from '#src/ui/runtime/cachedAsset.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { DeskAnimation } from './descAnimation.ts';
import type { PickedDeck } from './pickedDeck.ts';
import type { Pick, PickOffers } from './pickOffers.ts';

const { ARENA_STATUS_SEL_HERO, ARENA_STATUS_SEL_BUILD_CARD } = gamedef.ArenaStatus;

const BACKDROP = 'resruntime/animate/UI/arenabuild_select/arenabuild_select_bg';
/**
 * Both are delays for scheduleOnce, the second nested in the first, so the window closes 0.2 +
 * 1.67 = 1.87 after finish began.
 */
const FINISH = { pause: 0.2, clip: 1.67 };
/** The deck's row takes the foot of the window from the buttons. */
const CONFIRM_Y = { heroes: -188, cards: -118 };

/** Picks the deck of an arena run: a hero, and then one card after the other, out of what the server offers. */
export class ArenaBuildWin extends BaseWindow {
  backBtn!: CommonBtn;
  title!: Label;
  prompt!: Label;
  selectBg!: Node;
  offers!: PickOffers;
  confirmBtn!: CommonBtn;
  changeNode!: Node;
  changePrice!: PriceViewComp;
  pickedHero!: HeroItemComp;
  deckRow!: PickedDeck;
  deskAnimation!: DeskAnimation;

  override isFullScreen = true;
  override banner_itemIds = [GameCore.arenaRefreshItemId];

  private modeId = 0;
  /**
   * Set by finish and not taken back. It keeps finish from running twice and showCards from
   * dealing a new offer.
   */
  private isFinished = false;
  private readonly backdrop = new CachedAsset(this, 'prefab');
  private readonly change = new OneRequest(ProtoBufId.CMSG_CRESPARENAREFRESHHEROLIST);

  override show(modeId: number) {
    AudioMgr.inst.playUIOpen();
    // Has to be set before the listeners and updateView come into play, as arenaType and run are
    // worked out from it.
    this.modeId = modeId;
    // Until the guide is finished there is no way back out of the window.
    this.backBtn.node.active = UserDataMgr.instance.guideData.isFinishAll;
    GameCore.on(GameCore.ARENA_DATA, this.onArenaData, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYARENASELECTDATA, this.onOffer, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPARENASELECT, this.onPickAnswered, this);
    this.offers.node.on('pick', this.onPick, this);
    this.deckRow.node.setScale(ViewUtil.convertionNotchScreen(0.9, 0.85));
    this.changePrice.itemId = GameCore.arenaRefreshItemId;
    this.changePrice.price = 1;
    this.updateView();
    this.backdrop.ask(BACKDROP, (prefab) => prefab && this.selectBg.addChild(ResUtil.instantiate(prefab)));
  }

  override onDestroy() {
    super.onDestroy();
    this.backdrop.release();
  }

  /**
   * An unknown mode gives 0, and the run is then looked up under that type.
   */
  private get arenaType(): number {
    return ModeDataMgr.getModeByid(this.modeId)?.ArenaType ?? 0;
  }
  private get run(): cmsg.CNotifyUserData_ArenaData | undefined {
    return UserDataMgr.arenaData.getArenaDataByType(this.arenaType);
  }

  // ---- drawing ----

  private updateView() {
    const base = this.run?.base_data;
    // Without a record of the run the window stays as it was last drawn.
    if (!base) return;
    const hasHero = !!base.hero;
    // Another set of heroes can be had only up to the hero selection, not once the cards have
    // begun.
    this.changeNode.active = base.status <= ARENA_STATUS_SEL_HERO;
    this.pickedHero.node.active = this.deckRow.node.active = hasHero;
    this.title.text = hasHero ? words_ch.arena_selectcard : words_ch.arena_selecthero;
    this.prompt.text = hasHero ? words_ch.arena_selectcard_prompt : words_ch.arena_selecthero_prompt;
    this.confirmBtn.node.y = hasHero ? CONFIRM_Y.cards : CONFIRM_Y.heroes;
    // A redraw replaces the offer, so whatever was picked before no longer counts and the player
    // has to pick again.
    this.confirmBtn.interactable = false;
    // With no hero yet there is no deck either, so the rest, which draws the hero and the row, is
    // left out.
    if (!hasHero) return this.offers.showHeroes(this.run?.wait_select_hero?.hero_ids ?? []);
    this.pickedHero.enableTips = !GameCore.isNative;
    this.pickedHero.heroId = base.hero;
    // By the time that the old ones are gone, even newer ones may have come.
    if (this.deckRow.isEmpty) this.showCards();
    else this.offers.burn(() => this.showCards());
    // Has to follow the test of isEmpty, because it fills the row. Called earlier, it would make
    // cards burn even after onDataRestored has emptied the row to avoid just that.
    this.showDeck(base);
  }

  private showCards() {
    // The ids are read when this runs, not when the burning began, so the latest offer is shown.
    // If finish comes during a burn, its own call of burn is ignored and the earlier callback
    // still lands here; the flag stops it.
    if (!this.isFinished) this.offers.showCards(this.run?.wait_select_build_card?.card_ids ?? []);
  }

  private showDeck({ build_cards }: gamedef.ArenaBaseData) {
    // The count sets how many places the row has, filled or empty. Without a configuration it is
    // 0, and no empty places are added.
    this.deckRow.show(build_cards, ModeDataMgr.getArenaDataByType(this.arenaType)?.BuildCardCount ?? 0);
  }

  // ---- what the server tells ----

  private onOffer({ arena_type }: cmsg.CNotifyArenaSelectData) {
    // Offers for another type of arena arrive here too and must not redraw this one.
    if (arena_type === this.arenaType) this.updateView();
  }

  /** After a refusal the pick still stands. */
  private onPickAnswered({ error_code }: cmsg.CRespArenaSelect) {
    // onConfirmClick has switched the button off, and a zero code leaves it off. A redraw may have
    // dropped the pick in the meantime, hence the look at `picked`.
    if (error_code) this.confirmBtn.interactable = !!this.offers.picked;
  }

  private onArenaData() {
    // Earlier statuses need nothing here, as their redraw comes with onOffer.
    const base = this.run?.base_data;
    if (base && base.status > ARENA_STATUS_SEL_BUILD_CARD) this.finish(base);
  }

  /** The answer to the last pick may have been lost with the line. */
  private onDataRestored() {
    // An emptied row makes updateView show the cards at once instead of burning the old ones. The
    // row still remembers which cards it has welcomed, so they don't play their effect again.
    // onArenaData has to be called as well, because updateView doesn't close a finished run.
    this.deckRow.clear();
    this.updateView();
    this.onArenaData();
  }

  /** The cards gather, and the window closes. */
  private finish(base: gamedef.ArenaBaseData) {
    if (this.isFinished) return;
    this.isFinished = true;
    const { deckRow, deskAnimation, offers } = this;
    this.confirmBtn.node.active = this.prompt.node.active = false;
    this.title.text = words_ch.arena_deck;
    // Nothing follows the last offer, so the callback is empty.
    offers.burn(() => {});
    // Gives the animated cards the same scale as the row that they replace.
    deskAnimation.node.setScale(deckRow.node.scaleX);
    // The last card was not yet in the row when it was picked. It has to be there before
    // `pictures` is read below.
    this.showDeck(base);
    this.scheduleOnce(() => {
      deskAnimation.setCardImg(deckRow.pictures);
      deckRow.node.active = false;
      deskAnimation.play();
      this.scheduleOnce(() => this.onClose(), FINISH.clip);
    }, FINISH.pause);
    offers.shines = false;
  }

  // ---- what the player does ----

  /** On a phone the information has a button that picks, too. */
  private onPick({ id, view }: Pick) {
    AudioMgr.inst.playUIEffect('ui_pick');
    this.confirmBtn.interactable = true;
    if (!GameCore.isNative) return;
    // The class of the view tells a hero from a card, and it also narrows the type for the card's
    // fields below.
    if (view instanceof HeroItemComp) return void WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, id, this.arenaType);
    const card = { tmplId: view.templateId, isDynamic: view.isDynamic };
    showCardInfo(card, view.node, undefined, false, this.arenaType);
  }

  onConfirmClick() {
    const { picked } = this.offers;
    if (!picked) return;
    // Switched off before sending, so that a second click can't send the same pick. A refusal
    // switches it on again in onPickAnswered.
    this.confirmBtn.interactable = false;
    pickInArena(picked.id, picked.type, this.arenaType);
  }

  onClickArenaChange() {
    const itemId = GameCore.arenaRefreshItemId;
    const item = ItemDataMgr.getItemDataById(itemId);
    // The count of 1 is the price that show gives to changePrice; the two have to be changed
    // together.
    if (!hasOrOffers({ Id: itemId, Count: 1 })) return;
    // Sent only after the player has agreed to the question below.
    const change = () => void this.change.send(() => WebSocketMgr.instance.ReqArenaChangeHeroList());
    const question = StringUtils.Format(words_ch.arena_refresh, item?.Name ?? '');
    askFirst(question, change);
  }

  clickBack() {
    askFirst(words_ch.arena_build_closeconfirm, () => this.onClose());
  }
}
