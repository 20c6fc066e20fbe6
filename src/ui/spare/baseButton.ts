// Nothing in the game uses this.
import { Button, type InputEvent } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

/** A button that sounds, also while it can't be used. */
export class BaseButton extends Button {
  protected override onTouchEnd(event: InputEvent) {
    super.onTouchEnd(event);
    AudioMgr.inst.playClick();
  }
}
