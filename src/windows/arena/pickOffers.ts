/*
 * Lays out an offer of heroes or cards, keeps track of the one that is chosen and clears the offer
 * away again. showHeroes and showCards both start from clear, so one offer replaces the other. A
 * touch goes through choose, which moves the mark and emits "pick"; the owner can also read
 * `picked` later. burn removes cards with an effect and calls back when the place is free for the
 * next offer.
 */
import { Component, type Node, stopTweensOf, tween } from '#engine';
import { cmsg, gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { burnAway } from '#src/ui/cards/burn.ts';
import { returnCardViews } from '#src/ui/cards/cardViews.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const { HERO, BUILD_CARD } = cmsg.CNotifyArenaSelectData_SelectType;

const LEGEND = 'base/animate/arena/card_shine/cardselected_legend';
const FADE_SECONDS = 0.5;
const BURN_SECONDS = 0.5;
/** So high a chosen offer stands above the others. */
const LIFT = { by: 16, seconds: 0.12 };

export type Pick = { type: cmsg.CNotifyArenaSelectData_SelectType; id: number; view: HeroItemComp | BuildCardComp };

/**
 * Heroes or cards of which one can be chosen, in a row round the middle of its node. The node emits "pick" with each
 * one that is touched.
 */
export class PickOffers extends Component {
  heroScale = 1;
  cardScale = 1;
  gap = 0;
  /** Whether the better cards shine. */
  shines = true;

  private readonly heroes: HeroItemComp[] = [];
  private readonly cards: BuildCardComp[] = [];
  private readonly lights: Node[] = [];
  private _picked: Pick | undefined;
  /**
   * True from the start of a burn until clear, which every new offer calls too.
   */
  private isBurning = false;

  get picked(): Pick | undefined {
    return this._picked;
  }

  showHeroes(ids: readonly number[]) {
    this.clear();
    for (const id of ids) {
      const hero = heroCard(id, { enableTips: !GameCore.isNative }, HeroItemComp.createNode());
      // One that can't be made is skipped before it is counted, so arrange leaves no hole.
      if (!hero) continue;
      this.heroes.push(hero);
      this.add({ type: HERO, id, view: hero }, this.heroScale);
      EfeMgr.playEffOnce(EfeMgr.jjc_hero, hero.node);
    }
    // Comes last, because each position depends on how many views there are.
    this.arrange(this.heroes);
  }

  showCards(ids: readonly number[]) {
    this.clear();
    for (const id of ids) {
      const card = GameCore.getBuildCardNode()?.component(BuildCardComp);
      if (!card) continue;
      card.selectedable = true;
      card.showOwnstatu = false;
      card.scale = this.cardScale;
      card.cardId = id;
      card.enableTip = true;
      this.cards.push(card);
      this.add({ type: BUILD_CARD, id, view: card }, this.cardScale);
      if (this.shines) this.light(card);
    }
    this.arrange(this.cards);
  }

  /** Lets the cards burn away, untouchable. Those that come meanwhile wait for the end of the first. */
  burn(done: () => void) {
    // The later callback is dropped, not queued. A caller should therefore read its data inside
    // `done`, where the first callback finds the newest.
    if (this.isBurning) return;
    this.forgetPick();
    this.isBurning = true;
    const end = () => {
      this.clear();
      done();
    };
    // With heroes or nothing on show there is no effect to wait for, and `done` runs before burn
    // returns.
    if (!this.cards.length) return end();
    for (const [i, card] of this.cards.entries()) {
      card.hideTips();
      card.node.dropListeners();
      // The card may still be fading in. Its tween is stopped and it is made fully opaque, or it
      // would burn half transparent.
      stopTweensOf(card.node);
      card.node.opacity = 255;
      card.prepareBurn();
      // All cards burn equally long, so the first alone carries the callback and `end` runs once.
      burnAway(card.img, BURN_SECONDS, i ? undefined : end);
    }
  }

  private clear() {
    this._picked = undefined;
    this.isBurning = false;
    // splice empties the list in place while handing over its nodes, so a second clear finds
    // nothing to destroy again.
    for (const light of this.lights.splice(0)) light.destroy();
    for (const { node } of this.heroes.splice(0)) HeroItemComp.returnNode(node);
    returnCardViews(this.cards);
  }

  private add(pick: Pick, scale: number) {
    const { node } = pick.view;
    node.setScale(scale);
    this.node.addChild(node);
    ViewUtil.fadeIn(node, 0, FADE_SECONDS);
    // The listener holds this very object, which lets choose tell by identity whether the same
    // offer was touched again.
    node.on('touchEnd', () => this.choose(pick), this);
  }

  private arrange(views: readonly { node: Node }[]) {
    for (const [i, { node }] of views.entries())
      node.x = (node.width * node.scaleX + this.gap) * (i - (views.length - 1) / 2);
  }

  private light({ node, cardId }: BuildCardComp) {
    const quality = CardDataMgr.GetBuildCardData(cardId)?.Quality ?? 0;
    // A card without data counts as quality 0 and gets no light.
    const light = quality >= gameconf.BuildCardQualityType.BCQTLegend ? ViewUtil.createPrefabNode(LEGEND) : undefined;
    if (light) {
      node.insertChild(light, 0);
      this.lights.push(light);
    }
    EfeMgr.instance.playJJCCardEff(node, cardId);
  }

  private choose(pick: Pick) {
    // After a quick click the tooltip would still come, over the information window.
    pick.view.hideTips();
    // Touching the chosen one again doesn't release it, but "pick" is still emitted, so its
    // information can be opened once more.
    if (pick !== this._picked) {
      this.forgetPick();
      this._picked = pick;
      this.mark(pick, true);
    }
    this.node.emit('pick', pick);
  }

  private forgetPick() {
    // Lowers the old view before the reference to it is given up.
    if (this._picked) this.mark(this._picked, false);
    this._picked = undefined;
  }

  private mark({ view }: Pick, isPicked: boolean) {
    view.selected = isPicked;
    // The row rests at y 0, as arrange sets x alone, so 0 brings a view back to its place.
    tween(view.node)
      .to(LIFT.seconds, { y: isPicked ? LIFT.by : 0 }, { easing: 'sineOut' })
      .start();
  }
}
