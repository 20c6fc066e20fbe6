/*
 * Lets the player pick an amount from 1 up to the score handed to show(), sends it as a vote for
 * one design and closes. The answer isn't awaited here: the detail window that opened this one
 * listens for it.
 */
import type { RichText } from '#engine';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const STEP = 10;

/** Asks how much of his score the player gives to a design. */
export class VoteScoreWin extends BaseWindow {
  countSelector!: CountSelect;
  promptText!: RichText;

  override isBlur = true;
  override updateCurrency = false;

  private designId = 0;

  override show(_heroId: number, score: number, designId: number) {
    this.designId = designId;
    this.countSelector.numStep = STEP;
    this.countSelector.min = 1;
    // clickVote() opens this window only with a score above 0, so the maximum isn't below the
    // minimum.
    this.countSelector.max = score;
    this.promptText.text = StringUtils.Format(words_ch.score_prompt, score);
  }

  /** A second tap reaches nothing: the window is closing. */
  clickComfirm(withSound?: unknown) {
    const { activity_id = 0 } = WorkShopDataMgr.instance.baseInfo ?? {};
    WebSocketMgr.instance.ReqHeroVote(this.designId, this.countSelector.num, activity_id);
    this.onClose(withSound);
  }
}
