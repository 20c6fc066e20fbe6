import { Component, type Label, type Node } from '#engine';
import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { showPlayer } from '#src/ui/player/playerLooks.ts';
import { emblemOf, standingOf, TOP_RANK } from '#src/ui/player/standing.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import type { LadderStars } from './ladderStars.ts';

/** The middle of the ladder window for a ladder mode: the player's emblem, rank and stars. */
export class RankBlock extends Component {
  labelScoreName!: Label;
  ladderScoreIcon!: RuntimeSpine;
  ladderStars!: LadderStars;
  topStar!: Node;
  topCount!: Label;
  userName!: Label;
  userHeadComp!: UserHeadComp;

  private _currentRank = 0;

  showUser() {
    showPlayer(GameCore.myUserData?.baseInfo, this.userName, this.userHeadComp);
  }

  /** The emblem comes in, and the stars stand at once. */
  updateLadderView(record: gamedef.LadderData | undefined) {
    const { rank, mainRank, name, slots, lit, counter } = standingOf(record);
    const isTop = rank >= TOP_RANK;
    this._currentRank = rank;
    this.labelScoreName.text = name;
    playThenLoop(this.ladderScoreIcon, emblemOf(mainRank), 'enter');
    this.topStar.active = isTop;
    this.topCount.text = counter;
    this.ladderStars.node.active = !isTop;
    this.ladderStars.maxCount = isTop ? 0 : slots;
    this.ladderStars.count = lit;
    if (record) GameCore.oldLadder = undefined;
  }

  /** Moves on from what is shown. The stars of a higher rank begin empty, those of a lower one full. */
  changeTo(record: gamedef.LadderData | undefined) {
    const { rank, slots, lit, counter } = standingOf(record);
    if (rank !== this._currentRank) {
      const hasRisen = rank > this._currentRank;
      this.updateLadderView(record);
      this.ladderStars.count = hasRisen ? 0 : slots;
    }
    this.topCount.text = counter;
    this.ladderStars.updateCurrentCount(lit);
  }
}
