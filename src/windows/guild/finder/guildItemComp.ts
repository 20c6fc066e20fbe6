/*
 * Fills one row of the guild finder from either of two kinds of record and passes the player's
 * touches on as events of its node. Both setters store the guild's id and whether it is an
 * invitation before they call the shared show, which relies on the latter. The row sends no
 * request itself; whoever listens gets the component and reads guildId from it.
 */
import { Component, type Label, type Node } from '#engine';
import type { cmsg, gamedef } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { findWord } from '#src/shell/words.ts';

type Invitation = cmsg.CNotifyGuildInvite_InviteData;

/** A guild in the finder: one that is recommended, or one that invites the player. Its node emits "select", "agree", "reject". */
export class GuildItemComp extends Component {
  levelLabel!: Label;
  nameLabel!: Label;
  memberLabel!: Label;
  activeLabel!: Label;
  joinTypeLabel!: Label;
  selectedNode!: Node;
  operateNode!: Node;

  isInvite = false;
  private id = 0;

  get guildId(): number {
    return this.id;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  set guildInfo(info: gamedef.GuildInfo) {
    const { guild_id, level, name, member_count, week_activity_score, join_policy_type } = info;
    this.isInvite = false;
    this.id = guild_id;
    // The record has no maximum of members, so it is looked up by the guild's level.
    const room = GuildDataMgr.getGuildMemberCount(level);
    // This week's score; a week without an entry is shown as 0 by the default in show.
    this.show(level, name, member_count, room, week_activity_score[DateUtils.getWeekFromTimeZero()]);
    this.joinTypeLabel.text = findWord(`guildJoinSet_${join_policy_type}`) ?? '';
  }
  set inviteGuildinfo(invitation: Invitation) {
    const { guild_id, guild_level, guild_name, member_count, max_member_count, last_week_active_score } = invitation;
    this.isInvite = true;
    this.id = guild_id;
    const known = UserDataMgr.guildData.getGuildInfo(guild_id)?.week_activity_score;
    // The week before the current one: in week 7 the entry at index 6 is read. If the guild's
    // record isn't known or has no such entry, the score that came with the invitation is used.
    const lastWeek = known?.[DateUtils.getWeekFromTimeZero() - 1] ?? last_week_active_score;
    this.show(guild_level, guild_name, member_count, max_member_count, lastWeek);
    // Cleared, because the row may have shown a recommended guild before.
    this.joinTypeLabel.text = '';
  }
  private show(level: number, name: string, members: number, room: number, activity = 0) {
    this.levelLabel.text = String(level);
    this.nameLabel.text = name;
    this.memberLabel.text = `${members}/${room}`;
    this.activeLabel.text = String(activity);
    // Accepting and rejecting make sense for invitations only, so isInvite must be set before this
    // runs.
    this.operateNode.active = this.isInvite;
  }

  select() {
    this.node.emit('select', this);
  }
  btnJoin() {
    this.node.emit('agree', this);
  }
  btnReject() {
    // Deleted before the event goes out, so a listener that rebuilds the list no longer finds the
    // invitation.
    UserDataMgr.guildData.deleteDataList(this.id);
    this.node.emit('reject', this);
  }
}
