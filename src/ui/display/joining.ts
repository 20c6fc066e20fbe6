import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';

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
