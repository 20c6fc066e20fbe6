/*
 * Lets the player pick a hero and a deck, sends them, and then turns into the waiting view. The
 * server's question becomes a HeroOffer; the tab and the force filter decide which of its heroes
 * are listed, and selectHero passes the chosen one on to the cards, panel, badge and deck preview.
 * What gets sent is simply heroId with the deck in the preview, so both must be up to date at all
 * times. Waiting begins with the server's answer or with its notification of the player's hero,
 * whichever comes first.
 */
import type { Node, Toggle } from '#engine';
import { type gamedef, type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { isOfForce } from '#src/data/config/forces.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { DeckPreview } from './deckPreview.ts';
import { HeroOffer, startingNumbersOf } from './heroOffer.ts';
import type { HeroPanel } from './heroPanel.ts';
import type { PickModeView } from './pickModeView.ts';
import { PickWin } from './pickWin.ts';
import type { SelectHeroInfo } from './selectHeroInfo.ts';
import type { SelectHeroWaitingView } from './selectHeroWaitingView.ts';

const WAITING_DECK_Y = -358;
/** Seconds after the opening. Drawn for the first time and all in one frame, they would make it stall. */
const ENTRANCE = { controls: 0.03, hero: 0.07, list: 0.12, fade: 0.15 };

/** The player chooses his hero and deck, and then waits for the others. */
export class SelectHeroWin extends PickWin {
  /** All that gives way to the waiting view. */
  selectNode!: Node;
  builtTab!: Toggle;
  commonTab!: Toggle;
  forceFilter!: ForceFilter;
  ctrl!: ListViewCtrl;
  heroPanel!: HeroPanel;
  deckPreview!: DeckPreview;
  changeBtn!: Node;
  badge!: SelectHeroInfo;
  modeView!: PickModeView;
  waitingView!: SelectHeroWaitingView;

  private offer = new HeroOffer();
  private items: HeroItemComp[] = [];
  /** 0 for none. He stays chosen while a filter hides him. */
  private heroId = 0;

  override show({ heroes, decks, wait_time }: logicmsg.CAskSelectHero) {
    this.open();
    this.countFrom(wait_time);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYSETHERO, this.onNotifySetHero, this);
    GameCore.on(GameCore.NOTIFY_SELECT_BUILD, this.onSelectBuild, this);

    this.offer = new HeroOffer(heroes, decks);
    const { builtHeroIds, commonDeck, heroIds } = this.offer;
    this.commonTab.node.active = !!commonDeck;
    // Has to come before selectFirst, because listed reads the tab to choose between all heroes
    // and those with a deck of their own. The common tab is the fallback for a player who has
    // built none.
    if (builtHeroIds.length) this.builtTab.setQuietly(true);
    else if (commonDeck) this.commonTab.setQuietly(true);
    // The cards appear only 0.12 seconds later, but a hero and his deck are set from here on, so
    // there is something to confirm at once.
    this.selectFirst();
    this.modeView.updateViewByMode(heroIds[0]);
    ViewUtil.fadeIn(this.selectNode, ENTRANCE.controls, ENTRANCE.fade);
    ViewUtil.fadeIn(this.heroPanel.node, ENTRANCE.hero, ENTRANCE.fade);
    this.scheduleOnce(this.filterHeros, ENTRANCE.list);
  }

  // ---- choosing ----

  /** Any press on a tab, also on the one that is on. */
  onTabClick() {
    AudioMgr.inst.playClick();
    this.updateDeckView();
  }
  onToggle() {
    AudioMgr.inst.playClick();
    this.filterHeros();
  }

  /**
   * Keeps the order of the offer. The common tab takes every offered hero, the other one those
   * with decks of their own, and the force filter then thins out either.
   */
  private get listed(): number[] {
    const { heroIds, builtHeroIds } = this.offer;
    return (this.commonTab.isOn ? heroIds : builtHeroIds).filter((id) => isOfForce(id, this.forceFilter.force));
  }

  filterHeros() {
    this.ctrl.removeAllItems();
    this.items = [];
    // Before the cards are made, since addItem compares each id with heroId to see whether the
    // card is selected.
    this.selectFirst();
    this.ctrl.fillInSlices(this.listed, (id) => this.addItem(id));
  }

  private selectFirst() {
    const [first] = this.listed;
    // Picks someone only when nobody is chosen yet. A new tab or filter therefore never replaces
    // the player's hero, even if he is no longer listed.
    if (first && !this.heroId) this.selectHero(first);
  }

  private addItem(heroId: number) {
    const item = heroCard(heroId);
    if (!item) return;
    const { strength, intellect, speed, hp, atk } = startingNumbersOf(heroId);
    item.node.name = `hero_${heroId}`;
    item.initAttribute(strength, intellect, speed);
    item.initHpAndAtk(hp, atk);
    item.selected = heroId === this.heroId;
    item.node.on('touchEnd', () => this.onHeroClick(heroId), this);
    this.ctrl.addItem(item.node);
    this.items.push(item);
  }

  private onHeroClick(heroId: number) {
    AudioMgr.inst.playUIEffect('ui_pick');
    // Choosing the same hero again would run updateDeckView and throw away a deck that the player
    // has picked for him.
    if (heroId !== this.heroId) this.selectHero(heroId);
  }

  private selectHero(heroId: number) {
    this.heroId = heroId;
    // Reaches only the cards made so far; those that follow look at heroId themselves in addItem.
    for (const item of this.items) item.selected = item.heroId === heroId;
    this.heroPanel.show(heroId);
    this.updateDeckView();
    const hero = HeroDataMgr.getHeroCard(heroId);
    this.badge.setData(hero?.Rarity, hero?.Force);
  }

  private updateDeckView() {
    if (!this.heroId) return;
    // The first deck built for the hero wins, and the common one is the substitute. With 91 and 92
    // for hero 2 and the common deck 90, the preview takes 91, and the change button shows because
    // 90 and 92 remain. A hero without a deck of his own gets 90 and no button.
    const own = this.offer.decksOf(this.heroId).at(0);
    this.deckPreview.deck = own ?? this.offer.commonDeck;
    this.changeBtn.active = !!own && this.offer.otherDecks(this.heroId, own).length > 0;
  }

  changeDeckClick() {
    const decks = this.offer.otherDecks(this.heroId, this.deckPreview.deck);
    WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, decks);
  }
  private onSelectBuild(deck: gamedef.Deck) {
    // Only the preview changes. Nothing is sent until selectClick reads the deck from there.
    this.deckPreview.deck = deck;
  }

  // ---- confirming and waiting ----

  selectClick() {
    const { deck } = this.deckPreview;
    // Without a hero or a deck nothing goes out, also when the time is up.
    if (this.heroId && deck) this.choose(this.heroId, deck.id);
  }

  protected override onTimeUp() {
    // The last tick left a 1 on the display, and this brings it to 0.
    this.countFrom(0);
    // Also after a choice of the player's: the server keeps the first, and takes a repeat without complaint.
    this.request.free();
    this.selectClick();
    // Otherwise onTimeUp would run again with every further second and repeat the choice. The line
    // below does the same for a late change of deck, which could no longer be sent by the clock.
    GameCore.off(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.off(GameCore.NOTIFY_SELECT_BUILD, this.onSelectBuild, this);
  }

  protected override onAccepted() {
    this.gotoWaiting();
  }
  private onNotifySetHero({ id, hero_conf_id }: logicmsg.CNotifySetHero) {
    // The notification comes for other roles too, and their choice must not end the player's own.
    if (!BattleMgr.isSelf(id)) return;
    // After a lost line this window hasn't seen the choice, and would show the deck of the first hero.
    if (hero_conf_id !== this.heroId && this.offer.heroIds.includes(hero_conf_id)) this.selectHero(hero_conf_id);
    this.gotoWaiting();
  }

  /**
   * The answer to the choice and the notification can both lead here. The second call does no harm
   * to the cards, as initData returns early once it has made them.
   */
  gotoWaiting() {
    this.selectNode.active = false;
    this.frame.title = words_ch.selectHero_title_waiting;
    this.deckPreview.pin(WAITING_DECK_Y);
    this.waitingView.initData();
  }
}
