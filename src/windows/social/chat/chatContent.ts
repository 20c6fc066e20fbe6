import { Component, type Node, type RichText, type Size } from '#engine';
import type { gamedef } from '#proto';

/** What a row of the chat shows of its message. */
export abstract class ChatContent extends Component {
  /** Whether the player wrote it. */
  isOwn = false;
  /** Lines wrap here at the latest. */
  maxWidth = 550;

  abstract setContent(message: gamedef.ChatMessage): void;
  /** Brings the view to the size of what it shows. */
  abstract getContentHeight(): number;
}

/** Wraps a text that is too wide, makes its view so much larger than its lines, and gives the view's height. */
export function fitToText(view: Node, text: RichText, maxWidth: number, padding: Size): number {
  text.maxWidth = 0;
  if (text.textWidth > maxWidth) {
    text.maxWidth = maxWidth;
    text.maxWidth = text.textWidth;
  }
  view.setSize(text.node.width + padding.width, text.node.height + padding.height);
  return view.height;
}
