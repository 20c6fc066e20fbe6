/*
 * Lets the guild's leader choose one of three roles for a member and sends the appointment. The
 * choice is kept in `_selectComp`, while the present role is read from the stored guild data each
 * time, so `refresh` can redraw the marks and the button after a tap as well as after news from
 * the server. Handing over the leadership takes a further question.
 */
import { escapeMarkup, type Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';
import { GuildRoleItemComp } from './guildRoleItemComp.ts';

const { GuildRoleNone, GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;
const NOT_ALLOWED = 60019;

/** Appoints a member to another role; making him the leader hands the guild over. */
export class GuildRoleRightWin extends BaseWindow {
  /** Holds the roles. */
  layout!: Node;
  btnConfrim!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  private _userid = 0;
  private _selectComp: GuildRoleItemComp | undefined;
  private rows: GuildRoleItemComp[] = [];
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDSETROLETYPE);

  override show(userId: number) {
    AudioMgr.inst.playUIOpen();
    this._userid = userId;
    // A role whose row can't be made is left out, so `rows` has no gaps.
    this.rows = [GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember].flatMap((role) => this.addRole(role) ?? []);
    // The present role is chosen at first, which keeps the confirm button off until another one is
    // tapped.
    this._selectComp = this.rows.find((row) => row.getRoleType() === this.presentRole);
    this.refresh();
    for (const news of [GameCore.NOTIFY_GUILD_MEMBER_INFO, GameCore.NOTIFY_GUILD_BASEINFO])
      GameCore.on(news, this.refresh, this);
    onGuildRestored(this.refresh, this);
  }

  onClickSetRoleType() {
    const { guildData } = UserDataMgr;
    const role = this._selectComp?.getRoleType();
    if (!role || role === this.presentRole) return;
    // Asked at the moment of the tap, since the player may have lost the leadership while the
    // window was open.
    if (guildData.getRoleType() !== GuildRoleLeader) return GameCore.showErrorMsg(NOT_ALLOWED);
    // `role` is fixed here, so the question below appoints the role it was asked for, even if
    // another row is chosen meanwhile.
    const appoint = () => this.request.send(() => WebSocketMgr.instance.ReqGuildSetRoleType(this._userid, role));
    if (role !== GuildRoleLeader) return void appoint();
    // The question reads markup, so a name with angle brackets has to be escaped to appear as
    // typed.
    const nickname = escapeMarkup(guildData.getMemberInfo(this._userid)?.nickname ?? '');
    askFirst(StringUtils.Format(words_ch.guildRoleChange, nickname, words_ch.role_type3), appoint);
  }

  private get presentRole(): gameconf.GuildRoleType {
    const role = UserDataMgr.guildData.getRoleType(this._userid);
    // A member without a known role counts as an ordinary one, so that there is a row to mark as
    // present.
    return role === GuildRoleNone ? GuildRoleMember : role;
  }
  private addRole(role: gameconf.GuildRoleType): GuildRoleItemComp | undefined {
    const row = ViewUtil.addView(this.layout, 'prefabs/win/guild/guildRoleItem', GuildRoleItemComp);
    row?.setData(role);
    row?.node.on('touchEnd', () => this.select(row), this);
    return row;
  }
  private select(row: GuildRoleItemComp) {
    AudioMgr.inst.playClick();
    this._selectComp = row;
    this.refresh();
  }
  /** Also when somebody else has changed the role meanwhile. */
  private refresh() {
    for (const row of this.rows) {
      row.selected = row === this._selectComp;
      row.currentRoleType = this.presentRole;
    }
    this.btnConfrim.interactable = this._selectComp?.getRoleType() !== this.presentRole;
  }
}
