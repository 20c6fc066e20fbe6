import type { InputEvent, Node, Sprite } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { playCard } from '#src/ui/cards/cardAnimation.ts';
import { CardAttributeComp, showRequirements } from '#src/ui/cards/cardAttributeComp.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playAndRemove, playLoop } from '#src/ui/runtime/spines.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Card } from '../../model/card.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { CardBanComp } from './cardBanComp.ts';
import { addMark } from './cardMarks.ts';
import { playMask } from './cardMaskClip.ts';
import type { CardSideName } from './cardSideName.ts';

const STAMP_SECONDS = 0.5;
/** Moving art is 257 × 350. */
const MOVING_ART_SCALE = 0.6;

/** The one view of a battle's card, or of a back. It needs no battle, and glides to its place by itself. */
export class CardComp extends BaseComponent {
  static readonly size = { width: 154, height: 210 } as const;
  static readonly PC_SCALE = 0.86;
  static readonly MOBILE_SCALE = 1;

  cardImg!: RuntimeImg;
  /** Holds suit and number. */
  pennant!: Node;
  cardSuit!: Sprite;
  cardNum!: Sprite;
  sideName!: CardSideName;
  mask!: Sprite;
  selected_border!: Node;
  /** Holds the badges of the requirements. */
  buildComp!: Node;
  duel!: Sprite;

  /** As large on a desktop as on a phone. */
  fixedScale = false;
  enableSelectedBorder = false;
  /** So far above it stands its tooltip, if not at the mouse. */
  tipsAbove: number | undefined;
  // Kept for the row that the card lies in.
  zoneId = 0;
  srcRoleId = 0;
  rollovered = false;

  // The move; its scales are factors, as that of `setScale`.
  startX = 0;
  startY = 0;
  tarX = 0;
  tarY = 0;
  startScale = 1;
  tarScale = 1;
  moveFrames = 10;
  isMoving = false;

  private frame = 0;
  private factor = 1;
  private _card: Card | undefined;
  private _activated = true;
  private _selected = false;
  private _duelResult: gameconf.DuelResultType = 0;
  private movingArt: RuntimeSpine | undefined;
  private ban: CardBanComp | undefined;
  private hint: RuntimeSpine | undefined;
  private requestMark: Node | undefined;

  override onLoad() {
    this.setScale(this.factor);
  }

  // ---- the face ----

  /** Without a card it shows a back. `follow` makes it go with each later change of `selected` and `activated`. */
  init(card: Card | undefined, follow = true, tips = true, isBuild = false) {
    this._card?.removeAll(this);
    this._card = card;
    if (card && follow) {
      card.on('selectedChanged', () => (this.selected = card.selected), this);
      card.on('activatedChanged', () => (this.activated = card.activated), this);
    }
    this.updateUI(isBuild);
    this.toolTip = this.face && tips ? CardTips : undefined;
    if (!GameCore.isNative) return;
    const press = this.node.component(ClickComponet) ?? this.node.addComponent(ClickComponet);
    press.LongPress = new HandlerData(this.showInfo, this);
    // A back has nothing to tell: however long it is pressed, that is a tap.
    press.enabled = !!this.face;
  }
  get card(): Card | undefined {
    return this._card;
  }
  /** A card whose template is unknown has none. */
  private get face(): Card | undefined {
    return this._card && CardDataMgr.GetCardTmplData(this._card.tmplId) && this._card;
  }
  get cardId(): number {
    return this._card?.id ?? 0;
  }
  get img(): Sprite {
    return this.cardImg.sprite;
  }

  updateUI(isBuild = false) {
    const card = this.face;
    this.movingArt?.stop();
    if (!card) this.cardImg.spriteFrame = GameCore.res.getCardRes(isBuild ? 'card_0_2' : 'card_0_1');
    else if (card.is_dynamic) this.showMovingArt(card.tmplId);
    else this.cardImg.loadCard(card.tmplId, false);
    this.updateSuitAndNum(card?.suit ?? 0, card?.num ?? 0);
    this.sideName.text = card?.name ?? '';
    showRequirements(this.buildComp, card?.category === gameconf.CardCategoryType.CCATTBuild ? card.requirements : []);
  }
  /** Whatever card it shows; suit 0 is none. */
  updateSuitAndNum(suit: gameconf.CardSuitType, num: number) {
    const { CSTClub, CSTSpade } = gameconf.CardSuitType;
    this.pennant.active = suit !== 0;
    if (!suit) return;
    this.cardSuit.picture = GameCore.res.getCardRes(`suit_${suit}`);
    this.cardNum.picture = GameCore.res.getCardRes(`${suit === CSTClub || suit === CSTSpade ? 'b' : 'r'}_${num}`);
  }
  /** For when the player's attributes have changed. */
  updateAttriUI() {
    for (const badge of this.buildComp.componentsBelow(CardAttributeComp)) badge.updateNumLabel();
  }

  private showMovingArt(tmplId: number) {
    this.cardImg.unLoad();
    this.movingArt ??= addSpine(this.node, 1);
    this.movingArt.node.setPosition(-1, -2);
    this.movingArt.node.setScale(MOVING_ART_SCALE);
    playCard(this.movingArt, tmplId);
  }

  // ---- states ----

  /** One that can't be used is dark. */
  get activated(): boolean {
    return this._activated;
  }
  set activated(isActivated: boolean) {
    if (isActivated === this._activated) return;
    this._activated = isActivated;
    playMask(this.mask, isActivated);
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    if (this.enableSelectedBorder) this.selected_border.active = isSelected;
  }
  /** Turns until it can be used again; the card keeps them too. */
  set banRemain(turns: number) {
    if (this._card) this._card.banRemain = turns;
    if (turns && !this.ban) {
      this.ban = ViewUtil.createPrefabNode('prefabs/game/cardBanView')?.component(CardBanComp);
      if (this.ban) this.node.addChild(this.ban.node);
    }
    if (!this.ban) return;
    this.ban.node.active = turns !== 0;
    this.ban.turnRemain = turns;
  }
  /** Whether a team-mate has asked for this card. */
  set isTeamRequested(isRequested: boolean) {
    if (!isRequested) {
      this.requestMark?.destroy();
      this.requestMark = undefined;
    } else if (!this.requestMark) {
      this.requestMark = addMark(this.node, 'bg_tishi', -30);
      ViewUtil.fadeIn(this.requestMark, 0, STAMP_SECONDS);
    }
  }
  /** The hint to play this card. */
  updatePromptNode(isHinted: boolean) {
    if (!isHinted) {
      this.hint?.node.destroy();
      this.hint = undefined;
    } else if (!this.hint) {
      this.hint = addSpine(this.node);
      playLoop(this.hint, 'battle/card_prompt/card_prompt');
    }
  }

  // ---- stamps and effects ----

  playJudgeResult(result: logicmsg.JudgeResultType) {
    this.activated = result === logicmsg.JudgeResultType.JudgeResultTypeSuccess;
    ViewUtil.fadeIn(addMark(this.node, `judge_${result}`), 0.016, STAMP_SECONDS);
  }
  get duelResult(): gameconf.DuelResultType {
    return this._duelResult;
  }
  set duelResult(result: gameconf.DuelResultType) {
    this._duelResult = result;
    this.duel.picture = result ? GameCore.res.getCardRes(`result_${result}`) : undefined;
    if (result) addMark(this.node, `duel_${result}`);
  }
  /** An illusion takes shape, or falls to dust. */
  playBossVirtual(isSuccess: boolean, done: () => void) {
    addMark(this.node, 'huanxiangbianzhi_icon', -24);
    playAndRemove(this.node, 'battle/card_generate/card_generate', isSuccess ? 'success' : 'fail', done);
  }
  /** For a card that flies because of that spell. */
  playMoveEffect(spellId: number) {
    if (spellId === SpellMaps.QIANYINGSHESHOU) playAndRemove(this.node, 'battle/card/card_44/card_44', 'targetCard');
  }
  /** Leaves nothing but `img`. Moving art can't burn, so the still one stands in. */
  prepareBurn() {
    if (this._card?.is_dynamic) {
      this.movingArt?.stop();
      this.cardImg.loadCard(this._card.tmplId, false);
    }
    this.sideName.text = '';
    for (const child of this.node.children) if (child !== this.cardImg.node) child.active = false;
  }

  // ---- size and place ----

  get originScale(): number {
    if (this.fixedScale) return 1;
    return GameCore.isNative ? CardComp.MOBILE_SCALE : CardComp.PC_SCALE;
  }
  get scale(): number {
    return this.originScale * this.factor;
  }
  get width(): number {
    return this.node.width * this.scale;
  }
  get height(): number {
    return this.node.height * this.scale;
  }
  /** 1 is the size that cards have in this host. */
  setScale(factor: number) {
    this.factor = factor;
    this.node.setScale(this.scale);
  }

  /** Glides there from where it stands, and from `startScale` to `tarScale`. */
  setLayout(x: number, y: number) {
    const { node } = this;
    if (this.tarX === x && this.tarY === y && node.x === x && node.y === y) return;
    // Nothing tells a mouse at rest that the card has gone from under it.
    this.hideOwnTip();
    [this.startX, this.startY, this.tarX, this.tarY] = [node.x, node.y, x, y];
    this.frame = 0;
    this.isMoving = true;
  }
  /** Ends the move at its target. */
  lastMoveComplete() {
    this.isMoving = false;
    this.frame = 0;
    [this.startX, this.startY, this.startScale] = [this.tarX, this.tarY, this.tarScale];
    this.node.setPosition(this.tarX, this.tarY);
    this.setScale(this.tarScale);
  }
  override update() {
    if (!this.isMoving) return;
    if (this.frame >= this.moveFrames) return this.lastMoveComplete();
    const between = (from: number, to: number) => from + ((to - from) * this.frame) / this.moveFrames;
    this.node.setPosition(between(this.startX, this.tarX), between(this.startY, this.tarY));
    this.frame++;
    this.setScale(between(this.startScale, this.tarScale));
  }

  // ---- details ----

  override showTips(event?: InputEvent): Node | undefined {
    const tip = this._card && TipsMgr.showTip(CardTips, 'CardTips', this._card, event);
    if (tip && this.tipsAbove !== undefined) TipsMgr.standAbove(tip, this.node, this.tipsAbove);
    return tip;
  }
  private showInfo() {
    const { card } = this;
    if (card) WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, { tmplId: card.tmplId, isDynamic: card.is_dynamic });
  }
}
