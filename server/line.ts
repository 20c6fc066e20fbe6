import { EventEmitter } from 'node:events';
import type { WebSocket } from 'ws';
import type { GameServer } from './gameServer.ts';
import { Session } from './session.ts';

const [CONNECTING, OPEN, CLOSING, CLOSED] = [0, 1, 2, 3];

/** Stands in for a page's `WebSocket`, and leads to a server in the same process. It runs on plain timers, also fake ones. */
export class Line {
  readyState = CONNECTING;
  onopen?: () => void;
  onerror?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;

  /** What the server takes for its socket. */
  private readonly farEnd = Object.assign(new EventEmitter(), {
    OPEN,
    readyState: OPEN,
    send: (frame: Uint8Array) => setTimeout(() => this.deliver(frame)),
    close: () => setTimeout(() => this.end()),
    terminate: () => setTimeout(() => this.end()),
  });

  constructor(server: GameServer) {
    setTimeout(() => {
      if (this.readyState !== CONNECTING) return;
      if (server.refuseConnections > 0) {
        server.refuseConnections--;
        this.onerror?.();
        return this.end();
      }
      new Session(server, this.farEnd as unknown as WebSocket);
      this.readyState = OPEN;
      this.onopen?.();
    }, server.delay);
  }

  send(bytes: Uint8Array) {
    const frame = Buffer.from(bytes);
    setTimeout(() => this.farEnd.emit('message', frame, true));
  }

  close() {
    if (this.readyState === CLOSED) return;
    this.readyState = CLOSING;
    setTimeout(() => this.end());
  }

  /** Bytes arrive at the page, inside this call. */
  deliver(bytes: Uint8Array) {
    if (this.readyState === OPEN) this.onmessage?.({ data: bytes.slice().buffer });
  }

  private end() {
    if (this.readyState === CLOSED) return;
    this.readyState = this.farEnd.readyState = CLOSED;
    this.farEnd.emit('close');
    this.onclose?.();
  }
}
