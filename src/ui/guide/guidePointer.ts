import { Component, type Node, type RichText, type Size } from '#engine';
import type { GuideConf as GuideStep } from '#src/data/config/sheets/guide.ts';
import { DirectorType, GuideAnimateType } from '#src/shell/gameEnum.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';

const PROMPT_Y = -136;
const ARROW_GAP = 20;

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
  operateText!: RichText;

  showPrompt({ operatePrompt = '', promptPosY = 0 }: GuideStep) {
    this.operateText.text = operatePrompt;
    this.operateText.node.setPosition(0, PROMPT_Y + promptPosY);
  }

  /** At a target of that size, which is drawn at that scale. */
  point({ animateScale = 100, clickAnimateType, arrowDirection = 0 }: GuideStep, target: Size, scale = 1) {
    const effect = clickAnimateType === GuideAnimateType.CARD ? 'battle/card_prompt/card_prompt' : 'UI/ydts/ydts';
    this.focus.node.setScale((animateScale / 100) * scale);
    this.focus.loadAndPlay(effect, 'animation', true);

    const { arrow } = this;
    const side = ARROWS[arrowDirection];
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
  }
}
