import type { Node, Point } from '#engine';
import type { logicmsg } from '#proto';
import { BattleMgr } from '../../model/battleMgr.ts';

/** The cards of a move; without one, those that the server has found in the zone. */
export const movedIds = (move: logicmsg.MoveCard | undefined, found: readonly number[] = []): readonly number[] =>
  move?.cards.map(({ id }) => id) ?? found;

/** Where that card of the move that is being announced comes from. */
export function startOf(index: number, area: Node): Point {
  const from = BattleMgr.cardsMoveFromPos?.[index]?.fromPos;
  return from ? BattleMgr.posConvert2TargetNode(area, from) : { x: 0, y: 0 };
}

/** Lets the cards of the move that is being announced start or end at a node. */
export function flyBy(node: Node, end: 'fromPos' | 'toPos', { x, y } = { x: 0, y: 0 }) {
  // Each gets a point of its own: the scene shifts them afterwards.
  for (const card of BattleMgr.cardsMoveFromPos ?? []) card[end] = BattleMgr.posConvert2CardMove(node, { x, y });
}
