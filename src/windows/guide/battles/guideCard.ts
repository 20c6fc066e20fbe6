import { Card } from '#src/battle/model/card.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';

/** The card of a battle that has no server. Build cards have neither suit nor number. */
export function createGuideCard(id: number): Card {
  const card = Card.create(id, CardDataMgr.getCardTmplIdBy(id), true);
  const face = CardDataMgr.GetCardData(id);
  return Object.assign(card, { suit: face?.Suit ?? 0, num: face?.Number ?? 0 });
}
