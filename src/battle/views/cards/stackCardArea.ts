import { Component, type Node, type Point } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { burnAway } from '#src/ui/cards/burn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { Card } from '../../model/card.ts';
import { holdMessages } from '../../model/holdMessages.ts';
import { CardComp } from './cardComp.ts';
import { movedIds, startOf } from './movedCards.ts';
import { rowSlots } from './rowSlots.ts';

const TABLE_SCALE = 0.85;
/** A card from the pile comes down on the table from this size. */
const TURNED_UP_SCALE = 1.6;
const FADE_SECONDS = 0.5;
const BURN_SECONDS = 1;
const JUDGE_PAUSE = 0.5;

/** The cards in the middle: bright while they are played, dark when they are spent. */
export class StackCardArea extends Component {
  private views: CardComp[] = [];
  private isDirty = false;

  get cardPrefabs(): Node[] {
    return this.views.map(({ node }) => node);
  }

  initZoneEvent(discardZoneId: number, stackZoneId: number, removeZoneId: number) {
    const bus = BattleMgr.instance;
    bus?.removeAll(this);
    bus?.on(`to${stackZoneId}`, (move) => this.addCards(move), this);
    bus?.on(`from${stackZoneId}`, this.removeCards, this);
    bus?.on(`to${discardZoneId}`, (move) => move?.from_zone_id !== stackZoneId && this.addCards(move, true), this);
    bus?.on(`to${removeZoneId}`, this.cardToRemove, this);
    bus?.on(BattleMgr.END_COMBO, this.clearCards, this);
    bus?.on(BattleMgr.NOTIFY_JUDGERESULT, this.openCard, this);
  }

  getCardById(cardId: number): Node | undefined {
    return this.viewOf(cardId)?.node;
  }
  addCardIds(cardIds: readonly number[]) {
    for (const [i, id] of cardIds.entries()) {
      if (!this.viewOf(id)) this.glideIn(this.add(BattleMgr.getGamecardById(id)), startOf(i, this.node));
    }
  }
  /** A card that no battle knows glides in from a point of this row. */
  addCard(card: Card, from: Point) {
    this.glideIn(this.add(card), from);
  }
  /** A card out of nothing, which stays only if it has succeeded. Messages wait until it has shown that. */
  addVirtualCard(successCount: number, tmplId: number) {
    const release = holdMessages();
    const view = this.add(Card.create(0, tmplId, true));
    this.layOut();
    this.glideIn(view, { x: view.tarX, y: view.tarY });
    view.playBossVirtual(successCount > 0, () => {
      release();
      if (!successCount) this.remove(view);
    });
  }
  clearCards() {
    for (const view of this.views) this.remove(view);
  }

  override update() {
    if (this.isDirty) this.layOut();
  }

  private addCards(move: logicmsg.MoveCard | undefined, isSpent = false) {
    const isFromPile = BattleMgr.getZoneTypeById(move?.from_zone_id ?? 0) === gameconf.CardZoneType.CZTPile;
    for (const [i, id] of movedIds(move).entries()) {
      if (this.viewOf(id)) continue;
      const view = this.add(BattleMgr.getGamecardById(id));
      if (isFromPile) this.turnUp(view);
      else this.glideIn(view, startOf(i, this.node));
      if (isSpent) view.activated = false;
    }
  }
  private removeCards(move: logicmsg.MoveCard) {
    for (const view of this.viewsOf(move)) view.activated = false;
  }
  private cardToRemove(move: logicmsg.MoveCard | undefined) {
    this.addCards(move);
    for (const view of this.viewsOf(move)) {
      view.prepareBurn();
      burnAway(view.img, BURN_SECONDS, () => this.remove(view));
    }
  }
  private openCard({ card, result }: logicmsg.CNotifyJudgeResult) {
    const view = card && this.viewOf(card.id);
    view?.scheduleOnce(() => view.playJudgeResult(result), JUDGE_PAUSE);
  }

  private add(card: Card | undefined): CardComp {
    const view = ViewUtil.createCard()!.component(CardComp)!;
    // It must not follow the card, which may be in a hand or worn again while it still lies here.
    view.init(card, false);
    this.views.push(view);
    this.node.addChild(view.node);
    return view;
  }
  private remove(view: CardComp) {
    this.views = this.views.filter((other) => other !== view);
    view.node.destroy();
    this.isDirty = true;
  }
  private turnUp(view: CardComp) {
    this.layOut();
    this.glideIn(view, { x: view.tarX, y: view.tarY });
    view.startScale = TURNED_UP_SCALE;
    ViewUtil.fadeIn(view.node, 0, FADE_SECONDS);
  }
  private glideIn(view: CardComp, { x, y }: Point) {
    view.node.setPosition(x, y);
    view.tarScale = TABLE_SCALE;
    // No card's place, so that one that starts at its own still moves, and takes its size.
    view.tarX = this.node.width / 2;
    this.isDirty = true;
  }
  private layOut() {
    this.isDirty = false;
    const [first] = this.views;
    if (!first) return;
    // By the size at rest: by that of a first card that is still on its way, the row would keep gaps.
    const places = rowSlots(this.views.length, first.node.width * first.originScale * TABLE_SCALE, this.node.width);
    for (const [i, view] of this.views.entries()) view.setLayout(places[i], 0);
  }

  private viewOf(cardId: number): CardComp | undefined {
    return this.views.find((view) => view.cardId === cardId);
  }
  private viewsOf(move: logicmsg.MoveCard | undefined): CardComp[] {
    return movedIds(move).flatMap((id) => this.viewOf(id) ?? []);
  }
}
