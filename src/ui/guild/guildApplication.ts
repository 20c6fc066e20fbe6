import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/** Asks guilds to take the player in, one at a time. The answer doesn't say which: `guildId` does. */
export class GuildApplication {
  guildId = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDJOINAPPLY);

  send(guildId: number) {
    this.request.send(() => {
      this.guildId = guildId;
      WebSocketMgr.instance.ReqGuildJoinApply(guildId);
    });
  }
}
