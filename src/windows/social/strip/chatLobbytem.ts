import { Component, type RichText } from '#engine';
import type { gamedef } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';

/** A message as one line of text, as high as that. An empty one greets whoever enters its channel. */
export class ChatLobbytem extends Component {
  content!: RichText;
  private message: gamedef.ChatMessage | undefined;

  get data(): gamedef.ChatMessage | undefined {
    return this.message;
  }
  set data(message: gamedef.ChatMessage | undefined) {
    this.message = message;
    this.content.text = message ? SocialDataMgr.instance.generateChatString(message) : '';
  }

  /** The text wraps there. */
  setWidth(width: number) {
    this.content.maxWidth = width;
  }
}
