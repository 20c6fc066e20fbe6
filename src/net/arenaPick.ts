import { ProtoBufId } from '#proto';
import { OneRequest } from './oneRequest.ts';
import { WebSocketMgr } from './webSocketMgr.ts';

const request = new OneRequest(ProtoBufId.CMSG_CRESPARENASELECT);

/** Takes what the arena offers. Several windows can, and a second pick would count for the next offer. */
export const pickInArena = (...pick: Parameters<typeof WebSocketMgr.instance.ReqArenaSelect>) =>
  request.send(() => WebSocketMgr.instance.ReqArenaSelect(...pick));
