import { device } from '../core/device.ts';
import { guarded, log } from '../core/log.ts';

export type SocketState = 'connecting' | 'open' | 'closing' | 'closed';
const STATES: readonly SocketState[] = ['connecting', 'open', 'closing', 'closed'];

/** A connection that carries blocks of bytes. Its handlers run between frames; each can be taken off at any time. */
export class BinarySocket {
  onOpen: (() => void) | undefined;
  onMessage: ((bytes: Uint8Array) => void) | undefined;
  /** An "error" is always followed by a "close". */
  onError: (() => void) | undefined;
  onClose: (() => void) | undefined;

  private socket: WebSocket | undefined;

  constructor(address: string) {
    try {
      this.socket = new WebSocket(address);
    } catch (error) {
      log.error(`"${address}" is no address to connect to`, error);
      device.setTimer(() => {
        this.tell('error', this.onError);
        this.tell('close', this.onClose);
      }, 0);
      return;
    }
    this.socket.binaryType = 'arraybuffer';
    this.socket.onopen = () => this.tell('open', this.onOpen);
    this.socket.onerror = () => this.tell('error', this.onError);
    this.socket.onclose = () => this.tell('close', this.onClose);
    this.socket.onmessage = ({ data }: MessageEvent<unknown>) => {
      if (!(data instanceof ArrayBuffer)) return log.warn('a message that is no block of bytes was dropped');
      if (this.onMessage) guarded('socket message', this.onMessage, this, new Uint8Array(data));
    };
  }

  get state(): SocketState {
    return this.socket ? STATES[this.socket.readyState] : 'closed';
  }

  send(bytes: Uint8Array<ArrayBuffer>) {
    if (this.state === 'open') this.socket?.send(bytes);
    else log.warn(`${bytes.length} bytes not sent: the connection is ${this.state}`);
  }

  /** The "close" comes later, unless its handler has been taken off. */
  close() {
    this.socket?.close();
  }

  private tell(event: string, handler: (() => void) | undefined) {
    if (handler) guarded(`socket ${event}`, handler, this);
  }
}
