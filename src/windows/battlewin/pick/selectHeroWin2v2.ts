/*
 * Runs the window in which two partners pick their heroes at the same time, each seeing the
 * other's list. show opens the window, subscribes to the server's messages and fills both lists.
 * Clicks on heroes only send requests; the notices that come back go through
 * onCNotifyPreSelectHero or onCNotifySelectHeroRecommend, which change the two PartnerSide objects
 * and redraw them. The player's own confirmed choice arrives as an accepted answer or as a notice,
 * and both end in confirmOwn. When both sides are confirmed, the waiting view takes over.
 */
import { log, type Node, type Toggle } from '#engine';
import { type gamedef, type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { TargetSide } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroOffer } from './heroOffer.ts';
import type { PartnerSide } from './partnerSide.ts';
import { PickWin } from './pickWin.ts';
import type { SelectHeroWaitingView } from './selectHeroWaitingView.ts';

/** Seconds after the opening: two lists at once would make it stall. */
const ENTRANCE = { own: 0.05, friend: 0.15, fade: 0.15 };

/** The player and his partner choose their heroes side by side. Only the server's notices change what is marked. */
export class SelectHeroWin2v2 extends PickWin {
  /** All that gives way to the waiting view. */
  selectNode!: Node;
  own!: PartnerSide;
  friend!: PartnerSide;
  builtTab!: Toggle;
  commonTab!: Toggle;
  changeBtn!: Node;
  confirmBtn!: CommonBtn;
  waitingView!: SelectHeroWaitingView;

  /**
   * Looked up once, when the window object is made. With no such role it stays undefined, and the
   * partner's list, clicks and notices are passed over.
   */
  private readonly partner = BattleMgr.roles.find(
    ({ id, isSelf }) => !isSelf && BattleMgr.isTargetSide(TargetSide.team, id),
  );
  /** The last clicks in either list: a second one on the same hero asks for nothing new, unless the first was refused. */
  private lastClickHeroid = 0;
  private lastClickId = 0;

  override show(ask: logicmsg.CAskSelectHero) {
    this.open();
    this.countFrom(ask.wait_time);
    const { instance: connection } = WebSocketMgr;
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYPRESELECTHERO, this.onCNotifyPreSelectHero, this);
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYSELECTHERORECOMMEND, this.onCNotifySelectHeroRecommend, this);
    connection.on(ProtoBufId.LOGICMSG_CASKSELECTHERO, this.notifyFriendList, this);
    connection.on(ProtoBufId.LOGICMSG_CRESPPRESELECTHERO, this.onWishAnswered, this);
    connection.on(ProtoBufId.LOGICMSG_CRESPSELECTHERORECOMMEND, this.onAdviceAnswered, this);
    GameCore.on(GameCore.NOTIFY_SELECT_BUILD, this.onSelectBuild, this);

    this.initOwnHeroList(ask);
    // The partner's question may have come before this window listened for it; BattleMgr then
    // still has it. notifyFriendList checks the role itself, so a question meant for somebody else
    // changes nothing.
    const { askSelectHero } = BattleMgr.instance ?? {};
    if (askSelectHero) this.notifyFriendList(askSelectHero);
  }

  // ---- the two lists ----

  private initOwnHeroList(ask: logicmsg.CAskSelectHero) {
    const { heroes, decks } = BattleMgr.instance?.getHeroListByRoleId(ask.role_id) ?? ask;
    this.own.offer = new HeroOffer(heroes, decks);
    const { builtHeroIds, commonDeck } = this.own.offer;
    // The tabs have to be set before selectFirst, because listed reads commonTab.isOn. If there
    // are built heroes, the built tab wins; with none but a common deck, the common tab is on and
    // all offered heroes are listed.
    this.commonTab.node.active = !!commonDeck;
    if (builtHeroIds.length) this.builtTab.setQuietly(true);
    else if (commonDeck) this.commonTab.setQuietly(true);
    this.own.showPlayer(BattleMgr.selfRole, GameCore.myUserData?.baseInfo);
    this.selectFirst();
    ViewUtil.fadeIn(this.own.node, ENTRANCE.own, ENTRANCE.fade);
    this.scheduleOnce(this.filterHeros, ENTRANCE.own);
  }

  private notifyFriendList(ask: logicmsg.CAskSelectHero) {
    const { partner, friend } = this;
    if (!partner || ask.role_id !== partner.id) return;
    const { heroes, decks } = BattleMgr.instance?.getHeroListByRoleId(partner.id) ?? ask;
    friend.offer = new HeroOffer(heroes, decks, false);
    friend.showPlayer(partner, TableDataMgr.instance.getTableUserInfo(partner.userId)?.user_info);
    ViewUtil.fadeIn(friend.node, ENTRANCE.friend, ENTRANCE.fade);
    // Reads friend.offer when the delay of 0.15 seconds is over, so a second question within that
    // time lists the newer offer.
    this.scheduleOnce(() => friend.list(friend.offer.heroIds, this.onHeroFriendClick), ENTRANCE.friend);
  }

  private get listed(): readonly number[] {
    const { heroIds, builtHeroIds } = this.own.offer;
    return this.commonTab.isOn ? heroIds : builtHeroIds;
  }
  /**
   * Fills a gap only: a hero already selected stays through a change of tab, and an empty list
   * selects nobody.
   */
  private selectFirst() {
    const [first] = this.listed;
    if (first && !this.own.heroId) this.selectHero(first);
  }

  filterHeros() {
    this.selectFirst();
    this.own.list(this.listed, this.onHeroClick);
  }
  /** Any press on a tab, also on the one that is on. */
  onTabClick() {
    AudioMgr.inst.playClick();
    this.updateDeckView();
  }

  // ---- wishes ----

  private get isTaken(): (heroId: number) => boolean {
    const { isConfirmed, heroId: theirs } = this.friend;
    return (heroId) => isConfirmed && heroId === theirs;
  }

  /**
   * Nothing is marked here; the mark comes with the notice, in onOwnWish. Clicks on 5, 5 and 7
   * send two requests, for 5 and 7. After a refusal the remembered id is 0 again, so the same hero
   * can be asked for once more.
   */
  private readonly onHeroClick = (heroId: number) => {
    if (this.isTaken(heroId) || heroId === this.lastClickHeroid) return;
    this.lastClickHeroid = heroId;
    AudioMgr.inst.playUIEffect('ui_pick');
    WebSocketMgr.instance.ReqPreSelectHero(heroId, this.own.deckFor(heroId)?.id ?? 0);
  };

  private readonly onHeroFriendClick = (heroId: number) => {
    AudioMgr.inst.playClick();
    const { friend, partner } = this;
    if (!partner || friend.isConfirmed || heroId === this.lastClickId) return;
    this.lastClickId = heroId;
    WebSocketMgr.instance.ReqSelectHeroRecommend(partner.id, heroId, friend.deckFor(heroId)?.id ?? 0);
  };

  private onWishAnswered({ error_code }: logicmsg.CRespPreSelectHero) {
    if (error_code) this.lastClickHeroid = 0;
  }
  private onAdviceAnswered({ error_code }: logicmsg.CRespSelectHeroRecommend) {
    if (error_code) this.lastClickId = 0;
  }

  private onCNotifyPreSelectHero(wish: logicmsg.CNotifyPreSelectHero) {
    if (BattleMgr.isSelf(wish.src_role_id)) this.onOwnWish(wish);
    else if (wish.src_role_id === this.partner?.id) this.onFriendWish(wish);
  }

  private onOwnWish({ hero_id, deck_id, is_confirmed }: logicmsg.CNotifyPreSelectHero) {
    // A wish may be late, and its hero no longer listed; a choice counts all the same.
    if (!is_confirmed && !this.listed.includes(hero_id)) return;
    // The deck is kept before selectHero runs, since that shows the hero's deck through
    // updateDeckView.
    this.own.keepDeck(hero_id, this.own.offer.deckById(deck_id));
    this.selectHero(hero_id);
    if (is_confirmed) this.confirmOwn();
  }

  private onFriendWish({ hero_id, deck_id, is_confirmed }: logicmsg.CNotifyPreSelectHero) {
    const { own, friend } = this;
    // A deck id that the partner's offer doesn't hold falls back to his common deck.
    friend.keepDeck(hero_id, friend.offer.deckById(deck_id) ?? friend.offer.commonDeck);
    friend.heroId = hero_id;
    friend.isConfirmed = is_confirmed;
    friend.refresh();
    // Only a confirmed hero is closed to the player: a confirmed wish for 7 sets takenId to 7, a
    // mere wish sets it to 0 and frees whatever was taken before.
    own.takenId = is_confirmed ? hero_id : 0;
    own.refresh();
    // What the player has recommended stays to be seen until his partner has decided.
    if (is_confirmed || !friend.recommendedId) friend.showDeckOf(hero_id);
    this.waitIfBothAreDone();
  }

  private onCNotifySelectHeroRecommend({ dest_role_id, hero_id }: logicmsg.CNotifySelectHeroRecommend) {
    const { own, friend, partner } = this;
    if (!dest_role_id) return log.error('必须存在dest_role_id');
    if (BattleMgr.isSelf(dest_role_id)) {
      own.recommendedId = hero_id;
      own.refresh();
    } else if (dest_role_id === partner?.id && friend.offer.heroIds.includes(hero_id)) {
      // Reached only for a hero on the partner's list. The advice is shown when the notice
      // returns, not at the click, and onFriendWish then leaves its deck in view until he
      // confirms.
      friend.recommendedId = hero_id;
      friend.refresh();
      friend.showDeckOf(hero_id);
    }
  }

  // ---- the own choice ----

  private selectHero(heroId: number) {
    this.own.heroId = heroId;
    this.own.refresh();
    this.updateDeckView();
  }

  private updateDeckView() {
    const { own, commonTab } = this;
    own.showDeckOf(own.heroId);
    const hasOthers = own.offer.otherDecks(own.heroId, own.deck).length > 0;
    // The button needs all of this at once: the normal 2v2 mode, the common tab, no confirmed
    // choice yet, and another deck to change to. confirmOwn calls this method again so that the
    // button goes with the confirmation.
    const mayChange = TableDataMgr.is2v2normal && commonTab.isOn && !own.isConfirmed;
    this.changeBtn.active = mayChange && hasOthers && own.offer.decksOf(own.heroId).length > 0;
  }
  changeDeckClick() {
    const { own } = this;
    const decks = own.offer.otherDecks(own.heroId, own.deck);
    WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, decks, false, own.heroId);
  }
  /**
   * Takes the deck picked in the window that changeDeckClick opens. It is kept for the hero
   * selected now, and its id goes to the server with selectClick.
   */
  private onSelectBuild(deck: gamedef.Deck) {
    this.own.keepDeck(this.own.heroId, deck);
    this.updateDeckView();
  }

  selectClick() {
    const { heroId, deck } = this.own;
    if (heroId && deck && !this.isTaken(heroId)) this.choose(heroId, deck.id);
  }
  protected override onAccepted() {
    this.confirmOwn();
  }
  private confirmOwn() {
    // The flag comes first, as updateDeckView hides the change button by it and waitIfBothAreDone
    // tests it.
    this.own.isConfirmed = true;
    this.own.refresh();
    this.confirmBtn.interactable = false;
    this.updateDeckView();
    this.waitIfBothAreDone();
  }

  // ---- the end ----

  private waitIfBothAreDone() {
    if (this.own.isConfirmed && this.friend.isConfirmed) this.gotoWaiting();
  }
  gotoWaiting() {
    this.selectNode.active = false;
    this.frame.title = words_ch.selectHero_title_waiting;
    this.waitingView.initData();
  }

  protected override onTimeUp() {
    // The choice of a deck may lie above.
    WinMgr.closeAllToTarget(this.prefabName);
  }
}
