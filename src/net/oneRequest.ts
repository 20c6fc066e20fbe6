import type { MessageId } from '#proto';
import { WebSocketMgr } from './webSocketMgr.ts';

/** Seconds until a request that has no answer of its own may be sent again: more than a slow line takes. */
export const REST_WITHOUT_ANSWER = 5;

/**
 * Lets a window or component have one request under way. It is free again when one of its answers comes, be it a
 * refusal, and before any handler hears that; when the line is lost; and when its owner says so.
 */
export class OneRequest {
  private readonly answers: readonly MessageId[];
  /**
   * The connection's count when the last request left, the number of that connection, and how many answers are to come on
   * it. Nothing subscribes, so nothing has to end with the owner.
   */
  private last: { sentAt: number; line: number; awaited: number } | undefined;

  constructor(...answers: MessageId[]) {
    this.answers = answers;
  }

  get isUnderWay(): boolean {
    const { last } = this;
    const connection = WebSocketMgr.instance;
    if (!last || !connection.IsConnected || last.line !== connection.countNews([])) return false;
    return connection.countNews(this.answers) < last.sentAt + last.awaited;
  }

  /** The line was lost before the answer: the server may have done it or not. */
  get isLost(): boolean {
    const { last } = this;
    if (!last) return false;
    const connection = WebSocketMgr.instance;
    const heardSince = connection.countNews(this.answers) - connection.countNews([]) - (last.sentAt - last.line);
    return connection.countNews([]) !== last.line && heardSince < last.awaited;
  }

  /** Runs `request` unless the one before still waits, and tells whether it did. */
  send(request: () => void): boolean {
    if (this.isUnderWay) return false;
    const connection = WebSocketMgr.instance;
    const { sentCount } = connection;
    request();
    // What has never left gets no answer.
    if (connection.sentCount === sentCount) return true;
    this.last = { sentAt: connection.countNews(this.answers), line: connection.countNews([]), awaited: 1 };
    return true;
  }
  /** The same for as many requests as `requests` sends: it is free when each has its answer. */
  sendAll(requests: () => void): boolean {
    const { sentCount } = WebSocketMgr.instance;
    const isSent = this.send(requests);
    if (isSent && this.last) this.last.awaited = WebSocketMgr.instance.sentCount - sentCount;
    return isSent;
  }

  free() {
    this.last = undefined;
  }
}
