/*
 * Draws one reward row as a cup with its name, its condition and a button that shows whether the
 * reward can be taken now. setData stores the mode and the row and draws; updateView can then be
 * called again whenever the arena data changes, as the claim state is worked out anew each time.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { ArenaRewardConf } from '#src/data/config/sheets/mode.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** One of the arena's cups. That of a finished run stands out until its reward is taken. */
export class ArenaRewardItemComp extends Component {
  cup!: RuntimeImg;
  cupName!: Label;
  condition!: Label;
  button!: Sprite;
  buttonLabel!: Label;

  private modeId = 0;
  private row: ArenaRewardConf | undefined;

  get winCount(): number {
    return this.row?.TotalWin ?? 0;
  }

  setData(modeId: number, row: ArenaRewardConf) {
    this.modeId = modeId;
    this.row = row;
    this.updateView();
  }

  updateView() {
    // A call before setData has nothing to draw.
    if (!this.row) return;
    const { Name, TotalWin } = this.row;
    this.cup.load(`arena_cup/${TotalWin}`);
    this.cupName.text = Name;
    this.condition.text = StringUtils.Format(words_ch.arena_reward_conditon, TotalWin);
    const { isClaimable } = this;
    this.buttonLabel.text = isClaimable ? words_ch.ArenaRewardItemComp : words_ch.ArenaRewardItemComp1;
    this.buttonLabel.color = isClaimable ? GameStyles.color_yellow : GameStyles.color_white;
    this.button.picture = assets.get(`popup/arena/bg_jiangli_0${isClaimable ? 2 : 1}`, 'picture');
  }

  private get isClaimable(): boolean {
    const { arenaData } = UserDataMgr;
    const type = ModeDataMgr.getModeByid(this.modeId)?.ArenaType ?? 0;
    // Both must hold: the arena has a reward to give, and the run's wins are exactly those of this
    // row. After a run with 3 wins, the cup for 3 is marked and the one for 2 is not.
    return arenaData.canReward(type) && arenaData.getArenaDataByType(type)?.base_data?.win_count === this.winCount;
  }
}
