/*
 * Shows a hero of an expedition: setData looks him up by id for name, force and skin, and fill
 * then lays out each deck as a row of small cards, made up to the full deck size with empty
 * places.
 */
import { assets, Component, type Label, type Node, type Prefab, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { fullDeckSize } from '#src/data/deckRules.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const { CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL } = gamedef.OGExpelCardDeckType;
/** In rows that are scaled themselves. */
const CARD_SCALE = 0.25;

/** A hero of an expedition, with both his decks. */
export class RankPveDetailItem extends Component {
  skinRunTime!: RuntimeImg;
  force!: Sprite;
  heroName!: Label;
  HP!: NumLabel;
  cardLayout!: Node;
  cardPveLayout!: Node;
  emptyPlace!: Prefab;

  setData({ id, hp, decks }: gamedef.OGExpelBestFinishInfo_Hero) {
    const hero = HeroDataMgr.getHeroCard(id);
    this.heroName.text = hero?.Name;
    // A hero who isn't found, or has no Force or OriginSkin, leaves the picture concerned as it
    // was.
    if (hero?.Force) this.force.picture = assets.get(`base/baseui/force_${hero.Force}`, 'picture');
    if (hero?.OriginSkin) this.skinRunTime.loadSkinIcon(hero.OriginSkin);
    this.HP.init(26, -4);
    this.HP.num = hp;
    this.fill(this.cardLayout, decks[CARD_DECK_TYPE_NORMAL]?.card_ids, true);
    this.fill(this.cardPveLayout, decks[CARD_DECK_TYPE_WAR]?.card_ids, false);
  }

  /**
   * A deck that is missing from the answer counts as an empty one, so its row consists of empty
   * places alone.
   */
  private fill(row: Node, cardIds: readonly number[] = [], marksMissing: boolean) {
    for (const id of cardIds) {
      const card = ViewUtil.createBuildcard()?.component(BuildCardComp);
      if (!card) continue;
      card.scale = CARD_SCALE;
      card.showOwnstatu = marksMissing;
      card.cardId = id;
      // The card goes along as the context, because the method is handed over unbound.
      card.node.on('touchEnd', card.showCardInfoWin, card);
      row.addChild(card.node);
    }
    // With a full deck of 8, five ids leave i at 5, 6 and 7, so three empty places follow the
    // cards.
    for (let i = cardIds.length; i < fullDeckSize(); i++) row.addChild(this.emptyPlace.instantiate());
  }
}
