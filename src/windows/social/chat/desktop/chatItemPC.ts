import { Component, type RichText } from '#engine';
import type { gamedef } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';

/** A message as one paragraph, with the links that `RichtextComp` follows. */
export class ChatItemPC extends Component {
  content!: RichText;

  set data(message: gamedef.ChatMessage) {
    this.content.text = SocialDataMgr.instance.generateChatString(message);
  }
}
