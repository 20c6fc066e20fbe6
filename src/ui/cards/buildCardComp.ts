import { Label, type Node, stopTweensOf } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { addSpine, playLoop } from '../runtime/spines.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { BuildCardBase } from './buildCardBase.ts';
import { edgeOf } from './cardAnimation.ts';

const SKELETON_SCALE = 0.6;
/** Below it the name in a card's art is too small to be read on a phone. */
const READABLE_SCALE = 0.75;
/** The letters and the ground of a small card's name, in one line or two. */
const FOOT = { one: { size: 36, height: 46 }, two: { size: 32, height: 66 }, bottom: -98 };

/** A build card as nearly every screen shows it, 154 × 210. Lists take theirs from `GameCore.getBuildCardNode`. */
export class BuildCardComp extends BuildCardBase {
  icon_new!: Node;
  /** By this the pool knows its views. */
  readonly isPoolable = true;

  private isArtDue = false;
  private _isPlayAnimation = false;
  private qualityEffect: RuntimeSpine | undefined;
  private foot: Node | undefined;

  override get cardId(): number {
    return super.cardId;
  }
  override set cardId(id: number) {
    super.cardId = id;
    this.drawQualityEffect();
  }
  override get isNew(): boolean {
    return this._isNew;
  }
  override set isNew(isNew: boolean) {
    this._isNew = this.icon_new.active = isNew;
  }
  get isPlayAnimation(): boolean {
    return this._isPlayAnimation;
  }
  /** Lets the edge shine, if the card is rare at least and the player owns it. */
  set isPlayAnimation(isPlaying: boolean) {
    if (isPlaying === this._isPlayAnimation) return;
    this._isPlayAnimation = isPlaying;
    this.drawQualityEffect();
  }

  override onEnable() {
    if (this.isArtDue) this.drawArt();
  }

  /** Leaves only `img` to be seen; the other parts come back as they are set again. */
  prepareBurn() {
    // A skeleton that is still loading would show itself.
    this.animation?.stop();
    this.qualityEffect?.stop();
    for (const child of this.node.children) if (child !== this.cardImg.node) child.active = false;
  }

  /** Keeps a list from destroying the view: the screen gives it back to the pool. */
  recover() {}

  /** Leaves the view as a new one, but empty and with its tooltip off. */
  override clear() {
    super.clear();
    this.hideOwnTip();
    this.enableTip = false;

    this._cardId = 0;
    this.isArtDue = false;
    this.showFoot();
    this.cardImg.unLoad();
    stopTweensOf(this.img);
    this.img.burns = false;
    this.img.tint = GameStyles.color_white_pure;
    this.animation?.stop();
    this.isPlayAnimation = false;
    this.qualityEffect?.node.destroy();
    this.qualityEffect = undefined;

    this.showOwnstatu = this.isOwn = true;
    this.isNew = this.isUsed = false;
    this.selected = this.selectedable = this.selectedNode.active = false;
    this.expiredTime = 0;
    this.convertItem = undefined;

    this.scale = 1;
    Object.assign(this.node, { x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, opacity: 255, active: true });
  }

  protected override get animationScale(): number {
    return SKELETON_SCALE;
  }

  protected override drawArt() {
    const { card } = this;
    // A grid holds all its cards, but only those that are seen load their art.
    this.isArtDue = this.isBuildCard && !this.node.activeInTree;
    if (this.isArtDue) this.cardImg.unLoad();
    else if (!card) this.cardImg.spriteFrame = GameCore.res.getCardRes('card_0_1');
    else if (this.isBuildCard) this.drawBuildCard(card);
    else this.cardImg.loadCard(card.tmplId, false);
    this.showFoot();
  }

  /** Says the name of a small card in larger letters. */
  private showFoot() {
    const name = GameCore.isNative && this.scale < READABLE_SCALE ? this.card?.name : undefined;
    if (name && !this.foot) {
      this.foot = ViewUtil.createPrefabNode('prefabs/common/cardfoot');
      // Behind all marks.
      if (this.foot) this.node.insertChild(this.foot, this.blackBg.siblingIndex);
    }
    if (!this.foot) return;
    this.foot.active = !!name;
    // The longest names break at their dash.
    const label = this.foot.componentBelow(Label)!;
    const { size, height } = name?.includes('-') ? FOOT.two : FOOT.one;
    label.size = label.lineHeight = size;
    this.foot.height = height;
    this.foot.y = FOOT.bottom + height / 2;
    label.text = name?.replace('-', '\n');
  }

  private drawQualityEffect() {
    const shines = this._isPlayAnimation && UserDataMgr.buildCardData.hasCard(this.cardId);
    const quality = CardDataMgr.GetBuildCardData(this.cardId)?.Quality ?? 0;
    const path = shines && edgeOf(quality);
    if (!path) return this.qualityEffect?.stop();
    this.qualityEffect ??= addSpine(this.node);
    this.qualityEffect.node.setPosition(-2, -2);
    this.qualityEffect.node.setScale(SKELETON_SCALE);
    playLoop(this.qualityEffect, path);
  }
}
