/*
 * Picks the picture for the card that the base class has looked up: a general back, a build card's
 * art, or the big still of another template.
 */
import { assets } from '#engine';
import { ViewUtil } from '../view/viewUtil.ts';
import { BuildCardBase } from './buildCardBase.ts';

/** A build card as the result of a draw shows it, 180 × 246. */
export class BuildBigCardComp extends BuildCardBase {
  override showOwnstatu = false;

  override setScale(scale: number) {
    this.scale = scale;
    super.setScale(scale);
  }

  protected override get animationScale(): number {
    return 0.7 * this.scale;
  }

  protected override drawArt() {
    const { card } = this;
    // Each new `cardId` or `templateId` comes through here, so `convertItem` has to be set after
    // them.
    this.convertItem = undefined;
    if (!card) this.cardImg.spriteFrame = assets.get('baseui/bg_tongyongcard', 'picture');
    else if (this.isBuildCard) this.drawBuildCard(card);
    else this.cardImg.load(ViewUtil.getCardBigPath(card.tmplId));
  }
}
