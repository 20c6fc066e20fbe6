import { Component } from '#engine';
import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/** Lies over hand and buttons while a robot plays for the player. A touch asks to have control back. */
export class Trusteeship extends Component {
  private readonly request = new OneRequest(ProtoBufId.LOGICMSG_CRESPCHANGEPLAYERSTATE);

  override onLoad() {
    this.node.on('touchEnd', () => this.request.send(() => WebSocketMgr.instance.ReqNormalPlayerState()), this);
  }
  override onDisable() {
    this.request.free();
  }
}
