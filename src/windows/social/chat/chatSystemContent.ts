import type { RichText } from '#engine';
import type { gamedef } from '#proto';
import { ChatContent, fitToText } from './chatContent.ts';

const PADDING = { width: 35, height: 10 };

/** A notice of the game, which may carry markup. */
export class ChatSystemContent extends ChatContent {
  lbText!: RichText;

  setContent({ msg }: gamedef.ChatMessage) {
    this.lbText.text = msg;
  }

  getContentHeight(): number {
    return fitToText(this.node, this.lbText, this.maxWidth, PADDING);
  }
}
