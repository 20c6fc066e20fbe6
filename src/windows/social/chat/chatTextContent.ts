/*
 * Shows a player's words in a bubble sized to them; `isOwn` and `maxWidth` must be set before, as
 * they choose the bubble's direction and where lines wrap.
 */
import { escapeMarkup, type Node, type RichText } from '#engine';
import type { gamedef } from '#proto';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ChatContent, fitToText } from './chatContent.ts';

const PADDING = { width: 90, height: 60 };
const OWN_BUBBLE = 0;
const OTHER_BUBBLE = 1;

/** A player's words in his bubble. */
export class ChatTextContent extends ChatContent {
  lbText!: RichText;
  /** Holds the bubble's picture, whose tail points to the left. */
  ndTextBg!: Node;
  bubble!: RuntimeImg;

  setContent({ msg, chat_bubble_item_id }: gamedef.ChatMessage) {
    // Tags that a player types appear as text instead of working as markup.
    this.lbText.text = escapeMarkup(msg);
    this.ndTextBg.scaleX = this.isOwn ? -1 : 1;
    // An id of 0 falls back to the default bubble just like a missing one, which `??` would not
    // do.
    this.bubble.load(ViewUtil.getChatbubble(chat_bubble_item_id || (this.isOwn ? OWN_BUBBLE : OTHER_BUBBLE)));
  }

  getContentHeight(): number {
    return fitToText(this.node, this.lbText, this.maxWidth, PADDING);
  }
}
