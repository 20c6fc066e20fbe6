import { Component, type Node } from '#engine';
import type { gamedef } from '#proto';
import type { HeroSkinConf } from '#src/data/config/sheets/hero_skin.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { PriceViewComp } from '../items/priceViewComp.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { heroCard } from './heroCard.ts';
import type { HeroItemComp } from './heroItemComp.ts';
import { HeroSkinComp } from './heroSkinComp.ts';

/** A hero or skin that the player has drawn or gained, or what it became since the player had it already. */
export class RecruitHeroComp extends Component {
  ownLabelNode!: Node;
  priceview!: PriceViewComp;
  container!: Node;
  /** Set before `hero` or `skin`. */
  scaleHero = 1;

  private view: HeroItemComp | HeroSkinComp | undefined;

  set hero({ hero_id }: Pick<gamedef.HeroCard, 'hero_id'>) {
    this.hold(heroCard(hero_id)!);
  }
  set skin({ Id }: Pick<HeroSkinConf, 'Id'>) {
    const view = ViewUtil.createHeroSkin()!.component(HeroSkinComp)!;
    view.skinId = Id;
    this.hold(view);
  }
  set convertItem({ Id, Count }: ItemPack) {
    this.ownLabelNode.active = this.priceview.node.active = true;
    this.priceview.itemId = Id;
    this.priceview.price = Count;
  }

  get id(): number {
    return this.view?.id ?? 0;
  }
  get nodeItem(): Node | undefined {
    return this.view?.node;
  }
  get isNew(): boolean {
    return !!this.view?.isNew;
  }
  /** What isn't new is darkened. */
  set isNew(isNew: boolean) {
    if (this.view) this.view.isNew = this.view.isNewGet = isNew;
  }
  enableTipsShow(isEnabled: boolean) {
    if (this.view) this.view.enableTips = isEnabled;
  }
  /** Puts a light over the art, and below the texts and marks. */
  insertShanGuangEff(effect: Node) {
    this.nodeItem?.insertChild(effect, 2);
  }

  private hold(view: HeroItemComp | HeroSkinComp) {
    this.view = view;
    view.node.setScale(this.scaleHero);
    this.container.addChild(view.node);
  }
}
