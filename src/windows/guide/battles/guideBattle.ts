/*
 * Plays a tutorial battle on the client alone. The constructor seats both heroes, lays out the
 * board and deals the cards; after that the scene drives everything by passing on step keys, frame
 * updates and presses of the confirm button. Step keys are looked up in tables of actions, and
 * those actions change the two RoleData objects and then show the change through the effects and
 * the board's views. Attack gained by playing cards stays in the player's role, so a later attack
 * step hits harder. Clear has to run before another battle uses the same scene.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { GameAnimateMgr } from '#src/battle/effects/gameAnimateMgr.ts';
import type { Card } from '#src/battle/model/card.ts';
import { RoleData } from '#src/battle/model/roleData.ts';
import { placeOf } from '#src/battle/scene/battleStage.ts';
import { flyCard } from '#src/battle/scene/cardFlights.ts';
import { playCardDub } from '#src/battle/scene/useHandlers.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { isBuild } from '#src/battle/views/controls/activation.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { BattleGuide } from '#src/data/config/sheets/guide.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideId, GuideIndexedId } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { GuideScene } from '../guideScene.ts';
import { EnemyCards } from './enemyCards.ts';
import { createGuideCard } from './guideCard.ts';
import { GuideHand } from './guideHand.ts';
import { GuideSpells } from './guideSpells.ts';

const { CardType, DamageType, DuelResultType } = gameconf;

/** Where the hand is dealt from, in its own space. */
const DEALT_FROM = { x: 0, y: 300 };
/** Between the cards that fly to the enemy. */
const FLIGHT_SPACING = 50;
const APPEAR_SECONDS = 0.3;
const PAUSE_AFTER_ATTACK = 0.3;
/**
 * Only this spell gets an effect and a voice in useSpell; the others are used up without either.
 */
const SPELL_WITH_EFFECT = 200000;

/**
 * Partial, so that a key without an entry reads as undefined and the optional call skips it.
 */
type Actions = Partial<Record<number, () => void>>;

/**
 * One of the tutorial's battles, which no server knows: the steps say what the player may do, and this plays what comes
 * of it. It uses the views of a real battle, but never its model.
 */
export class GuideBattle {
  private readonly self: RoleData;
  private readonly enemy = RoleData.create({ id: -2, seat: 2, user_id: 0 });
  private readonly effects: GameAnimateMgr;
  private readonly hand: GuideHand;
  private readonly spells: GuideSpells;
  private readonly enemyCards: EnemyCards;
  /** The card that was chosen last, also when it has been played. */
  private lastSelected: Card | undefined;
  /**
   * Set by showDeulPrompt and never reset within a battle: from then on each card played that is
   * neither a weapon nor a build card adds one attack.
   */
  private isInCombo = false;
  private comboCount = 0;
  /** The card that the current step asks for, until the hand can be touched. */
  private wanted: { cardId: number; stepKey: number } | undefined;

  /** When a step begins. */
  private readonly _guideHandler: Actions = {
    // Called without a damage, so it takes all the health the enemy has left and ends the battle.
    [GuideIndexedId.battle1_8]: () => this.guideAttack(),
    [GuideIndexedId.battle2_8]: () => this.showDeulPrompt(),
    [GuideIndexedId.battle2_11]: () => this.showComboAnimate(),
    [GuideIndexedId.battle2_12]: () => this.guideShowSelectCardWin(),
    [GuideIndexedId.battle2_16]: () => this.showComboAnimate(),
  };
  /** When one has been done that stops there. */
  private readonly _guideStepEndHandler: Actions = {
    [GuideIndexedId.battle2_7]: () => this.guideJinGong(),
    [GuideIndexedId.battle2_13]: () => this.guideShowDiscard(),
  };
  /** By template. */
  private readonly useCardHandler: Actions = {
    // These entries have to stay functions: field initialisers run before the constructor's body,
    // when self isn't assigned yet.
    13: () => this.setRoleHp(this.self, 4),
    8: () => {
      this.setRoleHp(this.self, -6);
      this.setRoleHp(this.enemy, -3);
    },
    // The only entry with a source, so a ball flies from the player's hero before the enemy is
    // seen to be hurt.
    39: () => this.setRoleHp(this.enemy, -3, DamageType.DTSpell, this.self.heroCardNode),
  };

  /**
   * The order matters: the hand and the roles must exist before the board is filled, and
   * countCards comes last because it reads both hands.
   */
  constructor(
    private readonly scene: GuideScene,
    private readonly row: BattleGuide,
    heroId: number,
  ) {
    scene.battleNode.active = true;
    this.effects = new GameAnimateMgr(scene.cardMove);
    this.hand = new GuideHand(scene.handCardContainer, (card) => this.select(card));
    this.self = RoleData.create({ id: -1, seat: 1, user_id: GameCore.myUserData?.userId ?? 0 });
    this.spells = new GuideSpells(scene.spellArea, row.selfSpellIds ?? [], () => this.showButtonBar());
    this.enemyCards = new EnemyCards(row, scene.enemyEquipArea);
    this.seat(this.self, scene.selfHero, heroId);
    this.seat(this.enemy, scene.enemyHero, row.enemyHeroId);
    this.self.hp = row.selfHp;
    this.self.atk = row.selfAtk;
    this.self.isActioning = true;
    this.layBoard();
    // Map also passes the index as a second argument. An optional second parameter on
    // createGuideCard would silently receive it here.
    this.hand.deal((row.selfHandCardIds ?? []).map(createGuideCard), DEALT_FROM);
    this.dealToEnemy();
    this.countCards();
  }

  /** The first battle explains cards alone. */
  private layBoard() {
    const { selfHero, enemyHero, spellArea, selfEquipArea, enemyEquipArea, battleInfo } = this.scene;
    const hasAll = this.row.guideId !== GuideId.battle1;
    for (const { secAttriNode } of [selfHero, enemyHero]) if (secAttriNode) secAttriNode.active = hasAll;
    for (const node of [spellArea, selfEquipArea.node, enemyEquipArea]) node.active = hasAll;
    battleInfo.clearComboInfo();
  }

  /**
   * Without a view the role is still set up, but nothing is shown of its attributes.
   */
  private seat(role: RoleData, view: RoleData['heroCard'], heroId: number) {
    role.heroCard = view;
    role.hero_id = heroId;
    role.game_borderid = 0;
    role.activate = true;
    role.isDead = false;
    role.initHeroSpell();
    this.effects.playBorn(view?.node);
    if (!view) return;
    // Taken out of HeroDataMgr, these functions run without it as their "this", so they must not
    // depend on it.
    const { getHeroStengthDefault, getHeroIntelelctDefault, getHeroSpellDefault } = HeroDataMgr;
    view.initAttribute(getHeroStengthDefault(heroId), getHeroIntelelctDefault(heroId), getHeroSpellDefault(heroId));
    view.mainStat = undefined;
    ViewUtil.fadeIn(view.img.node, 0, APPEAR_SECONDS);
  }

  /**
   * Shows the deal only: the enemy's real cards are in enemyCards.hand, and these are blank ones
   * that start 50 apart (the third at x 100) and end at the enemy's hero.
   */
  private dealToEnemy() {
    const { cardMove, enemyHero } = this.scene;
    for (const i of this.enemyCards.hand.keys()) {
      const card = ViewUtil.createCard();
      if (!card) continue;
      card.component(CardComp)?.init(undefined);
      cardMove.addChild(card);
      flyCard(card, { x: FLIGHT_SPACING * i, y: 0 }, cardMove.toLocal(placeOf(enemyHero.node)));
    }
  }

  /**
   * The role is given differences, not totals. With five cards of which two are builds, a role
   * that holds 1 build and 4 others gets +1 and -1. So this can be called after any change to a
   * hand, without knowing what changed.
   */
  private countCards() {
    const count = (role: RoleData, cards: readonly Card[]) => {
      const builds = cards.filter(isBuild).length;
      role.updateBuildCount(builds - role.buildCardCount);
      role.updatePubCount(cards.length - builds - role.pubCardCount);
    };
    count(this.self, this.hand.cards);
    count(this.enemy, this.enemyCards.hand);
  }

  /** The views of the heroes keep their look until the next battle. */
  clear() {
    // The board belongs to the scene and serves the next battle too, so whatever this one put
    // there has to be taken out again.
    const { battleNode, btnNode, cardMove, stackCardContainer, selfEquipArea, battleInfo } = this.scene;
    this.enemy.isDead = false;
    this.effects.clear();
    cardMove.destroyChildren();
    this.hand.clear();
    this.spells.clear();
    this.enemyCards.clear();
    stackCardContainer.clearCards();
    selfEquipArea.weapon.card = undefined;
    battleInfo.clearComboInfo();
    btnNode.active = battleNode.active = false;
    this.self.clear();
    this.enemy.clear();
  }

  // ---- steps ----

  update() {
    this.hand.update();
    // The overlay would end the step at a touch that a closing window keeps from the card.
    if (!this.wanted || WinMgr.hasPopup) return;
    // Tried once only: if the hand has no such card, mark does nothing and the request is dropped
    // all the same.
    this.hand.mark(this.wanted.cardId, this.wanted.stepKey);
    this.wanted = undefined;
  }
  onStep(key: number) {
    this._guideHandler[key]?.();
  }
  onStepEnd(key: number) {
    this._guideStepEndHandler[key]?.();
  }
  /** Points at the card that a step asks for. */
  checkHandCards(stepKey: number, cardId: number) {
    this.wanted = { cardId, stepKey };
  }

  /**
   * The card stays remembered after it has been played, because guideShowSelectCardWin still needs
   * its spell. That is why onConfirmClick also checks that it is in the hand.
   */
  private select(card: Card) {
    AudioMgr.inst.playClick();
    this.lastSelected = card;
    this.showButtonBar();
  }
  private showButtonBar() {
    this.scene.btnNode.active = true;
  }

  /**
   * The one button confirms cards and spells alike. A chosen card that is still in the hand goes
   * first; if there is none, the selected spell is used. The card leaves the hand before its
   * effect runs, and any attack it adds is there for the next guideJinGong.
   */
  onConfirmClick() {
    const card = this.lastSelected;
    this.scene.btnNode.active = false;
    if (!card || !this.hand.has(card)) return this.useSpell();
    this.layOnTable(card);
    const { self, enemy, effects } = this;
    if (card.type === CardType.CTWeapon) {
      this.wear(card);
      self.atk++;
    } else if (!isBuild(card)) {
      if (this.isInCombo) self.atk++;
      playCardDub(self, card.spellId);
    }
    this.useCardHandler[card.tmplId]?.();
    // The line is drawn only for a spell that needs at least one target and can't be aimed at its
    // user. A spell without filter data counts as needing 0 targets and gets none.
    const { targetCntMin = 0, cannotSelf } = SpellDataMgr.getRoleFilterData(card.spellId) ?? {};
    if (targetCntMin && cannotSelf) effects.playDirectLine(placeOf(self.heroCardNode), placeOf(enemy.heroCardNode));
  }

  private useSpell() {
    const spell = this.spells.use();
    if (spell?.id !== SPELL_WITH_EFFECT) return;
    this.effects.playSpell(this.self.heroCardNode, spell);
    AudioMgr.inst.playDub(`1_spell_${spell.id}`);
  }

  /**
   * The weapon is built anew from its id, because layOnTable has already put the played card on
   * the stack.
   */
  private wear(card: Card) {
    const worn = createGuideCard(card.id);
    worn.activated = false;
    this.scene.selfEquipArea.weapon.card = worn;
    AudioMgr.inst.playUIEffect('ui_equip');
  }

  private layOnTable(card: Card) {
    const { handCardContainer, stackCardContainer } = this.scene;
    // Take reads the position before it removes the view. The position is in the hand's space, so
    // it is converted to that of the stack.
    const from = this.hand.take(card);
    stackCardContainer.addCard(
      card,
      ViewUtil.calculateASpaceToBSpacePos(handCardContainer, stackCardContainer.node, from),
    );
    this.countCards();
  }

  // ---- what the steps make happen ----

  private setRoleHp(role: RoleData, change: number, type = DamageType.DTSpell, source?: Node) {
    // The health changes at once; a ball delays only the display of the hurt, which is handed to
    // it as a callback. A change of 0 would be shown as a hurt, and nothing here keeps the health
    // from falling below 0.
    const hero = role.heroCardNode;
    role.hp += change;
    if (change > 0) return this.effects.playHpAdd(hero, change);
    const hurt = () => this.effects.playHurt(hero, change, type);
    if (source && type === DamageType.DTSpell) this.effects.playMagicBall(placeOf(source), placeOf(hero), hurt);
    else hurt();
  }

  /**
   * The default is worked out at each call, so it is the health of that moment. With 1 health
   * left, a damage of 1 gives 0, which is below 1, and the enemy is marked dead.
   */
  private guideAttack(damage = this.enemy.hp) {
    const { enemy } = this;
    this.setRoleHp(enemy, -damage, DamageType.DTPhysical);
    if (enemy.hp >= 1) return;
    enemy.activate = false;
    enemy.isDead = true;
  }

  private showDeulPrompt() {
    this.scene.battleInfo.showComboStatu(true, true);
    this.isInCombo = true;
    this.comboCount = 0;
  }

  /**
   * Each call counts one further and deals 1 damage, so the two steps that use it after the prompt
   * show 1 and then 2.
   */
  private showComboAnimate() {
    this.comboCount++;
    this.scene.battleInfo.showComboInfo(this.comboCount, DuelResultType.DRTWin);
    this.guideAttack(1);
  }

  /** Of the cards that attack together only the last one has been played yet. */
  private guideJinGong() {
    for (const card of this.hand.cards) if (card.selected) this.layOnTable(card);
    // Uses the attack as it stands now, with what weapons and combo cards have added.
    this.guideAttack(this.self.atk);
    this.scene.scheduleOnce(() => UserDataMgr.instance.guideData.gotoNext(), PAUSE_AFTER_ATTACK);
  }

  private guideShowSelectCardWin() {
    const { spellId = 0 } = this.lastSelected ?? {};
    const question = { spell_id: spellId, min_count: 1, max_count: 1, datas: this.enemyCards.zones };
    const { currentIndexedId } = UserDataMgr.instance.guideData;
    WinMgr.openSelectCard(question, SpellMaps.createSpell(spellId), currentIndexedId);
  }

  private guideShowDiscard() {
    const { guideData } = UserDataMgr.instance;
    const { enemyHero, stackCardContainer } = this.scene;
    // Has to be read before gotoNext, which moves the current step on. A step without a card
    // discards nothing but still leads on.
    const cardId = GuideConf.getGuideDataByIndexedId(guideData.currentIndexedId)?.cardId;
    if (cardId) {
      this.enemyCards.remove(cardId);
      stackCardContainer.addCard(createGuideCard(cardId), stackCardContainer.node.toLocal(placeOf(enemyHero.node)));
      this.countCards();
    }
    guideData.gotoNext();
  }
}
