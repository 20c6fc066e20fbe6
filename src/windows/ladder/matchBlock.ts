import { Component, type Label, type Node, type RichText } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { StartState } from './startRules.ts';
import { Team2v2MatchViewComp } from './team2v2MatchViewComp.ts';

/** The start button makes so much room for the team's button. */
const TEAM_LIFT = 50;
const TEAM_PANEL_Y = 48;

const clockOf = (seconds: number) => DateUtils.countdownFormatToMinutes(seconds, false);

/** The foot of the ladder window: its buttons with their notes, the search, and the team's panel. It only shows. */
export class MatchBlock extends Component {
  /** Holds the start button and the note of the missing deck. */
  startPlace!: Node;
  startMatchBtn!: CommonBtn;
  gotoTeamBtn!: CommonBtn;
  noCommonDeck!: Node;
  conditionNode!: Node;
  conditionText!: RichText;
  punishTip!: Node;
  punishCountdown!: Label;
  /** Closes the whole window to input, but for the cancel button on it. */
  matchMask!: Node;
  cancelMatchBtn!: CommonBtn;
  matchTimeingLabel!: Label;
  guard!: SecondTapGuard;

  private _team22MatchViewComp: Team2v2MatchViewComp | undefined;

  showRules({ label, canStart, canTeamUp, lacks, condition, penalty }: StartState) {
    const { startMatchBtn } = this;
    this.rename(startMatchBtn, label);
    startMatchBtn.labelActive = !penalty;
    startMatchBtn.interactable = canStart;
    this.gotoTeamBtn.interactable = canTeamUp;
    this.noCommonDeck.active = lacks === 'commonDeck';
    this.conditionNode.active = !!condition;
    this.conditionText.text = condition;
    this.punishTip.active = !!penalty;
    this.punishCountdown.text = clockOf(penalty);
  }

  /** For how long the search has run; none ends it. */
  showSearch(seconds: number | undefined) {
    const isOn = seconds !== undefined;
    this.startPlace.active = !isOn;
    this.matchMask.active = isOn;
    this.cancelMatchBtn.node.active = UserDataMgr.instance.guideData.isFinishAll;
    this.matchTimeingLabel.text = clockOf(seconds ?? 0);
  }

  updateTeamView(modeId: number) {
    const isForTwo = ModeDataMgr.is2v2(modeId);
    const isInTeam = UserDataMgr.teamData.isInTeam(modeId);
    this.startPlace.y = isForTwo ? TEAM_LIFT : 0;
    this.gotoTeamBtn.node.active = isForTwo;
    this.rename(this.gotoTeamBtn, isInTeam ? words_ch.ladder_leaveTeam : words_ch.ladder_gotoTeam);
    if (isInTeam) this._team22MatchViewComp ??= this.createTeamPanel();
    const panel = this._team22MatchViewComp;
    if (panel) panel.node.active = isInTeam;
    if (isInTeam) panel?.updateView();
  }

  /** A double tap must not form a team and leave it, or say that a guest is ready and then that he isn't. */
  private rename(button: CommonBtn, word: string) {
    if (button.label?.text !== word) this.guard.close();
    button.labelstring = word;
  }

  private createTeamPanel(): Team2v2MatchViewComp | undefined {
    const node = ViewUtil.createPrefabNode('prefabs/win/ladder/team2V2MatchView');
    if (!node) return undefined;
    node.setPosition(0, TEAM_PANEL_Y);
    this.node.insertChild(node, 0);
    return node.component(Team2v2MatchViewComp);
  }
}
