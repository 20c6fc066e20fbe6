import type { MessageId } from '#proto';
import { WebSocketMgr } from './webSocketMgr.ts';

/**
 * Lets a window or component have one request under way. It is free again when one of its answers comes, be it a
 * refusal, and before any handler hears that; when the line is lost; and when its owner says so.
 */
export class OneRequest {
  private readonly answers: readonly MessageId[];
  /** The connection's count when the request left. Nothing subscribes, so nothing has to end with the owner. */
  private sentAt: number | undefined;

  constructor(...answers: MessageId[]) {
    this.answers = answers;
  }

  get isUnderWay(): boolean {
    const connection = WebSocketMgr.instance;
    return connection.IsConnected && this.sentAt === connection.countNews(this.answers);
  }

  /** Runs `request` unless the one before still waits, and tells whether it did. */
  send(request: () => void): boolean {
    if (this.isUnderWay) return false;
    const connection = WebSocketMgr.instance;
    const { sentCount } = connection;
    request();
    // What has never left gets no answer.
    if (connection.sentCount > sentCount) this.sentAt = connection.countNews(this.answers);
    return true;
  }

  free() {
    this.sentAt = undefined;
  }
}
