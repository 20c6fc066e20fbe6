import { Component, type Label } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import { Choice } from '../lists/choice.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { GuildApplication } from './guildApplication.ts';
import { showGuildFlag } from './guildFlag.ts';

/** A guild's row in a list. */
type GuildRow = { readonly guildId: number; selected: boolean };

/** The guild that is selected in a list of guilds, with a way into it. */
export class GuildInfoComp extends Component {
  flagImg!: RuntimeImg;
  emblemImg!: RuntimeImg;
  nameLabel!: Label;
  levelLabel!: Label;
  leaderLabel!: Label;
  noticeLabel!: Label;
  btnJoin!: CommonBtn;

  guildId = 0;
  leaderUserId = 0;
  readonly application = new GuildApplication();
  private readonly choice = new Choice<GuildRow>();
  private readonly query = new OneRequest(ProtoBufId.CMSG_CRESPGUILDQUERYINFO);
  private canJoin = false;
  private offersJoin = true;

  override onLoad() {
    GameCore.on(GameCore.NOTIFY_GUILD_INFO, this.updateGuildDetailInfo, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERSIMPLEINFO, this.onSimpleInfo, this);
  }

  /** Shows the guild of a row, and asks for its present state. False if that is shown already, or on its way. */
  select(row: GuildRow): boolean {
    const isOther = this.choice.switchTo(row);
    // What was refused is asked for again.
    if (!isOther && (row.guildId === this.guildId || this.query.isUnderWay)) return false;
    this.node.active = true;
    this.query.free();
    this.query.send(() => WebSocketMgr.instance.ReqQueryGuildInfo(row.guildId));
    this.updateGuildDetailInfo(row.guildId);
    return true;
  }
  /** Before the rows go. */
  clear() {
    this.choice.switchTo(undefined);
    this.node.active = false;
  }

  private updateGuildDetailInfo(guildId: number) {
    if (guildId !== this.choice.view?.guildId) return;
    const info = UserDataMgr.guildData.getGuildInfo(guildId);
    if (info) {
      const { flag_id, emblem_id, leader_id, level, notice, join_policy_type } = info;
      this.nameLabel.text = info.name;
      this.setData(guildId, flag_id, emblem_id, leader_id, level, notice, join_policy_type, this.offersJoin);
    }
    this.setCanJoin(this.canJoin);
  }
  private onSimpleInfo({ info }: cmsg.CRespUserSimpleInfo) {
    if (info && info.user_id === this.leaderUserId) this.setLeaderName(info.nickname ?? '');
  }

  setData(
    guildId: number,
    flag_id: number,
    emblem_id: number,
    leaderId: number,
    level: number,
    notice: string,
    joinPolicy: gameconf.GuildJoinPolicyType,
    showJoin = true,
  ) {
    this.guildId = guildId;
    showGuildFlag(this, { flag_id, emblem_id });
    this.leaderUserId = leaderId;
    const { guildData, userInfoData } = UserDataMgr;
    const leader = guildData.getMemberInfo(leaderId) ?? userInfoData.getUserInfo(leaderId);
    this.setLeaderName(leader?.nickname ?? '');
    this.levelLabel.text = String(level);
    this.noticeLabel.text = notice;
    this.activeJoinBtn(showJoin && joinPolicy !== gameconf.GuildJoinPolicyType.GuildJoinPolicyClose);
    if (userInfoData.reqCheckSimpleInfo(leaderId)) WebSocketMgr.instance.ReqUserSimpleInfo(leaderId);
  }
  setLeaderName(name: string) {
    this.leaderLabel.text = name;
  }
  setCanJoin(canJoin: boolean) {
    this.canJoin = canJoin;
    // Until the record of the selected guild comes, the one that was selected before is still shown.
    this.btnJoin.interactable = canJoin && this.choice.view?.guildId === this.guildId;
  }
  /** For lists from which nobody joins. */
  withoutJoin() {
    this.offersJoin = false;
    this.activeJoinBtn(false);
  }
  activeJoinBtn(isShown: boolean) {
    this.btnJoin.node.active = isShown;
  }

  clickJoin() {
    this.application.send(this.guildId);
  }
}
