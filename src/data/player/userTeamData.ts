/*
 * Holds the state of one team of two as the server reports it. Joining fills all four fields and
 * the player's own leaving resets them; both are announced with UPDATE_TEAM_DATA. The getters work
 * everything out from the member list and the leader's id, so no derived state has to be kept in
 * step.
 */
import type { cmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { replaceOrAppend } from '../keyedLists.ts';

type Member = cmsg.CNotifyTeamJoin_TeamMember;

const TEAM_SIZE = 2;

/** The team of two that the player belongs to. */
export class UserTeamData {
  /** 0 in no team. */
  teamId = 0;
  modeId = 0;
  leaderUserId = 0;
  userInfos: Member[] | undefined;

  /** A guest is taken to the ladder window of the team's mode. */
  initTeam({ team_id, mode_id, leader_user_id, user_info }: cmsg.CNotifyTeamJoin) {
    this.teamId = team_id;
    this.modeId = mode_id;
    this.leaderUserId = leader_user_id;
    this.userInfos = structuredClone(user_info);
    GameCore.emit(GameCore.UPDATE_TEAM_DATA);
    // The leader's windows stay as they are. For a guest the clearing has to come first, or it
    // would take the ladder window away again.
    if (leader_user_id === GameCore.myUserData?.userId) return;
    WinMgr.clear();
    WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.None, mode_id);
  }

  teamLeave({ user_id }: cmsg.CNotifyTeamLeave) {
    if (user_id === GameCore.myUserData?.userId) this.clear();
    else this.userInfos = this.userInfos?.filter(({ user }) => user?.user_id !== user_id);
    GameCore.emit(GameCore.UPDATE_TEAM_DATA);
  }

  clear() {
    this.teamId = 0;
    this.modeId = 0;
    this.leaderUserId = 0;
    this.userInfos = undefined;
  }

  getMember(userId: number): Member | undefined {
    return this.userInfos?.find(({ user }) => user?.user_id === userId);
  }
  /**
   * Stores a copy under the user id and does nothing without a team. Neither this nor
   * updateTeamUserInfo emits an event.
   */
  addMember(member: Member) {
    if (this.userInfos) replaceOrAppend(this.userInfos, structuredClone(member), ({ user }) => user?.user_id);
  }
  updateTeamUserInfo(user: cmsg.CNotifyTeamJoin_UserInfo) {
    const member = this.getMember(user.user_id);
    if (member) member.user = structuredClone(user);
  }

  get leaderUserInfo(): Member | undefined {
    return this.getMember(this.leaderUserId);
  }
  /** The leader's partner. */
  get member(): Member | undefined {
    return this.userInfos?.find(({ user }) => user?.user_id !== this.leaderUserId);
  }
  get isInAnyTeam(): boolean {
    return this.teamId > 0;
  }
  isInTeam(modeId: number): boolean {
    // Without a team modeId is 0, so comparing it alone would say yes to mode 0.
    return this.isInAnyTeam && this.modeId === modeId;
  }
  isLeader(userId: number): boolean {
    return this.leaderUserId === userId;
  }
  /** Whether the leader has a partner who is ready. */
  get teamIsSatisfy(): boolean {
    return !!this.member?.is_prepare;
  }
  get teamIsfull(): boolean {
    return this.userInfos?.length === TEAM_SIZE;
  }
}
