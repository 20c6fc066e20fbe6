import { Component, EditBox } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';

/**
 * Beside the box of a chat: a line that the server refuses comes back, and so does one whose answer is lost with the
 * connection, unless the player already writes the next one.
 */
export class SentLine extends Component {
  private text = '';

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSENDCHATMESSAGE, this.onAnswer, this);
    WebSocketMgr.instance.on('close', this.giveBack, this);
  }

  /** Empties the box, whose line is on its way. */
  takeLine() {
    this.text = this.box.text;
    this.box.text = '';
  }
  /** The box is for somebody else now. */
  clear() {
    this.box.text = this.text = '';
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
