/*
 * Picks the entries for a player from the friend list, the blacklist, the team and the room as
 * they are when show is called. The actions are handed over as unbound methods, run later with the
 * menu as this, and find their player through userID. Since a menu can stay open while things
 * change, deletion, blacklisting and the invitation to a room check the state again on the click.
 */
import { cmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { WinMgr } from '../window/winMgr.ts';
import { MouseMenu } from './mouseMenu.ts';

/** What can be done with another player, on a desktop. */
export class mouseViewPC extends MouseMenu<number> {
  show(userId: number) {
    this._userid = userId;
    const isFriend = SocialDataMgr.instance.isFriend(userId);
    const isBlocked = SocialDataMgr.instance.isBlackUser(userId);
    const team = UserDataMgr.teamData;
    // Nobody joins while a battle runs.
    const seeksPartner =
      !GameCore.isInGame && team.isInAnyTeam && team.isLeader(GameCore.myUserData?.userId ?? 0) && !team.teamIsfull;
    const room = TableDataMgr.instance;
    // Only the host invites, and not somebody who already sits in the room.
    const canInviteToRoom = !GameCore.isInGame && room.isInTable && room.selfIsHost && !room.isInTableRoom(userId);

    const entries = [
      !isFriend && { title: words_ch.MouseViewPC, action: this.addFriend },
      { title: words_ch.MouseViewPC8, action: this.checkUserInfo },
      { title: words_ch.MouseViewPC7, action: this.chat },
      { title: isBlocked ? words_ch.MouseViewPC2 : words_ch.MouseViewPC9, action: this.addBlack },
      seeksPartner && { title: words_ch.MouseViewPC3, action: this.invateTeam },
      canInviteToRoom && { title: words_ch.MouseViewPC4, action: this.invateTable },
      isFriend && { title: words_ch.MouseViewPC1, action: this.deleteFriend },
    ];
    // A condition that fails leaves false in the list; the filter drops it, and the rest keep
    // their order.
    this.updateView(entries.filter((entry) => !!entry));
  }

  addFriend() {
    WebSocketMgr.instance.ReqFriendAdd(this.userID);
  }
  deleteFriend() {
    // The friendship may have ended since the menu opened, and then no question is asked.
    if (SocialDataMgr.instance.isFriend(this.userID)) ViewUtil.showRemoveFriendConfirm(this.userID);
  }
  invateTeam() {
    const { USER_ID } = cmsg.CReqTeamSendInvite_InviteType;
    WebSocketMgr.instance.ReqTeamInvite(this.userID, USER_ID, UserDataMgr.teamData.modeId);
  }
  invateTable() {
    // False once the player has left the room, and possibly empty when the mode is not known; in
    // both cases no invitation goes out.
    const mode = TableDataMgr.instance.isInTable && TableDataMgr.gameModeData;
    const { USER_ID } = cmsg.CReqTableSendInvite_InviteType;
    if (mode) WebSocketMgr.instance.ReqTableInvite(this.userID, USER_ID, mode.ModeId);
  }
  /** One who is on the blacklist is taken off it. */
  addBlack() {
    // Decided on the click, so after a change the question fits the present list even if the title
    // was chosen for the earlier one.
    if (SocialDataMgr.instance.isBlackUser(this.userID)) ViewUtil.showBlockRemoveConfirm(this.userID);
    else ViewUtil.showAddBlackConfirm(this.userID);
  }
  chat() {
    ViewUtil.showPrivateChatWin(this.userID);
  }
  checkUserInfo() {
    WinMgr.showWin(WinMgr.USER, WinMgr.Hide, this.userID);
  }
}
