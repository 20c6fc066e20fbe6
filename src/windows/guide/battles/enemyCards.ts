/*
 * Keeps the enemy's cards for a tutorial battle: the hand as bare ids, the equipment as views
 * placed in the given area. Both come from the guide's row, and `remove` takes a card from
 * whichever of them holds it. `zones` is worked out anew at each reading, so it follows every
 * removal.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import type { Card } from '#src/battle/model/card.ts';
import type { ZoneCards } from '#src/battle/views/cards/cardArea.ts';
import { EquipCardOtherComp } from '#src/battle/views/equipment/equipCardOtherComp.ts';
import type { BattleGuide } from '#src/data/config/sheets/guide.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { createGuideCard } from './guideCard.ts';

const { CZTHand, CZTEquip } = gameconf.CardZoneType;

/** What the enemy holds face down, and what he wears. */
export class EnemyCards {
  private handIds: readonly number[];
  private readonly worn = new Map<number, Node>();

  constructor({ enemyHandCardIds = [], enemyEquipCardIds = [] }: BattleGuide, area: Node) {
    this.handIds = enemyHandCardIds;
    for (const id of enemyEquipCardIds) {
      const view = ViewUtil.createPrefabNode('prefabs/game/equipCardOther')?.component(EquipCardOtherComp);
      if (!view) continue;
      view.card = createGuideCard(id);
      area.addChild(view.node);
      this.worn.set(id, view.node);
    }
  }

  /**
   * Builds new cards at each reading, so changes to one of them are not kept.
   */
  get hand(): Card[] {
    return this.handIds.map(createGuideCard);
  }
  /** What a card choice offers of them. */
  get zones(): ZoneCards[] {
    // The hand gives only its number, so a choice can't reveal what is in it. Worn cards are
    // listed by id instead, with a count of 0.
    const hand = { zone_id: CZTHand, cards: [], card_count: this.handIds.length };
    const worn = { zone_id: CZTEquip, cards: [...this.worn.keys()].map((id) => ({ id })), card_count: 0 };
    // Drops a zone with nothing in it: two cards in hand count 0 + 2, one worn card 1 + 0, and an
    // empty zone 0.
    return [hand, worn].filter(({ cards, card_count }) => cards.length + card_count);
  }

  remove(cardId: number) {
    // Makes a new array, which leaves the one in the guide's row untouched. Every copy of the id
    // goes.
    this.handIds = this.handIds.filter((id) => id !== cardId);
    this.worn.get(cardId)?.destroy();
    this.worn.delete(cardId);
  }
  clear() {
    // Goes through a copy of the keys, because `remove` deletes from the map. The hand stays as it
    // is.
    for (const id of [...this.worn.keys()]) this.remove(id);
  }
}
