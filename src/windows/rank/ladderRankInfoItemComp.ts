/*
 * Shows a player's standing on one ladder in two steps: ladderType writes the caption, and data,
 * set later, fills in emblem, rank name and place. RankItemComp makes one for each of its ladders.
 * It finds the item for an answer by ladderType, and reads isFilled to tell whether it still has
 * to ask.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import type { cmsg, gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { findWord } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { rankOfScore, showPlace } from '#src/ui/player/rankPlace.ts';

/** How a ranked player stands on one of the ladders. */
export class LadderRankInfoItemComp extends Component {
  typeLabel!: Label;
  rankIcon!: Sprite;
  rankNameSp!: Sprite;
  rankLabel!: Label;
  topRankSp!: Sprite;
  rankNumNode!: NumLabel;

  isFilled = false;
  private _ladderType = 0;

  get ladderType(): gameconf.LadderType {
    return this._ladderType;
  }
  set ladderType(type: gameconf.LadderType) {
    this._ladderType = type;
    this.typeLabel.text = findWord(`ladderType_${type}`);
  }

  set data({ rank, score }: cmsg.CRespUserRank) {
    // Set for a score of 0 as well, so a player without a rank isn't asked about again at the next
    // unfolding.
    this.isFilled = true;
    const standing = rankOfScore(score);
    this.rankIcon.picture = standing
      ? GameCore.getRankIcon(standing.MainRank)
      : assets.get('base/userinfo/bg_zanwuduanwei', 'picture');
    this.rankNameSp.picture = standing && assets.get(`popup/ladder/rank_${standing.Rank}`, 'picture');
    showPlace(this, rank);
  }
}
