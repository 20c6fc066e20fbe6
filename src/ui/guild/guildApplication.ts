import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/** Asks guilds to take the player in, one at a time. */
export class GuildApplication {
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDJOINAPPLY);

  send(guildId: number) {
    this.request.send(() => WebSocketMgr.instance.ReqGuildJoinApply(guildId));
  }
}
