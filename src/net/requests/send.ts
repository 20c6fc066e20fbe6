import type { Fields, MessageId, MessageOf } from '#proto';
import { WebSocketMgr } from '../webSocketMgr.ts';

/** Sends one request. Fields that aren't named stay unset, which the server reads as 0, false or empty. */
export function send<Id extends MessageId>(id: Id, fields?: Fields<MessageOf<Id>>): void {
  WebSocketMgr.instance.SendData(id, fields);
}
