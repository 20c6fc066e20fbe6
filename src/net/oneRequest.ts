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
  /** The number of that connection, and how many answers are to come on it. */
  private line = 0;
  private awaited = 1;

  constructor(...answers: MessageId[]) {
    this.answers = answers;
  }

  get isUnderWay(): boolean {
    const connection = WebSocketMgr.instance;
    if (this.sentAt === undefined || !connection.IsConnected || this.line !== connection.countNews([])) return false;
    return connection.countNews(this.answers) < this.sentAt + this.awaited;
  }

  /** The line was lost before the answer: the server may have done it or not. */
  get isLost(): boolean {
    if (this.sentAt === undefined) return false;
    const connection = WebSocketMgr.instance;
    const heardSince = connection.countNews(this.answers) - connection.countNews([]) - (this.sentAt - this.line);
    return connection.countNews([]) !== this.line && heardSince < this.awaited;
  }

  /** Runs `request` unless the one before still waits, and tells whether it did. */
  send(request: () => void): boolean {
    if (this.isUnderWay) return false;
    const connection = WebSocketMgr.instance;
    const { sentCount } = connection;
    request();
    // What has never left gets no answer.
    if (connection.sentCount === sentCount) return true;
    this.sentAt = connection.countNews(this.answers);
    this.line = connection.countNews([]);
    this.awaited = 1;
    return true;
  }
  /** The same for as many requests as `requests` sends: it is free when each has its answer. */
  sendAll(requests: () => void): boolean {
    const { sentCount } = WebSocketMgr.instance;
    const isSent = this.send(requests);
    if (isSent) this.awaited = WebSocketMgr.instance.sentCount - sentCount;
    return isSent;
  }

  free() {
    this.sentAt = undefined;
  }
}
