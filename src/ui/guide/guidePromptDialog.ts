import { type Box, Component, clamp, type Label, type Node, type Point, type RichText, type Size } from '#engine';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { GuidePromptComp } from './guidePromptComp.ts';

const { left, right, top, bottom } = DirectorType;

/** Between bubble and target: room for the arrow. */
const GAP = { beside: 60, above: 80 };
const SCREEN_MARGIN = 8;

type Wish = Pick<GuidePromptComp, 'posx' | 'posy' | 'offsetx' | 'offsety' | 'arrowDirection'>;
/** The bubble's upper left corner, and the side of its arrow. */
type Place = Point & { side: Wish['arrowDirection'] };

function placeOf(target: Box, { width, height }: Size, wish: Wish, screen: Size): Place {
  const { posx, posy, offsetx, offsety, arrowDirection: side } = wish;
  if (posx && posy) return { x: posx, y: posy, side };
  if (side === left || side === right) {
    const y = target.y + (height + target.height) / 2 + offsety;
    const x = target.x - width - target.width / 2 - GAP.beside + offsetx;
    const flippedX = target.x + target.width + GAP.beside + offsetx;
    // Where neither side has the room it takes the one that lacks less, or it would be pushed onto its target.
    const [lackLeft, lackRight] = [-screen.width / 2 - x, flippedX + width - screen.width / 2];
    if (side === right && lackLeft <= Math.max(0, lackRight)) return { x, y, side };
    return { x: flippedX, y, side: left };
  }
  const y = side === bottom ? target.y + target.height + GAP.above + height : target.y - GAP.above;
  return { x: target.x + (target.width - width) / 2 + offsetx, y: y + offsety, side };
}

function arrowOf(side: Place['side'], { width, height }: Size): (Point & { angle: number }) | undefined {
  const y = -Math.floor(height / 2);
  if (side === left) return { x: -30, y, angle: 90 };
  if (side === right) return { x: width + 30, y, angle: -90 };
  if (side === top) return { x: width / 2, y: 39, angle: 0 };
  return side === bottom ? { x: width / 2, y: -height - 39, angle: 180 } : undefined;
}

/** The bubble of a hint. It hangs from its upper left corner. */
export class GuidePromptDialog extends Component {
  body!: RichText;
  btnLabel!: Label;
  /** Points up unless it is turned. */
  arrow!: Node;

  /** Stands beside the target, and wholly on a screen of that size. */
  setData(target: Box, text: string, wish: Wish & { isFinished: boolean }, screen: Size) {
    const { node, body, btnLabel } = this;
    body.text = text;
    btnLabel.text = wish.isFinished ? words_ch.guidePrompt_finished : words_ch.guidePrompt_nextStep;
    btnLabel.node.setPosition(node.width / 2, -body.node.height - 48);
    node.height = body.node.height + 80;

    const { x, y, side } = placeOf(target, node, wish, screen);
    const [reachX, reachY] = [screen.width / 2 - SCREEN_MARGIN, screen.height / 2 - SCREEN_MARGIN];
    node.setPosition(clamp(x, -reachX, reachX - node.width), clamp(y, node.height - reachY, reachY));
    const arrow = arrowOf(side, node);
    this.arrow.active = !!arrow;
    Object.assign(this.arrow, arrow);
  }
}
