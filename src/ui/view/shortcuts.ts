import { cmsg, gameconf, gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ChatMobieWinType, SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { QuestLinkEnum } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { askToCompose, composableHero } from '../items/composables.ts';
import { WinMgr } from '../window/winMgr.ts';

const { FriendGroupType } = gamedef;

/** Error codes of the server. */
const [UNFINISHED_GAME, IN_A_TEAM] = [30014, 30502];

/** The lobby's functions that unlock by level, by the ids of their buttons. */
const FUNCTIONS = { recruit: 7, guild: 10, adventure: 15, ladder: 16, shop: 17 };

const isOpen = (name: keyof typeof FUNCTIONS) => UserDataMgr.instance.checkIsFunctionOpen(FUNCTIONS[name]);

/**
 * Closes all windows for another one, but for that of the player's room or team, as nothing else leads back to it. Those of
 * a battle may wait for his choice, and all stay.
 */
export function makeWay() {
  if (GameCore.isInGame) return;
  if (TableDataMgr.instance.isInRoom) WinMgr.closeAllToTarget(WinMgr.TABLE, false);
  else if (UserDataMgr.teamData.isInAnyTeam) WinMgr.closeAllToTarget(WinMgr.LADDERWIN, false);
  else WinMgr.clear();
}

function jump(isAllowed: boolean, go: () => void) {
  if (!isAllowed) return GameCore.addActionInfo(words_ch.funcLock);
  makeWay();
  go();
}

/** Takes the player to where a quest is done, or tells them that it is still locked. */
export function questLinkto([link, modeId]: readonly number[]) {
  switch (link) {
    case QuestLinkEnum.ladder:
      return jump(isOpen('ladder') && ModeDataMgr.modeIsOpen(modeId), () => {
        // That of a team is still there, and two would both answer its search.
        const isOpenForTeam = UserDataMgr.teamData.isInAnyTeam && WinMgr.getWin(WinMgr.LADDERWIN);
        if (!isOpenForTeam) WinMgr.showWin(WinMgr.LADDERWIN, WinMgr.Hide, modeId);
      });
    case QuestLinkEnum.recruit:
      return jump(isOpen('recruit'), () => WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide));
    case QuestLinkEnum.recruitCard:
      return jump(isOpen('recruit'), () =>
        WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, gameconf.RecruitCategoryType.RCTBuildCard),
      );
    case QuestLinkEnum.pve:
    case QuestLinkEnum.herospirit:
      // It is another scene: the player would lose his game.
      if (GameCore.isInGame) return GameCore.showErrorMsg(UNFINISHED_GAME);
      // Nothing there would tell him that his partner searches.
      if (UserDataMgr.teamData.isInAnyTeam) return GameCore.showErrorMsg(IN_A_TEAM);
      return jump(isOpen('adventure'), () => GameCore.gotoAdventure());
    case QuestLinkEnum.guild:
      return jump(isOpen('guild'), () => WinMgr.showWin(UserDataMgr.guildData.entryWindow, WinMgr.Hide));
    case QuestLinkEnum.shop:
      return jump(isOpen('shop'), () => WinMgr.showWin(WinMgr.SHOP, WinMgr.Hide));
    case QuestLinkEnum.userinfo:
      WinMgr.showWin(WinMgr.USER, WinMgr.Hide);
  }
}

/** Opens the conversation with a player; one on the blacklist has to be taken off it first. */
export function showPrivateChatWin(userId: number) {
  const social = SocialDataMgr.instance;
  if (userId === GameCore.myUserData?.userId) return GameCore.addActionInfo(words_ch.ViewUtil4);
  if (social.isBlackUser(userId)) return showBlockRemoveConfirm(userId);
  const isFriend = social.isFriend(userId);
  if (!isFriend) social.updateSocialDataByID(userId, undefined, undefined, SocialViewType.Stranger);
  if (!GameCore.isNative) {
    social.wantedPeer = userId;
    return GameCore.emit(GameCore.UPDATESELECCHATTITEM, userId, true);
  }
  const kind = isFriend ? ChatMobieWinType.Friend : ChatMobieWinType.Stranger;
  WinMgr.showWin(WinMgr.CHAT, WinMgr.None, kind, gameconf.ChatChannelType.ChatChannelPrivate, userId);
}

export function showPreventAddiction() {
  WinMgr.showWin(WinMgr.authenWin, WinMgr.Hide, true);
}

function ask(question: string, callback: () => void, thisArg?: object, btnName: string = words_ch.ViewUtil8) {
  WinMgr.showConfirm(question, { btnName, callback, thisArg }, { btnName: words_ch.ViewUtil6 });
}

export function showBlockRemoveConfirm(userId: number, owner?: object) {
  const remove = () => WebSocketMgr.instance.ReqSocialListRemove(userId, FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST);
  ask(words_ch.ViewUtil7, remove, owner, words_ch.ViewUtil5);
}

export function showAddBlackConfirm(userId: number, owner?: object, onSent?: () => void) {
  const add = () => {
    WebSocketMgr.instance.ReqFriendBlacklistAdd(userId);
    onSent?.();
  };
  ask(words_ch.ViewUtil10, add, owner);
}

export function showRemoveFriendConfirm(userId: number) {
  const remove = () => WebSocketMgr.instance.ReqSocialListRemove(userId, FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND);
  ask(words_ch.ViewUtil16, remove);
}

/** Asks before a speaker is spent on inviting everybody, to the team or else to the room. */
export function showGlobInviateConfirm(modeId: number, isTeam = true, owner?: object) {
  const invite = () => {
    if (isTeam) WebSocketMgr.instance.ReqTeamInvite(0, cmsg.CReqTeamSendInvite_InviteType.ALL_USER, modeId);
    else WebSocketMgr.instance.ReqTableInvite(0, cmsg.CReqTableSendInvite_InviteType.ALL_USER, modeId);
  };
  ask(words_ch.ViewUtil13, invite, owner);
}

export function showLeaveTeam() {
  const callback = () => WebSocketMgr.instance.ReqTeamLeave();
  WinMgr.showConfirm(words_ch.ViewUtil17, { btnName: words_ch.confirm, callback });
}

/** Asks before a hero is made of what it costs; nothing for a hero that can't be composed. */
export function composeHero(heroId: number) {
  const hero = composableHero(heroId);
  if (hero) askToCompose(hero);
}
