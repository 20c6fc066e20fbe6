import { Node, Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { addSpine } from '../../effects/spines.ts';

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

/** Plays an effect on a card and takes it away again. It ends silently with the card. */
export function playOnce(card: Node, path: string, clip: string, done?: () => void) {
  const spine = addSpine(card);
  const end = () => {
    spine.node.destroy();
    done?.();
  };
  spine.loadAndPlay(path, clip, false, new HandlerData(end, spine));
}
