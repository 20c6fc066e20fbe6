import { cmsg } from '#proto';
import { userIdIn } from '#src/data/social/friendData.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';

const { USER_ID, NICKNAME } = cmsg.CReqFriendSearch_SearchType;

/** Looks for the player whom a text names, by his id or else by his name. */
export function searchPlayer(text: string) {
  if (!text.trim()) return GameCore.addActionInfo(words_ch.FriendWin6);
  WebSocketMgr.instance.ReqFriendSearch(text, userIdIn(text) ? USER_ID : NICKNAME);
}
