/*
 * Holds up to `limit` messages in order of arrival, with one mark, `taken`, that both ways of
 * reading move to the end.
 */
import type { gamedef } from '#proto';

/** The latest messages, of which a view takes each one once. */
export class ChatList {
  private readonly messages: gamedef.ChatMessage[] = [];
  private taken = 0;

  constructor(private readonly limit: number) {}

  add(message: gamedef.ChatMessage) {
    if (this.messages.push(message) <= this.limit) return;
    this.messages.shift();
    // The mark shifts with the messages. With a limit of 50 and all 50 taken, the next message
    // makes it 49, so `takeNew` still finds that one.
    this.taken = Math.max(0, this.taken - 1);
  }

  takeAll(): gamedef.ChatMessage[] {
    this.taken = 0;
    return this.takeNew();
  }

  takeNew(): gamedef.ChatMessage[] {
    const news = this.messages.slice(this.taken);
    this.taken = this.messages.length;
    return news;
  }
}
