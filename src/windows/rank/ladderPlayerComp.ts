/*
 * Turns a ladder score into what is shown of a rank: the score is looked up once, MainRank then
 * picks the emblem and Rank the name picture, and the stars appear only from the highest MainRank
 * on.
 */
import { assets, type Label, type Sprite } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { rankOfScore, starsOfScore } from '#src/ui/player/rankPlace.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { RankedPlayerComp } from './rankedPlayerComp.ts';

/** A ranked player with his rank on the ladder: its emblem and name, and at the top the stars. */
export abstract class LadderPlayerComp extends RankedPlayerComp {
  ladderRankImg!: RuntimeImg;
  rankNameSp!: Sprite;
  rankStarLabel!: Label;
  rankStarIcon!: Sprite;

  protected showStanding(score: number) {
    const rank = rankOfScore(score);
    const isTop = !!rank && rank.MainRank >= ModeDataMgr.maxMainRank;
    // Without a rank the emblem stays as it was; OwnLadderComp puts another picture there after
    // this call when the score is 0.
    if (rank) this.ladderRankImg.load(ViewUtil.getLadderRankIconPath(rank.MainRank));
    this.rankNameSp.picture = rank && assets.get(`popup/ladder/rank_${rank.Rank}`, 'picture');
    this.rankStarLabel.text = isTop ? `x${starsOfScore(score)}` : '';
    this.rankStarIcon.node.active = isTop;
  }
}
