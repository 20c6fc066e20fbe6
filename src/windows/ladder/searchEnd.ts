import { ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

const NOT_SEARCHING = 30007;

/** Tells when the player is out of the queue: by the server's word, or by its refusal because it knows of no search. */
export function onSearchEnd(ended: () => void, owner: object) {
  const server = WebSocketMgr.instance;
  const onAnswer = ({ error_code }: { error_code: number }) => error_code === NOT_SEARCHING && ended();
  server.on(ProtoBufId.CMSG_CNOTIFYLEAVEMATCH, ended, owner);
  server.on(ProtoBufId.CMSG_CRESPLEAVEMATCH, onAnswer, owner);
  server.on(ProtoBufId.CMSG_CRESPMATCHCONFIRM, onAnswer, owner);
}
