import { Node, Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** Lays a picture of "base/card/" on a card. */
export function addMark(card: Node, name: string, y = 0): Node {
  const mark = new Node(name);
  const sprite = mark.addComponent(Sprite);
  sprite.sizeMode = 'own';
  sprite.picture = GameCore.res.getCardRes(name);
  mark.y = y;
  card.addChild(mark);
  return mark;
}
