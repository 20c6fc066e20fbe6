import { HandlerData } from '#src/shell/handlerData.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playToEnd } from '#src/ui/runtime/spines.ts';

/** The moving picture of a way to play. Its parent is the button. */
export class ModeSpine extends RuntimeSpine {
  override autoPlay = false;
  override isNextFramePlay = false;
  /** The clips in which it comes, and waits. */
  arrival = 'animation';
  idle = 'idle';
  /** The lock goes on moving. */
  lockLoops = false;

  private isLocked = false;
  private isHovered = false;
  /** A window waits for the end of the clip, which any other clip would drop. */
  private isClicked = false;

  override onLoad() {
    this.node.parent?.on('mouseEnter', () => this.hover(true), this);
    this.node.parent?.on('mouseLeave', () => this.hover(false), this);
  }

  /** Comes into sight, open or under its lock. */
  playButtonEff(isLocked: boolean) {
    if (this.isClicked) return;
    this.isLocked = isLocked;
    if (!isLocked) return playToEnd(this, '', this.arrival, () => this.rest());
    this.stop();
    const play = this.lockLoops ? playLoop : playToEnd;
    play(this, '', 'lock');
  }

  playClick(ended: () => void) {
    if (this.isLocked) return;
    this.isClicked = true;
    const end = () => {
      this.isClicked = false;
      this.rest();
      ended();
    };
    this.playAnimtion(false, 'click', new HandlerData(end));
  }

  override stop() {
    this.isClicked = false;
    super.stop();
  }

  private hover(isHovered: boolean) {
    this.isHovered = isHovered;
    if (!this.isLocked && !this.isClicked) this.rest();
  }
  private rest() {
    this.playAnimtion(true, this.isHovered ? 'hover' : this.idle);
  }
}
