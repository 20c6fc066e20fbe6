import type { Node, Point } from '#engine';
import type { logicmsg } from '#proto';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { CardMoveData } from '../model/cardMoveData.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { countsOf } from './zones.ts';

/** Between cards that fly side by side. */
const SPACING = 20;
const SCALE = 0.85;
const SECONDS = 0.6;

/** What one role receives in a batch of moves. */
type Group = { cards: CardMoveData[]; countBySource: Map<Node, number> };

const shifted = ({ x, y }: Point, by: number): Point => ({ x: x + by, y });

function cardsOf(move: logicmsg.MoveCard): CardMoveData[] {
  const make = (cardId: number, isBuild = false) => Object.assign(CardMoveData.create(), { cardId, isBuild });
  if (move.cards.length) return move.cards.map(({ id }) => make(id));
  const { publics, builds } = countsOf(move);
  return Array.from({ length: publics + builds }, (_, index) => make(0, index >= publics));
}

/** Collects the cards that go to roles, and lets them fly together when the batch of moves ends. */
export class CardFlights {
  private readonly groups = new Map<number, Group>();

  constructor(private readonly layer: Node) {}

  /** The cards of one move, starting side by side at a node. Those for a shared zone, receiver 0, aren't kept. */
  add(move: logicmsg.MoveCard, source: Node, receiverId: number): CardMoveData[] {
    const group: Group = this.groups.get(receiverId) ?? { cards: [], countBySource: new Map() };
    if (receiverId) this.groups.set(receiverId, group);
    const before = group.countBySource.get(source) ?? 0;
    const cards = cardsOf(move);
    for (const [index, card] of cards.entries()) card.fromPos = this.placeAt(source, before + index);
    group.countBySource.set(source, before + cards.length);
    group.cards.push(...cards);
    return cards;
  }

  /** These cards of a receiver end side by side at a node. */
  aim(cards: readonly CardMoveData[], receiverId: number, target: Node) {
    const all = this.groups.get(receiverId)?.cards ?? [];
    for (const card of cards) card.toPos = this.placeAt(target, all.indexOf(card));
  }

  /** A card that nobody has aimed is shown by the view that received it. */
  fly(spellId: number) {
    for (const { cards } of this.groups.values()) {
      const centring = -Math.floor((SPACING * (cards.length - 1)) / 2);
      for (const card of cards)
        if (card.fromPos && card.toPos)
          this.playCardMove(card, shifted(card.fromPos, centring), shifted(card.toPos, centring), spellId);
    }
    this.groups.clear();
  }

  private placeAt(node: Node, index: number): Point {
    return shifted(BattleMgr.posConvert2CardMove(node, { x: 0, y: 0 }), SPACING * index);
  }

  private playCardMove({ cardId, isBuild }: CardMoveData, from: Point, to: Point, spellId: number) {
    const view = ViewUtil.createCard()?.component(CardComp);
    if (!view) return;
    const { node } = view;
    view.init(BattleMgr.getGamecardById(cardId), false, false, isBuild);
    node.setScale(SCALE);
    node.setPosition(from.x, from.y);
    this.layer.addChild(node);
    if (spellId) view.playMoveEffect(spellId);

    flyCard(node, from, to);
  }
}

/** Takes a card to a point of its parent, and destroys it there. */
export function flyCard(card: Node, from: Point, to: Point) {
  card.setPosition(from.x, from.y);
  ViewUtil.flyInBow(card, to, SECONDS)
    .call(() => card.destroy())
    .start();
}
