import { Component } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/** Steps between two asks. */
const PACE = 6;

/** On a window with rows of players: asks one after the other for the guilds of those who come into view. */
export class GuildQueue extends Component {
  private readonly queue = new Set<number>();
  private steps = 0;

  override onLoad() {
    GameCore.on(GameCore.UPDATE_SEND_QUESTID, this.addToQueue, this);
  }
  /** Whoever is still waiting may be asked for again by the next window. */
  override onDestroy() {
    for (const userId of this.queue) UserDataMgr.guildData.forgetGuildUserAsk(userId);
  }

  override update() {
    if (!this.queue.size || this.steps++ % PACE) return;
    const [userId] = this.queue;
    this.queue.delete(userId);
    WebSocketMgr.instance.ReqGuildUserGuildInfo(userId);
  }

  private addToQueue(userId: number) {
    if (UserDataMgr.guildData.reqCheckTimeGuildUserInfo(userId)) this.queue.add(userId);
  }
}
