import { assets, Component, Layout, type RichText, type Sprite } from '#engine';
import type { cmsg, gamedef } from '#proto';
import { broadcastLine } from '#src/data/social/chatLine.ts';

/** The line on which one broadcast of a speaker can be read. It is as large as its text. */
export class ChatTrumpetLobbyView extends Component {
  lbText!: RichText;
  bg!: Sprite;
  /** Where the text wraps. */
  widest = 0;

  setData({ chat_message }: cmsg.CNotifyChatMessage) {
    if (chat_message) this.setContent(chat_message);
  }

  setContent(message: gamedef.ChatMessage) {
    const { lbText } = this;
    this.bg.picture = assets.get(`popup/chat/msgType_${message.msg_type}PC`, 'picture');
    lbText.maxWidth = 0;
    lbText.text = broadcastLine(message);
    if (lbText.node.width > this.widest) lbText.maxWidth = this.widest;
    this.node.component(Layout)?.layoutNow();
  }
}
