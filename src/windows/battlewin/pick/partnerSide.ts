import { assets, Component, type Label, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { words_ch } from '#src/shell/words.ts';
import type { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { HeroOffer } from './heroOffer.ts';

export const ITEM_SCALE = 0.88;

/** One of two partners who choose side by side: who he is, whom he may choose, and how far he is. */
export class PartnerSide extends Component {
  head!: UserHeadComp;
  seatLabel!: Label;
  stateImg!: Sprite;
  statusIcon!: Sprite;
  ctrl!: ListViewCtrl;
  deckRow!: SelectBuildItemComp;
  isOwn = false;

  offer = new HeroOffer();
  /** The candidate; 0 for none, as below. */
  heroId = 0;
  /** Whom the partner has recommended last. */
  recommendedId = 0;
  /** Whom the partner has taken. */
  takenId = 0;
  isConfirmed = false;

  /** The decks that were chosen for some heroes. */
  private readonly decks = new Map<number, gamedef.Deck>();
  private items: HeroItemComp[] = [];

  showPlayer(role: RoleData | undefined, player: { avatar_data?: gamedef.AvatarData } | undefined) {
    this.seatLabel.text = `${role?.fixedViewSeat ?? ''}${words_ch.seatDesc}`;
    this.head.node.active = !!player;
    if (player) this.head.headId = player.avatar_data?.head_item_id;
    this.refresh();
  }

  // ---- heroes ----

  list(heroIds: readonly number[], onClick: (heroId: number) => void) {
    this.ctrl.removeAllItems();
    this.items = [];
    this.ctrl.fillInSlices(heroIds, (heroId) => this.addItem(heroId, onClick));
  }

  private addItem(heroId: number, onClick: (heroId: number) => void) {
    const item = heroCard(heroId, { enableTips: true });
    if (!item) return;
    item.node.name = `hero_${heroId}`;
    item.node.setScale(ITEM_SCALE);
    item.setRecommend(!this.isOwn);
    item.node.on('touchEnd', () => onClick(heroId), this);
    this.ctrl.addItem(item.node);
    this.items.push(item);
    this.mark(item);
  }

  /** Shows what has changed. */
  refresh() {
    for (const item of this.items) this.mark(item);
    const isAdvised = !this.isOwn && this.recommendedId;
    const status = this.isConfirmed ? 'select' : isAdvised ? 'recommend' : 'preselect';
    this.statusIcon.picture = assets.get(`battle/select2v2/${status}`, 'picture');
    const state = this.isConfirmed ? 'selected_hero' : 'selecting_hero';
    this.stateImg.picture = assets.get(`battle/hero/${state}`, 'picture');
  }

  private mark(item: HeroItemComp) {
    const isCandidate = item.heroId === this.heroId;
    item.selected = this.isOwn && isCandidate;
    item.preSelected = isCandidate;
    item.recommend = item.heroId === this.recommendedId && !this.isConfirmed;
    item.selectedComfirm = isCandidate && this.isConfirmed;
    if (!isCandidate && item.heroId === this.takenId) item.lock();
  }

  // ---- decks ----

  get deck(): gamedef.Deck | undefined {
    return this.deckFor(this.heroId);
  }
  /** The one that was chosen for the hero, else his first own, else the common one. */
  deckFor(heroId: number): gamedef.Deck | undefined {
    return this.decks.get(heroId) ?? this.offer.decksOf(heroId).at(0) ?? this.offer.commonDeck;
  }
  keepDeck(heroId: number, deck: gamedef.Deck | undefined) {
    if (deck) this.decks.set(heroId, deck);
  }
  showDeckOf(heroId: number) {
    const deck = heroId ? this.deckFor(heroId) : undefined;
    this.deckRow.node.active = !!deck;
    if (deck) this.deckRow.deck = deck;
  }
}
