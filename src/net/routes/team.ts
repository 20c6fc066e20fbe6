/*
 * Keeps UserDataMgr.teamData in step with the server's team messages and turns invitations into
 * chat lines and, where fitting, a window. Joining, leaving and new user details are left wholly
 * to the team data; for a second member and for preparation the handlers emit UPDATE_TEAM_DATA
 * themselves.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Routes } from './route.ts';

/** The team of two, and invitations to teams and rooms. */
export const teamRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYTEAMINVITE]: onNotifyInvite,
  [ProtoBufId.CMSG_CNOTIFYTABLEINVITE]: onNotifyInvite,
  [ProtoBufId.CMSG_CNOTIFYTEAMJOIN]: onNotifyTeamJoin,
  [ProtoBufId.CMSG_CNOTIFYTEAMOTHERJOIN]: onNotifyTeamOtherJoin,
  [ProtoBufId.CMSG_CNOTIFYTEAMPREPARE]: onNotifyTeamPrepare,
  [ProtoBufId.CMSG_CNOTIFYTEAMUPDATEUSERBASEINFO]: onNotifyTeamBaseInfo,
  [ProtoBufId.CMSG_CNOTIFYTEAMLEAVE]: onNotifyTeamLeave,
};

/** Every invitation lands in the chat; only a player who could follow it is asked at once. */
function onNotifyInvite(invite: cmsg.CNotifyTeamInvite | cmsg.CNotifyTableInvite) {
  // Without an inviter there is nobody to file the chat line under, so the invitation is dropped.
  if (!invite.inviter_info) return;
  const social = SocialDataMgr.instance;
  social.addChatMsg(social.getInviteChatMag(invite));
  // Only a team of the same mode counts as busy: with a team for mode 7, an invitation to mode 6
  // is still shown.
  const isBusy = GameCore.isInGame || TableDataMgr.instance.isInTable || UserDataMgr.teamData.isInTeam(invite.mode_id);
  // A mode that the config doesn't know opens no window, but its chat line stays.
  if (!isBusy && ModeDataMgr.getModeByid(invite.mode_id)) WinMgr.showBeInvite(invite, undefined);
}

function onNotifyTeamJoin(message: cmsg.CNotifyTeamJoin) {
  UserDataMgr.teamData.initTeam(message);
}

function onNotifyTeamOtherJoin({ info }: cmsg.CNotifyTeamOtherJoin) {
  if (info) UserDataMgr.teamData.addMember(info);
  // Goes out even when info is missing.
  GameCore.emit(GameCore.UPDATE_TEAM_DATA);
}

function onNotifyTeamPrepare({ data }: cmsg.CNotifyTeamPrepare) {
  for (const { user_id, is_prepare } of data) {
    // Users who aren't in the team are skipped. The event follows once, after all changes.
    const member = UserDataMgr.teamData.getMember(user_id);
    if (member) member.is_prepare = is_prepare;
  }
  GameCore.emit(GameCore.UPDATE_TEAM_DATA);
}

function onNotifyTeamBaseInfo({ info }: cmsg.CNotifyTeamUpdateUserBaseInfo) {
  if (info) UserDataMgr.teamData.updateTeamUserInfo(info);
}

function onNotifyTeamLeave(message: cmsg.CNotifyTeamLeave) {
  UserDataMgr.teamData.teamLeave(message);
}
