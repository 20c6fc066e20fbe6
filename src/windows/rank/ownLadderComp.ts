import { assets } from '#engine';
import type { cmsg } from '#proto';
import { LadderPlayerComp } from './ladderPlayerComp.ts';

const EMBLEM_SCALE = 0.4;

/** The signed-in player on the chosen ladder, over the list. */
export class OwnLadderComp extends LadderPlayerComp {
  /** Unknown until the server tells it. */
  private rank: number | undefined;

  showPlayer() {
    this.showSelf(this.rank);
    this.rankLabel.node.active = this.rank === 0;
  }

  setRank({ rank, score }: cmsg.CRespUserRank) {
    this.rank = rank;
    this.showPlayer();
    this.showStanding(score);
    this.ladderRankImg.node.setScale(score ? EMBLEM_SCALE : 1);
    if (!score) this.ladderRankImg.spriteFrame = assets.get('base/userinfo/bg_zanwupaiwei', 'picture');
  }
}
