import { Component, device, log, type Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { ActionInfoType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { WinMgr } from '../window/winMgr.ts';
import { LabelInfo, TOAST_FRAMES } from './labelInfo.ts';
import { ToastPlace } from './toastPlace.ts';

/** A toast: its rich text, and how many frames of its current fade or move have passed. */
export type ActionInfo = { content: string; frame: number; type: ActionInfoType };

const MOST_LINES = 2;
/** Where the first line appears; each comes to rest one line higher than it appeared. */
const FIRST_Y = 138;
const STAY_MS = 3000;

class WindowWatch extends Component {
  toasts!: GameActionInfo;

  override update() {
    this.toasts.makeWay();
  }
}

/** The toasts of one scene. */
export class GameActionInfo {
  /** Oldest first. */
  private readonly lines: LabelInfo[] = [];
  private readonly pool: LabelInfo[] = [];
  private lastContent = '';
  private timer: unknown;
  /**
   * How far above the screen's lower edge they stand, if a window has sent them there. There they stay, also when it
   * closes.
   */
  private foot: number | undefined;

  constructor(readonly node: Node) {
    node.addComponent(WindowWatch).toasts = this;
  }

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
    if (!this.lines.length) this.foot = this.nextFoot;
    this.lines.push(line);
    line.node.setPosition(place?.x ?? 0, this.restingY(line, this.lines.length));
    line.fadeIn({ content, frame, type });
    this.node.addChild(line.node);
    if (this.lines.length > MOST_LINES) this.removeOldest();
    this.settle();
  }

  /** For a window or a broadcast that has come under them: at once, as gliding there they would cross it. */
  makeWay() {
    const { nextFoot, foot = -1 } = this;
    if (!this.lines.length || nextFoot === undefined || nextFoot <= foot) return;
    this.foot = nextFoot;
    for (const [i, line] of this.lines.entries()) line.jumpTo(this.restingY(line, i));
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

  private get nextFoot(): number | undefined {
    if (!WinMgr.isMiddleTaken || this.node.component(ToastPlace)) return undefined;
    // Broadcasts run along a window's lower edge.
    return this.node.parent?.child('marqueeinfo')?.children.reduce((sum, { height }) => sum + height, 0) ?? 0;
  }

  private restingY({ node: { height } }: LabelInfo, index: number): number {
    const place = this.node.component(ToastPlace);
    const top = (this.node.height - height) / 2;
    // A line too many pushes the oldest out, and needs no room below the others.
    if (place) return top - place.top - Math.min(index, MOST_LINES) * height;
    if (this.foot === undefined) return FIRST_Y + (1 - index) * height;
    // Higher up they would hide a dialog's title or the first cards of a list. The latest is the lowest.
    return this.foot - top + (this.lines.length - 1 - index) * height;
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
