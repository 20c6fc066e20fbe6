import { Component, type Label } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { GuildApplication } from './guildApplication.ts';
import { showGuildFlag } from './guildFlag.ts';

/** The guild that is selected in a list of guilds, with a way into it. */
export class GuildInfoComp extends Component {
  flagImg!: RuntimeImg;
  emblemImg!: RuntimeImg;
  /** The window's to fill. */
  nameLabel!: Label;
  levelLabel!: Label;
  leaderLabel!: Label;
  noticeLabel!: Label;
  btnJoin!: CommonBtn;

  guildId = 0;
  leaderUserId = 0;
  readonly application = new GuildApplication();

  /** The leader's name may come later: the window hears "CRespUserSimpleInfo", and sets that of `leaderUserId`. */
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
    this.btnJoin.interactable = canJoin;
  }
  activeJoinBtn(isShown: boolean) {
    this.btnJoin.node.active = isShown;
  }

  clickJoin() {
    this.application.send(this.guildId);
  }
}
