import type { Label, Sprite } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '../baseComponent.ts';

const NARROW = 300;

/** The lock over the picture of a mode that is not open, with the reason. */
export class FuncOpenComponet extends BaseComponent {
  levelLimit!: Label;
  mask!: Sprite;

  /** Covers a picture of that size. */
  setData(modeId: number, width: number, height: number) {
    this.levelLimit.node.width = width;
    this.levelLimit.text = reasonOf(modeId);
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
}

function reasonOf(modeId: number): string {
  const { LevelReq = 0, OpenTime, CloseTime = '' } = ModeDataMgr.getModeByid(modeId) ?? {};
  if ((GameCore.myUserData?.level ?? 0) < LevelReq) return StringUtils.Format(words_ch.lockLevelReqMode, LevelReq);
  const isOver = GameCore.serverDate > DateUtils.stringFormatToDate(CloseTime);
  return isOver || !OpenTime ? words_ch.closeFunction : StringUtils.Format(words_ch.openFunction, OpenTime);
}
