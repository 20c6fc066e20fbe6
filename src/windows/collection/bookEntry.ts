/*
 * Shows one category's progress and its mark, and plays a looping animation while the mouse is
 * over its button. The mouse has no effect until `answerMouse` has been called, as that is what
 * adds the listeners.
 */
import { Component, type RichText, type Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';

const LIGHT = 'UI/illustratedbook/illustratedbook';

/** One category in the collection's entry view. */
export class BookEntry extends Component {
  progress!: RichText;
  warning!: Sprite;
  button!: CommonBtn;
  /** Moves while the mouse is over the entry. */
  spine!: RuntimeSpine;

  showProgress(owned: number, all: number) {
    this.progress.text = StringUtils.Format(words_ch.illustrate_progress_label, owned, all);
  }
  showWarning(type: WarningIconType) {
    this.warning.node.active = type !== WarningIconType.None;
    // Every type but `Warning` gets the new icon. For `None` this does not show, as the line above
    // has made the node inactive.
    this.warning.picture = type === WarningIconType.Warning ? GameCore.getWarningIcon() : GameCore.getNewIcon();
  }
  /** Once it has arrived in its place. */
  answerMouse() {
    const { spine } = this;
    spine.isNextFramePlay = false;
    this.button.node.on('mouseEnter', () => playLoop(spine, LIGHT), this);
    this.button.node.on('mouseLeave', () => spine.stop(), this);
  }
}
