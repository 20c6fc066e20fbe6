import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { questRowState } from './questRules.ts';

/** The way to a quest's reward: once, and only while it waits. */
export class QuestClaim extends OneRequest {
  constructor() {
    super(ProtoBufId.CMSG_CRESPQUESTREWARD);
  }
  /** Tells whether the request has gone out. */
  take(questId: number): boolean {
    return questRowState(questId) === 'complete' && this.send(() => WebSocketMgr.instance.ReqQuestReward(questId));
  }
}
