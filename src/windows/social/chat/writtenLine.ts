import { Component, EditBox } from '#engine';
import { type cmsg, type gameconf, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/**
 * Beside the box of a chat: what stands in it goes to nobody but whom it was written for. A line that the server refuses
 * comes back, and so does one whose answer is lost with the connection, unless the player already writes the next one.
 */
export class WrittenLine extends Component {
  private text = '';
  private channel: gameconf.ChatChannelType | undefined;
  private peer = 0;

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSENDCHATMESSAGE, this.onAnswer, this);
    WebSocketMgr.instance.on('close', this.giveBack, this);
  }

  /** Empties the box, whose line is on its way. */
  takeLine() {
    this.text = this.box.text;
    this.box.text = '';
  }
  /** Whom the player writes to from now on. In private talk without a peer, the words wait for the last one. */
  turnTo(channel: gameconf.ChatChannelType, peer = 0) {
    if (channel !== this.channel || (peer && peer !== this.peer)) this.box.text = this.text = '';
    this.channel = channel;
    this.peer = peer || this.peer;
  }

  private get box(): EditBox {
    return this.node.component(EditBox) as EditBox;
  }
  private onAnswer({ error_code }: cmsg.CRespSendChatMessage) {
    if (!error_code) this.text = '';
    this.giveBack();
  }
  private giveBack() {
    if (this.text && !this.box.text) this.box.text = this.text;
    this.text = '';
  }
}
