import { Component, type Label } from '#engine';
import type { cmsg } from '#proto';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';

/** Who has won how many games of a series. A drawn game counts for the right side. */
export class BattleDetailTitleComp extends Component {
  headNode!: UserHeadComp;
  headEnemyNode!: UserHeadComp;
  nickName!: Label;
  nickEnemyName!: Label;
  winCount!: Label;
  winEnemyCount!: Label;

  /** The owner of the record stands on the left. */
  setData({ user_detail, bon1v1_record }: cmsg.CRespGameRecordDetailInfo_GameRecordDetail, ownerId: number) {
    for (const { user_id, nickname, avatar_data } of user_detail) {
      const isOwner = user_id === ownerId;
      const head = isOwner ? this.headNode : this.headEnemyNode;
      head.headId = avatar_data?.head_item_id;
      head.borderId = avatar_data?.head_border_item_id;
      (isOwner ? this.nickName : this.nickEnemyName).text = nickname;
    }
    const wins = bon1v1_record.filter((game) => game.win_user_id === ownerId).length;
    this.winCount.text = String(wins);
    this.winEnemyCount.text = String(bon1v1_record.length - wins);
  }
}
