import { device, log, type Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { ActionInfoType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { LabelInfo, TOAST_FRAMES } from './labelInfo.ts';
import { ToastPlace } from './toastPlace.ts';

/** A toast: its rich text, and how many frames of its current fade or move have passed. */
export type ActionInfo = { content: string; frame: number; type: ActionInfoType };

const MOST_LINES = 2;
/** Where the first line appears; each comes to rest one line higher than it appeared. */
const FIRST_Y = 138;
const STAY_MS = 3000;

/** The toasts of one scene. */
export class GameActionInfo {
  /** Oldest first. */
  private readonly lines: LabelInfo[] = [];
  private readonly pool: LabelInfo[] = [];
  private lastContent = '';
  private timer: unknown;

  constructor(readonly node: Node) {}

  /** Shows again what the scene before had no time to show. */
  init() {
    for (const { content, type } of GameCore.lastGameActionInfo.splice(0)) this.addInfo(content, type);
  }

  /** Shows a line, unless it is the same as the one before. */
  addInfo(text: string | number, type = ActionInfoType.CLIENT, frame = 0) {
    const content = String(text);
    if (!this.node.isValid) return log.error('没有存在parent');
    if (content === this.lastContent) return;
    this.lastContent = content;

    const line = this.pool.pop() ?? ViewUtil.createPrefabNode('prefabs/game/labelInfo')?.component(LabelInfo);
    if (!line) return;
    const place = this.node.component(ToastPlace);
    line.show(content, place?.widest);
    line.node.setPosition(place?.x ?? 0, this.restingY(line, this.lines.length + 1));
    line.fadeIn({ content, frame, type });
    this.node.addChild(line.node);
    this.lines.push(line);
    if (this.lines.length > MOST_LINES) this.removeOldest();
    this.settle();
  }

  clearAllBubble() {
    while (this.lines.length) this.removeOldest();
    device.clearTimer(this.timer);
  }

  /** The scene ends: lines that are still fading or moving are handed on to the next one. */
  clear() {
    GameCore.lastGameActionInfo = this.lines.flatMap(({ entry }) => (entry && entry.frame < TOAST_FRAMES ? entry : []));
    this.clearAllBubble();
    for (const { node } of this.pool.splice(0)) node.destroy();
  }

  private settle() {
    device.clearTimer(this.timer);
    for (const [i, line] of this.lines.entries()) line.initMove(this.restingY(line, i));
    if (this.lines.length) this.timer = device.setTimer(() => this.fadeOldest(), STAY_MS);
    else this.lastContent = '';
  }

  private restingY({ node: { height } }: LabelInfo, index: number): number {
    const place = this.node.component(ToastPlace);
    const first = place ? (this.node.height - height) / 2 - place.top : FIRST_Y + height;
    return first - index * height;
  }

  private fadeOldest() {
    this.lines[0].fadeOut(() => {
      this.removeOldest();
      this.settle();
    });
  }

  private removeOldest() {
    const line = this.lines.shift()!;
    line.clear();
    line.node.detach();
    this.pool.push(line);
  }
}
