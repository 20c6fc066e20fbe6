/*
 * Shows a row for an applicant or a recruit and sends the answer that the player taps. Both kinds
 * share `data` and the drawing; `isRecruit` decides which buttons are shown and whether an
 * invitation or a reply to the application is sent.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

export type Applicant = cmsg.CRespGuildJoinApplyList_GuildApplyInfo;
export type Recruit = cmsg.CRespGuildRecommendRecruit_UserInfo;

/** A player who wants to join the guild, or one who could be invited. */
export class GuildPlayerItemComp extends Component {
  level!: Label;
  nickname!: Label;
  rankRuntime!: RuntimeImg;
  rankNameSp!: Sprite;
  btnReject!: CommonBtn;
  btnApply!: CommonBtn;

  private player!: Applicant | Recruit;
  /**
   * One request serves both kinds of answer, so after an acceptance a rejection isn't sent while
   * the first still waits.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDINVITE, ProtoBufId.CMSG_CRESPGUILDJOINAPPLYREPLY);

  get data(): Applicant | Recruit {
    return this.player;
  }
  set data(player: Applicant | Recruit) {
    this.player = player;
    this.refreshUI();
  }

  refreshUI() {
    const { level, nickname, rank } = this.player;
    this.level.text = String(level);
    this.nickname.text = nickname;
    // A rank without a standing takes the icon and the picture away, because the row may have
    // shown another rank before.
    const standing = ModeDataMgr.getLadderScoreByRank(rank);
    if (standing) this.rankRuntime.load(ViewUtil.getLadderRankIconPath(standing.MainRank));
    else this.rankRuntime.unLoad();
    this.rankNameSp.picture = standing && assets.get(`popup/ladder/rank_${rank}`, 'picture');
    this.btnReject.node.active = !this.isRecruit;
    this.btnApply.labelstring = this.isRecruit ? words_ch.btl_invite : words_ch.btl_joinApply;
  }

  onClickButton() {
    if (this.isRecruit) this.request.send(() => WebSocketMgr.instance.ReqGuildInvite(this.player.user_id));
    else this.reply(true);
  }
  onClickReject() {
    this.reply(false);
  }

  private get isRecruit(): boolean {
    // Both types have the fields that are drawn here, so the message's `$type` tells them apart. A
    // record without it would be taken for an applicant.
    return this.player.$type === 'cmsg.CRespGuildRecommendRecruit.UserInfo';
  }
  private reply(agree: boolean) {
    this.request.send(() => WebSocketMgr.instance.ReqGuildJoinReply(agree, this.player.user_id));
  }
}
