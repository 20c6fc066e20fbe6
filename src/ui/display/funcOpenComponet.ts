import type { Label, Sprite } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '../baseComponent.ts';

const NARROW = 300;

/**
 * The lock over the picture of a mode that is not open, with the reason. It goes if a reconnect finds the mode open, so
 * the picture asks `modeIsOpen` when it is tapped.
 */
export class FuncOpenComponet extends BaseComponent {
  levelLimit!: Label;
  mask!: Sprite;

  private modeId = 0;

  /** Covers a picture of that size. */
  setData(modeId: number, width: number, height: number) {
    this.modeId = modeId;
    GameCore.onDataRestored(this.followData, this);
    this.node.active = true;
    this.levelLimit.node.width = width;
    this.levelLimit.text = lockReasonOf(modeId);
    this.mask.node.setSize(width, height);
    this.node.setSize(width, height);
    if (width < NARROW) {
      this.levelLimit.size = 20;
      this.levelLimit.lineHeight = 28;
    }
  }
  setPositon(x: number, y: number) {
    this.mask.node.setPosition(x, y);
  }

  private followData() {
    this.node.active = !ModeDataMgr.modeIsOpen(this.modeId);
    this.levelLimit.text = lockReasonOf(this.modeId);
  }
}

/** Why that mode is not open. */
export function lockReasonOf(modeId: number): string {
  const { LevelReq = 0, OpenTime, CloseTime = '' } = ModeDataMgr.getModeByid(modeId) ?? {};
  if (!ModeDataMgr.levelAllows(modeId)) return StringUtils.Format(words_ch.lockLevelReqMode, LevelReq);
  const isOver = GameCore.serverDate > DateUtils.stringFormatToDate(CloseTime);
  return isOver || !OpenTime ? words_ch.closeFunction : StringUtils.Format(words_ch.openFunction, OpenTime);
}
