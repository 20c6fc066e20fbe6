import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/** The way to a quest's reward. Whether it can be had, the server decides. */
export class QuestClaim extends OneRequest {
  constructor() {
    super(ProtoBufId.CMSG_CRESPQUESTREWARD);
  }
  take(questId: number) {
    this.send(() => WebSocketMgr.instance.ReqQuestReward(questId));
  }
}
