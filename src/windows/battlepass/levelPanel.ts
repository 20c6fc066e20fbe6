import { Component, type Label, type Node, type RichText } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';

const DIGIT = { path: 'popup/match/{1}', width: 98, shown: 58 };

/** How far the player has come with the pass, and how long its season still lasts. */
export class LevelPanel extends Component {
  level!: NumLabel;
  expLabel!: Label;
  /** Is filled by `barFill`, which is its child. */
  bar!: Node;
  barFill!: Node;
  timeLabel!: RichText;
  buyLevelBtn!: Node;

  override onLoad() {
    this.level.setOriginData(DIGIT.path, DIGIT.width);
    this.level.init(DIGIT.shown, -30);
    // Whoever reaches the top meanwhile is told so when he presses it.
    this.buyLevelBtn.active = !UserDataMgr.bpData.isMaxLevel(UserDataMgr.bpData.currentLevel);
    GameCore.on(GameCore.SECOND_TICK, this.showTime, this);
    this.updateView();
    this.showTime();
  }

  updateView() {
    const { bpData } = UserDataMgr;
    const { exp, expTotal } = bpData.getExpNextLevel();
    this.level.num = bpData.currentLevel;
    this.expLabel.text = `${exp}/${expTotal}`;
    this.barFill.width = expTotal ? Math.floor((exp / expTotal) * this.bar.width) : 0;
  }

  private showTime() {
    const { currentSeason, currentTimeRemain } = UserDataMgr.bpData;
    // While the line is restored there is no season.
    if (!currentSeason) return;
    const left = DateUtils.timeRemainDesc(currentTimeRemain);
    this.timeLabel.text = StringUtils.Format(words_ch.bp_remainTime, left);
  }
}
