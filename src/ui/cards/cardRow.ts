import type { Node } from '#engine';
import { fullDeckSize } from '#src/data/deckRules.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuildCardComp } from './buildCardComp.ts';

/** The height at which so many cards have room where a full deck has: in the adventure a hero fights with two. */
export const fittingHeight = (height: number, count: number): number =>
  height * Math.min(1, fullDeckSize() / (count || 1));

/** Fills a node with a deck's cards, side by side to the right of its place. Those that it had go back to the pool. */
export function layCards(row: Node, cardIds: readonly number[], height: number): BuildCardComp[] {
  for (const node of [...row.children]) GameCore.returnBuildCardNode(node);
  return cardIds.flatMap((id) => layCard(row, id, height) ?? []);
}

/** Adds a card on the right of those that lie there. */
export function layCard(row: Node, id: number, height: number): BuildCardComp | undefined {
  const card = GameCore.getBuildCardNode()?.component(BuildCardComp);
  if (!card) return undefined;
  card.scale = height / card.node.height;
  card.node.setPosition(card.node.width * card.scale * (0.5 + row.children.length), 0);
  // Decks of the arena and of other players are shown too: what the player owns says nothing about them.
  card.showOwnstatu = false;
  card.cardId = id;
  card.enableTip = true;
  row.addChild(card.node);
  return card;
}
