import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '../window/winMgr.ts';

/** Follows an invitation into a team, unless the player is in one of that mode. */
export function joinTeam(teamId: number, modeId: number) {
  if (UserDataMgr.teamData.isInTeam(modeId)) GameCore.addActionInfo(words_ch.inviteTeamErr);
  else WebSocketMgr.instance.ReqJoin(teamId);
}

/** Follows an invitation into a room, unless the player has one. */
export function joinRoom(tableId: number) {
  if (TableDataMgr.instance.isInTable) GameCore.addActionInfo(words_ch.inviteTableErr);
  else WebSocketMgr.instance.ReqJoinTable(tableId);
}

/** For chats, whose invitations carry no password: whoever follows one into a locked room is asked for it. */
export function askForPasswords(chat: object) {
  const ask = (answer: cmsg.CRespTableJoin) => answer.is_pwd_error && WinMgr.showTableSearch(answer.table_id);
  WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPTABLEJOIN, ask, chat);
}
