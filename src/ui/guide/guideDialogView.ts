import { Component, type Label, type Node, type Size } from '#engine';
import { GuideDialogType } from '#src/shell/gameEnum.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { GuidePointer } from './guidePointer.ts';

const DEFAULT_AVATAR = 100001;
const LEAST_HEIGHT = 100;
const PADDING = 30;
/** How far the bubble's picture reaches beyond its node. */
const FRAME = { x: 44, y: 16 };

/** What somebody says in the tutorial, typed a character a frame. Its origin belongs on the speaker's edge of the screen. */
export class GuideDialogView extends Component {
  bubble!: Node;
  dialogLabel!: Label;
  avatarImg!: RuntimeImg;

  private typed = 0;

  /** The player's hero speaks from the left, the enemy from the right. */
  show(text: string, side = GuideDialogType.enemy, avatarId = DEFAULT_AVATAR) {
    const isEnemy = side === GuideDialogType.enemy;
    this.bubble.anchorX = isEnemy ? 1 : 0;
    this.dialogLabel.node.setPosition(isEnemy ? -532 : 180, -24);
    this.avatarImg.node.setPosition(isEnemy ? -64 : 64, 8);
    this.clear();
    this.avatarImg.load(`guide/avatar/${avatarId}`);
    this.dialogLabel.text = text;
    this.bubble.height = Math.max(LEAST_HEIGHT, Math.trunc(this.dialogLabel.node.height + PADDING));
    this.type(0);
  }

  /** Hangs it from the edge at that height; higher or lower if it would cover what it speaks of. */
  place(x: number, y: number, target: (GuidePointer['extent'] & { x: number }) | undefined, screen: Size) {
    const { width, height } = this.bubble;
    const depth = height + 2 * FRAME.y;
    const isBeside = !!target && Math.abs(target.x - x) > width + FRAME.x + target.side;
    const isClear = !target || isBeside || target.bottom > y || target.top < y - depth;
    const above = (target?.top ?? 0) + depth;
    const free = above <= screen.height / 2 ? above : (target?.bottom ?? 0);
    this.node.setPosition(x, isClear ? y : free);
  }

  clear() {
    this.avatarImg.unLoad();
    this.dialogLabel.text = '';
  }

  override update() {
    if (this.typed < this.dialogLabel.text.length) this.type(this.typed + 1);
  }

  private type(count: number) {
    this.typed = count;
    this.dialogLabel.visible = count;
  }
}
