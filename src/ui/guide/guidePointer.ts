import { Component, clamp, type Node, type Point, type RichText, type Size } from '#engine';
import type { GuideConf as GuideStep } from '#src/data/config/sheets/guide.ts';
import { DirectorType, GuideAnimateType } from '#src/shell/gameEnum.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playLoop } from '../runtime/spines.ts';

const PROMPT_Y = -136;
const ARROW_GAP = 20;
/** Round the words of the prompt. */
const PLATE = { x: 44, y: 16 };
const SCREEN_MARGIN = 8;
/** Between it and the target, or the arrow, which bobs. */
const PROMPT_GAP = 12;

/** By the way that the arrow points: on which side of the target it stands, and how it is turned. */
const ARROWS: Partial<Record<number, { x: number; y: number; angle: number }>> = {
  [DirectorType.bottom]: { x: 0, y: 1, angle: 0 },
  [DirectorType.top]: { x: 0, y: -1, angle: 180 },
  [DirectorType.left]: { x: 1, y: 0, angle: -90 },
  [DirectorType.right]: { x: -1, y: 0, angle: 90 },
};

/** What draws the eye to the target of a step, which lies at this node's origin. */
export class GuidePointer extends Component {
  focus!: RuntimeSpine;
  arrow!: Node;
  /** Behind the prompt. */
  plate!: Node;
  operateText!: RichText;

  /** The upper and lower end of target and arrow, and the target's half width, from this node's origin. */
  extent = { top: 0, bottom: 0, side: 0 };
  private promptY = 0;

  showPrompt({ operatePrompt = '', promptPosY = 0 }: GuideStep) {
    const { plate, operateText } = this;
    operateText.text = operatePrompt;
    plate.active = !!operatePrompt;
    plate.setSize(operateText.node.width + PLATE.x, operateText.node.height + PLATE.y);
    this.promptY = PROMPT_Y + promptPosY;
  }

  /** The prompt keeps to the screen: at its side it moves inwards, and without room below the target it stands above. */
  moveTo({ x, y }: Point, screen: Size) {
    const { plate, extent, promptY } = this;
    this.node.setPosition(x, y);
    const reach = Math.max(0, (screen.width - plate.width) / 2 - SCREEN_MARGIN);
    const isBelowScreen = y + promptY - plate.height / 2 < -screen.height / 2;
    plate.setPosition(
      clamp(x, -reach, reach) - x,
      isBelowScreen ? extent.top + plate.height / 2 + PROMPT_GAP : promptY,
    );
  }

  /** At a target of that size, which is drawn at that scale. */
  point({ animateScale = 100, clickAnimateType, arrowDirection = 0 }: GuideStep, target: Size, scale = 1) {
    const effect = clickAnimateType === GuideAnimateType.CARD ? 'battle/card_prompt/card_prompt' : 'UI/ydts/ydts';
    this.focus.node.setScale((animateScale / 100) * scale);
    playLoop(this.focus, effect);

    const { arrow } = this;
    const side = ARROWS[arrowDirection];
    const half = target.height / 2;
    const isAbove = arrowDirection === DirectorType.bottom;
    this.extent = { top: isAbove ? half + ARROW_GAP + arrow.height : half, bottom: -half, side: target.width / 2 };
    arrow.active = !!side;
    if (!side) return;
    arrow.angle = side.angle;
    arrow.x = side.x * ((target.width + arrow.width) / 2 + ARROW_GAP);
    arrow.y = side.y * ((target.height + arrow.height) / 2 + ARROW_GAP);
  }

  clear() {
    this.node.setPosition(0, 0);
    this.focus.stop();
    this.arrow.active = false;
    this.operateText.text = '';
    this.plate.active = false;
  }
}
