import type { InputEvent, Label, Node, Sprite } from '#engine';
import { gameconf } from '#proto';
import { Card } from '#src/battle/model/card.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { CountdownLabel } from '../heroes/countdownLabel.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { addSpine } from '../runtime/spines.ts';
import { CardTips } from '../tips/cardTips.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { playCard } from './cardAnimation.ts';
import { showRequirements } from './cardAttributeComp.ts';
import { showCardInfo } from './showCardInfo.ts';

/** What the small and the big view of a build card have in common: art, requirements, marks and tooltip. */
export abstract class BuildCardBase extends BaseComponent {
  cardImg!: RuntimeImg;
  /** Holds the badges of the requirements. */
  buildComp!: Node;
  /** Darkens the art under any of the marks that lie in its middle. */
  blackBg!: Node;
  notOwnNode!: Node;
  usedNode!: Node;
  selectedNode!: Node;
  /** What a card that the player had already was turned into, and how many. */
  itemIcon!: RuntimeImg;
  countLabel!: Label;
  countdownLabel!: CountdownLabel;

  /** The node's scale after each `cardId`. */
  scale = 1;
  /** Whether `cardId` looks up if the player owns the card, and for how long. */
  showOwnstatu = true;
  /** Whether `selected` shows. */
  selectedable = false;

  protected _cardId = 0;
  protected card: Card | undefined;
  protected animation: RuntimeSpine | undefined;
  protected _isNew = false;
  private _isOwn = false;
  private _selected = false;
  private _enableTip = true;
  private _expiredTime = 0;

  /** How large the moving art is drawn. */
  protected abstract get animationScale(): number;
  /** Shows the art of `card`, or a back without one. */
  protected abstract drawArt(): void;

  get cardId(): number {
    return this._cardId;
  }
  /** An id that the table lacks shows a back. */
  set cardId(id: number) {
    this._cardId = id;
    this.showTemplate(this.templateId);
    this.node.setScale(this.scale);
    if (!this.showOwnstatu) return;
    const owned = UserDataMgr.buildCardData.getCard(id);
    this.isOwn = !!owned;
    this.expiredTime = owned?.expire_time ?? 0;
  }
  /** That of `cardId`, or 0. */
  get templateId(): number {
    return CardDataMgr.GetBuildCardData(this._cardId)?.TemplateId ?? 0;
  }
  /** Shows a template by itself; `cardId` and the marks stay as they are. */
  set templateId(id: number) {
    this.showTemplate(id);
  }
  get isDynamic(): boolean {
    return !!CardDataMgr.GetBuildCardData(this._cardId)?.IsDynamic;
  }
  get img(): Sprite {
    return this.cardImg.sprite;
  }
  setScale(scale: number) {
    this.node.setScale(scale);
  }

  // ---- marks ----

  get isOwn(): boolean {
    return this._isOwn;
  }
  set isOwn(isOwn: boolean) {
    this._isOwn = isOwn;
    this.markOnShade(this.notOwnNode, !isOwn && this.showOwnstatu);
  }
  set isUsed(isUsed: boolean) {
    this.markOnShade(this.usedNode, isUsed);
  }
  get isNew(): boolean {
    return this._isNew;
  }
  set isNew(isNew: boolean) {
    this._isNew = isNew;
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    if (this.selectedable) this.selectedNode.active = isSelected;
  }
  /** None takes the item away again. */
  set convertItem(item: ItemPack | undefined) {
    if (item) this.itemIcon.load(ItemDataMgr.getItemIconRes(item.Id));
    else this.itemIcon.unLoad();
    this.countLabel.text = item && String(item.Count);
    this.markOnShade(this.countLabel.node, !!item);
  }
  /** A player has a card once or not at all: no count is shown. */
  set count(_: unknown) {}
  /** In the server's seconds; 0 is never. */
  set expiredTime(time: number) {
    this._expiredTime = time;
    this.countdownLabel.node.active = !!time;
    this.onTick();
  }
  /** For the screen to call each second. */
  onTick() {
    this.countdownLabel.countdown = this._expiredTime - GameCore.serverTimeStamp;
  }
  isInViewRect(isSeen: boolean) {
    if (isSeen && this._isNew) UserDataMgr.buildCardData.consumeNewGet(this._cardId);
  }

  // ---- details ----

  set enableTip(isEnabled: boolean) {
    this._enableTip = isEnabled;
    this.toolTip = isEnabled && this.card ? CardTips : undefined;
  }
  override showTips(event?: InputEvent): Node | undefined {
    if (GameCore.isNative || !this.card) return undefined;
    return TipsMgr.showTip(CardTips, 'CardTips', this.card, event);
  }
  showCardInfoWin() {
    const tmplId = this._cardId ? this.templateId : this.card?.tmplId;
    if (tmplId) showCardInfo({ tmplId, isDynamic: this.isDynamic }, this.node);
  }

  clear() {
    this.card = undefined;
    this.drawRequirements();
  }

  // ---- drawing ----

  protected get isBuildCard(): boolean {
    return this.card?.category === gameconf.CardCategoryType.CCATTBuild;
  }

  /** The art of a build card, moving or still. */
  protected drawBuildCard({ tmplId }: Card) {
    if (!this.isDynamic || tmplId !== this.templateId) return this.cardImg.loadCard(tmplId, false);
    this.cardImg.unLoad();
    this.animation ??= addSpine(this.node, 1);
    this.animation.node.setPosition(-1, -2);
    this.animation.node.setScale(this.animationScale);
    playCard(this.animation, tmplId);
  }

  private showTemplate(tmplId: number) {
    this.card = CardDataMgr.GetCardTmplData(tmplId) && Card.create(0, tmplId, true);
    this.animation?.stop();
    this.drawArt();
    this.drawRequirements();
    this.enableTip = this._enableTip;
  }
  private drawRequirements() {
    showRequirements(this.buildComp, this.card && this.isBuildCard ? this.card.requirements : []);
  }
  private markOnShade(mark: Node, isShown: boolean) {
    mark.active = isShown;
    this.blackBg.active = this.notOwnNode.active || this.usedNode.active || this.countLabel.node.active;
  }
}
