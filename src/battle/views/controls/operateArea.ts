/*
 * Keeps the cards of the hand in step with the battle. Events from the bus add and remove views in
 * a HandRow or announce a question, and each question marks anew which cards fit. A tap toggles a
 * card, notes it in the operation held by BattleMgr and has the button bar follow. Two things
 * there decide how a tap is read: `isActive`, the free play, and `lastOperateSpell`, the operation
 * in progress. `initEvent` has to run before the first event, and positions are set later, in
 * `update`.
 */
import { Component, log, type Node } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuffHandleUI } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { Card } from '../../model/card.ts';
import type { RoleData } from '../../model/roleData.ts';
import type { Spell } from '../../spells/spell.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import type { CardComp } from '../cards/cardComp.ts';
import { movedIds } from '../cards/movedCards.ts';
import type { SelfEquipArea } from '../equipment/selfEquipArea.ts';
import type { HeroSpiritComp } from '../spirit/heroSpiritComp.ts';
import { fitsOperation, isEquipUsable, isPlayable, needsCards } from './activation.ts';
import type { ButtonbarArea } from './buttonbarArea.ts';
import { HandRow } from './handRow.ts';
import { hintedCards } from './hints.ts';
import { noteCard, noteRole, offerRoles } from './selection.ts';
import type { SpellArea } from './spellArea.ts';

/** The player's hand. It also decides what he can use, and turns his taps into the current operation. */
export class OperateArea extends Component {
  // Its neighbours, which the scene wires.
  equipSelf: SelfEquipArea | undefined;
  buttonbarArea: ButtonbarArea | undefined;
  spellArea: SpellArea | undefined;
  spiritComp: HeroSpiritComp | undefined;
  /** Switches the hints on; a scene without it has none. */
  promptBox: CheckBox | undefined;

  private row: HandRow | undefined;
  /**
   * Changes just set this flag, so several of them in one frame cost a single layout in `update`.
   * It starts true for the first one.
   */
  private layoutmarkDirty = true;
  private _trusteeShipNode: Node | undefined;

  private get hand(): HandRow {
    this.row ??= new HandRow(this.node, (card) => this.onCardClick(card));
    return this.row;
  }
  get cardComps(): readonly CardComp[] {
    return this.hand.views;
  }
  getCardById(cardId: number): CardComp | undefined {
    return this.hand.viewOf(cardId);
  }

  override onLoad() {
    // Missing data counts as 0 on both sides, and 0 <= 0 makes the player a beginner, so the hints
    // start switched on.
    const isBeginner = (GameCore.myUserData?.level ?? 0) <= (GameCore.globalData?.OperatePromptMaxLevel ?? 0);
    if (this.promptBox) this.promptBox.selected = isBeginner;
  }
  override update() {
    if (!this.layoutmarkDirty) return;
    this.layoutmarkDirty = false;
    this.hand.layOut();
  }

  /** All subscriptions are made here: questions may come while the hand is still hidden and has never been loaded. */
  initEvent(role: RoleData) {
    const bus = BattleMgr.instance;
    bus?.on(`to${role.handZoneId}`, this.addCards, this);
    bus?.on(`from${role.handZoneId}`, this.removeCards, this);
    bus?.on('askOperate', this.onAskOperate, this);
    bus?.on('endOperate', this.onEndOperate, this);
    bus?.on('triggerSpell', this.onTriggerSpell, this);
    bus?.on('role_selectChanged', this.onRoleSelectChanged, this);
    BattleMgr.onAttriChanged(role.id, this.updateAttriUI, this);
    BattleMgr.onUpdateBuffSP(role.id, BuffHandleUI.MY_HANDCARD, this.updateBanView, this);
    GameCore.on('NOTIFY_GAMEAPP_FOCUS_CHANGED', this.relayout, this);
    this.equipSelf?.node.on('equipSelectedChanged', this.handleSelectCard, this);
  }

  /**
   * The overlay is made the first time the player is away and afterwards just shown or hidden.
   * Setting false before that does nothing.
   */
  set isTrusteeShip(isAway: boolean) {
    const scene = GameCore.currentScene?.node;
    if (isAway && scene && !this._trusteeShipNode) {
      this._trusteeShipNode = ViewUtil.createPrefabNode('prefabs/game/trusteeship')!;
      // Behind the windows, whose buttons it would cover.
      scene.insertChild(this._trusteeShipNode, scene.child('popup')?.siblingIndex ?? scene.children.length);
    }
    if (this._trusteeShipNode) this._trusteeShipNode.active = isAway;
  }

  // ---- cards come and go ----

  removeCardByIds(cardIds: readonly number[]) {
    // A fresh list, so that positions left from an earlier move are not mixed with those that
    // takeOut now writes.
    BattleMgr.cardsMoveFromPos = [];
    this.takeOut(cardIds);
  }
  private removeCards(move: logicmsg.MoveCard) {
    this.takeOut(movedIds(move));
  }
  private takeOut(cardIds: readonly number[]) {
    // A list that is already there is kept: `remove` writes into its entries by index, and
    // addCards reads them by the same index.
    BattleMgr.cardsMoveFromPos ??= [];
    this.hand.remove(cardIds, BattleMgr.cardsMoveFromPos);
    this.relayout();
  }
  /**
   * Takes cards from a move or, without one, from the ids in `found`. Ids and start positions are
   * paired by index, and a card that already has a view is not added again.
   */
  private addCards(move: logicmsg.MoveCard | undefined, found?: number[]) {
    const spell = BattleMgr.lastOperateSpell;
    // An operation in progress decides first. Without one, cards are lit outside the player's free
    // play, and within it just the playable ones.
    const isUsable = (card: Card) => (spell ? fitsOperation(card, spell) : !BattleMgr.isActive || isPlayable(card));
    movedIds(move, found).forEach((id, index) => {
      const known = BattleMgr.getGamecardById(id);
      if (!known) log.warn(`the hand got the unknown card ${id}`);
      const card = known ?? Card.create(id, 0);
      const from = move && BattleMgr.cardsMoveFromPos?.[index]?.fromPos;
      if (!this.hand.viewOf(id)) this.hand.add(card, isUsable(card), from);
    });
    this.updateBanView();
    this.relayout();
  }
  private updateBanView() {
    this.hand.updateBanView();
  }
  private updateAttriUI() {
    for (const view of this.cardComps) view.updateAttriUI();
  }
  private relayout() {
    this.layoutmarkDirty = true;
  }

  // ---- what can be used ----

  /** `card` has started the operation. */
  private onAskOperate(card?: Card) {
    const spell = BattleMgr.lastOperateSpell;
    if (spell) {
      this.deselectOtherColumn(spell);
      this.updateCardByFilter(spell, card);
      this.updateRoleByfilter();
    } else if (BattleMgr.isActive) {
      this.startSelect();
      this.updateRoleByfilter();
      this.updatePrompt();
    }
    this.refresh();
  }
  private onEndOperate() {
    this.markHand(() => true);
    this.updateEquipCard();
    this.updateRoleByfilter();
    this.updateActiveSpell();
    // While the player is asked to confirm the end of a combo, the bar has to stay open, since it
    // holds that question.
    if (!BattleMgr.endOperateConfirm) this.buttonbarArea?.close();
    this.showPrompt([]);
    this.relayout();
  }
  private onTriggerSpell() {
    this.refresh();
    this.updateActiveSpell();
  }

  /** Free play: marks and counts all that can be played. */
  private startSelect() {
    this.markHand(isPlayable);
    const cards = [...this.hand.cards, ...this.updateEquipCard()];
    // Worn pieces count too: two playable cards of the hand and one usable piece make 3.
    BattleMgr.activeSpellCount = cards.filter(({ activated }) => activated).length;
    this.updateActiveSpell();
  }
  private updateCardByFilter(spell: Spell, starter: Card | undefined) {
    // While a card of the hand waits for its target, another one can still be taken instead.
    const isChoiceKept = !needsCards(spell) && starter?.zone?.type === gameconf.CardZoneType.CZTHand;
    // `starter` keeps its selection, as it is part of the operation that is being asked about.
    if (!isChoiceKept) this.markHand((card) => fitsOperation(card, spell), starter);
    if (needsCards(spell) && spell.enableAutoSelectCard) {
      const fitting = this.hand.cards.filter((card) => card.activated && card !== starter);
      // With a minimum of 2 and 防守2, 防守7 and 防守11 fitting, the first two are selected. They go
      // through handleSelectCard, so they are noted like tapped ones.
      for (const card of fitting.slice(0, spell.cardFilter?.targetCntMin)) this.handleSelectCard(card);
    }
    this.updateEquipCard();
  }
  private markHand(isUsable: (card: Card) => boolean, staysSelected?: Card) {
    for (const card of this.hand.cards) {
      card.activated = isUsable(card);
      if (card !== staysSelected) card.selected = false;
    }
  }
  private updateEquipCard(): Card[] {
    const cards = this.equipSelf?.equipedCardIds.flatMap((id) => BattleMgr.getGamecardById(id) ?? []) ?? [];
    for (const card of cards) card.activated = isEquipUsable(card);
    return cards;
  }
  private updateActiveSpell() {
    this.spellArea?.updateActiveSpell();
    this.spiritComp?.updateActiveSpell();
  }
  /** The hero's buttons and the spirit's don't know of each other. */
  private deselectOtherColumn(spell: Spell) {
    const ofSpirit = this.spiritComp?.spellComps ?? [];
    const isSpirits = ofSpirit.some(({ spellId }) => spellId === spell.id);
    // The column that does not own the spell is cleared. A spell that the spirit does not have
    // counts as the hero's.
    for (const button of isSpirits ? (this.spellArea?.buttons ?? []) : ofSpirit) button.selected = false;
  }
  private updateRoleByfilter() {
    offerRoles();
    if (this.spiritComp) this.spiritComp.activate = !BattleMgr.roleSelectable;
  }
  private refresh() {
    this.buttonbarArea?.updateButton();
    this.relayout();
  }

  // ---- taps ----

  private onCardClick(card: Card) {
    AudioMgr.inst.playClick();
    // After an answer the question can stay open for a while, and a tap must not change the choice
    // that was already sent.
    if (BattleMgr.endOperateConfirm || this.buttonbarArea?.isAnswered || !card.activated) return;
    if (needsCards(BattleMgr.lastOperateSpell)) return this.handleSelectCard(card);
    const role = BattleMgr.selfRole;
    if (!BattleMgr.isActive || !role) return;
    const ruleId = card.spell?.autoActiveSpell;
    // The rule's operation is opened before the card is selected, so that handleSelectCard finds
    // one that takes cards and adds this card to it. In a combo a card is played as its own spell
    // instead.
    if (ruleId && !role.isInCombo) BattleMgr.startAutoActiveSpellOperate(role.getSpell(ruleId), card);
    this.handleSelectCard(card);
  }
  /** A card of the hand or of the equipment. */
  private handleSelectCard(card: Card) {
    const spell = BattleMgr.lastOperateSpell;
    // The worn piece that asks is lit, but only cards that are asked for belong to the answer.
    if (!BattleMgr.isActive && !needsCards(spell)) return;
    // Toggled before the branches, because selectInFreePlay reads the new state to tell a pick
    // from a card put back.
    card.selected = !card.selected;
    if (BattleMgr.isActive) this.selectInFreePlay(card, spell);
    else if (spell) {
      noteCard(card);
      if (spell.filterRoleWhenSelectCard) this.updateRoleByfilter();
    }
    this.refresh();
  }
  private selectInFreePlay(card: Card, spell: Spell | undefined) {
    if (needsCards(spell)) {
      noteCard(card);
      const isAttack = card.spell?.autoActiveSpell || spell?.id === SpellMaps.ATTACK;
      // noteCard has run by now, so an empty list means that this tap put back the last card of
      // the attack.
      const isEmptied = isAttack && !BattleMgr.selectedCardIds.length;
      // Without the card that started the spell, or without a card in the attack, nothing is left
      // to confirm. Putting back one of two attack cards keeps the attack open.
      if (!card.selected && (card.id === spell?.cardId || isEmptied)) this.dropOperation();
    } else if (card.selected) BattleMgr.startSpellOperate(card.spell, card);
    else this.dropOperation();
  }
  /**
   * Clears the operation first, since the marks for heroes and cards are then worked out from a
   * free play without one.
   */
  private dropOperation() {
    BattleMgr.clearSpellOperate();
    this.updateRoleByfilter();
    this.startSelect();
  }
  private onRoleSelectChanged(roleId: number) {
    const role = BattleMgr.getRoleById(roleId);
    if (role) noteRole(role);
    this.buttonbarArea?.updateButton();
  }

  // ---- hints ----

  clickAutoBox() {
    if (this.promptBox) this.promptBox.selected = !this.promptBox.selected;
    this.updatePrompt();
  }
  private updatePrompt() {
    const role = BattleMgr.selfRole;
    // Outside a free play or with the switch off the list is empty, which also takes away hints
    // that are still shown.
    this.showPrompt(role && BattleMgr.isActive && this.promptBox?.selected ? hintedCards(this.hand.cards, role) : []);
  }
  private showPrompt(cards: readonly Card[]) {
    for (const view of this.cardComps) view.updatePromptNode(cards.some(({ id }) => id === view.cardId));
  }
}
