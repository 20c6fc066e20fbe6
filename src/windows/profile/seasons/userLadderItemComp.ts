/*
 * Draws one ladder season as a card. Assigning `ladderInfo` does all the work: it looks up the
 * rank and the season in the configuration and writes every label anew, so a card can be given
 * another season at any time.
 */
import { Component, type Label } from '#engine';
import type { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const dayOf = (date: string) => DateUtils.timeStrFormat(date, 'yyyy/MM/dd');

/** A season on the ladder as a card. */
export class UserLadderItemComp extends Component {
  scoreLabel!: Label;
  rankLabel!: Label;
  countLabel!: Label;
  winrateLabel!: Label;
  seasonLabel!: Label;
  durationLabel!: Label;
  rankImg!: RuntimeSpine;

  private _ladderInfo: gamedef.LadderData | undefined;

  get ladderInfo(): gamedef.LadderData | undefined {
    return this._ladderInfo;
  }
  set ladderInfo(ladder: gamedef.LadderData) {
    this._ladderInfo = ladder;
    const rank = ModeDataMgr.getLadderScoreByRank(ladder.rank);
    const season = ModeDataMgr.getLadderSeasonById(ladder.ladder_type, ladder.season_id);
    this.rankLabel.text = rank?.Name;
    this.countLabel.text = words_ch.userinfo_game_count + ladder.total_count;
    this.winrateLabel.text = words_ch.winrate + ViewUtil.getRateStr(ladder.win_count, ladder.total_count);
    // A best score of 0 leaves the label empty instead of showing a zero.
    this.scoreLabel.text = ladder.max_score ? words_ch.UserLadderItemComp + ladder.max_score : '';
    this.seasonLabel.text = season?.Name;
    // Without a configured season the text stays undefined, and no dates are looked for.
    this.durationLabel.text = season && `${dayOf(season.StartTime)}-${dayOf(season.EndTime)}`;
    // An unknown rank hides the picture and loads nothing. Ranks with the same `MainRank` share
    // one animation.
    this.rankImg.node.active = !!rank;
    if (rank) playLoop(this.rankImg, `UI/ladder/duanwei/duanwei${rank.MainRank}`, 'loop');
  }
}
