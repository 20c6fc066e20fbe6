import { BinarySocket, Emitter, log } from '#engine';
import { ByteBuffer, readUnsignedInt } from './byteBuffer.ts';
import { ProtoDataEvent } from './protoDataEvent.ts';

// A frame: the length of its body, the id of its message, the body.
const LENGTH_BYTES = 4;
const HEADER_BYTES = 8;
/** Far more than any message has. */
const MAX_BODY_BYTES = 16 * 1024 * 1024;

/** One connection to the game server. Raises "open", "close", "error" and, for each frame, "on_data". */
export class ProtoSocketClient extends Emitter {
  private webSocket: BinarySocket | undefined;
  private closed = false;
  private readonly bytes = new ByteBuffer();
  /** The beginning of a frame whose rest is still to come. */
  private readonly bytesReceived = new ByteBuffer();
  /** How many bytes must come before that frame is looked at again; 0 without one. */
  private nextBytes = 0;

  constructor(
    public Host: string,
    public Port: number,
  ) {
    super();
  }

  get Connected() {
    return this.webSocket?.state === 'open';
  }

  get Closed() {
    return this.closed;
  }

  Connect() {
    this.destroySelf();
    this.closed = false;
    this.nextBytes = 0;
    // Browsers forbid plain sockets to a page that came by HTTPS.
    const scheme = globalThis.location?.protocol === 'https:' ? 'wss' : 'ws';
    const socket = new BinarySocket(`${scheme}://${this.Host}:${this.Port}`);
    this.webSocket = socket;
    socket.onMessage = (block) => this.parseData(block);
    socket.onOpen = () => {
      log.info('websocket 连接成功');
      this.emit('open');
    };
    socket.onError = () => {
      log.warn('websocket 连接出错');
      this.emit('error');
    };
    socket.onClose = () => {
      log.info('websocket 连接关闭');
      this.closed = true;
      this.detach();
      this.emit('close');
    };
  }

  /** No more frames are raised. The "close" is, once the socket has closed, if `keepEvents` is set. */
  Close(keepEvents = false) {
    if (this.closed) return;
    this.closed = true;
    if (!keepEvents) this.detach();
    this.webSocket?.close();
  }

  /** Ends the connection; it raises nothing any more, not even the "close" of an earlier `Close`. */
  destroySelf() {
    this.Close();
    this.detach();
    this.webSocket = undefined;
  }

  /** Sends one frame; without an open connection it is lost. */
  Send(id: number, body?: Uint8Array) {
    if (!this.webSocket || !this.Connected) return log.warn('socket 连接不存在或已断开');
    this.bytes.clear();
    this.bytes.writeUnsignedInt(body?.length ?? 0);
    this.bytes.writeUnsignedInt(id);
    if (body) this.bytes.writeBytes(body);
    this.webSocket.send(this.bytes.bytes);
  }

  /**
   * Takes the next bytes of the stream, wherever it was cut, and raises each frame that they complete.
   * The bodies point into the block, so it must not be used again.
   */
  parseData(block: Uint8Array) {
    if (!block.length) return log.warn('收到无效长度为空的数据');
    if (!this.nextBytes) return this.cutFrames(block);
    this.bytesReceived.writeBytes(block);
    this.nextBytes = Math.max(0, this.nextBytes - block.length);
    if (!this.nextBytes) this.cutFrames(this.bytesReceived.bytes.slice());
  }

  private cutFrames(block: Uint8Array) {
    const socket = this.webSocket;
    let at = 0;
    while (at < block.length) {
      // A listener may have ended this connection, and a last block may come after its end.
      if (this.closed || this.webSocket !== socket) return;
      const left = block.length - at;
      const bodyLength = left < LENGTH_BYTES ? 0 : readUnsignedInt(block, at);
      if (bodyLength > MAX_BODY_BYTES) {
        log.error(`a frame of ${bodyLength} bytes can't be right: the connection is closed`);
        return this.Close(true);
      }
      const size = HEADER_BYTES + bodyLength;
      if (left < size) {
        this.bytesReceived.clear();
        this.bytesReceived.writeBytes(block.subarray(at));
        this.nextBytes = left < LENGTH_BYTES ? LENGTH_BYTES - left : size - left;
        return;
      }
      const id = readUnsignedInt(block, at + LENGTH_BYTES);
      const body = block.subarray(at + HEADER_BYTES, at + size);
      this.emit(ProtoDataEvent.ON_DATA, new ProtoDataEvent(id, body));
      at += size;
    }
  }

  private detach() {
    if (!this.webSocket) return;
    this.webSocket.onOpen = undefined;
    this.webSocket.onMessage = undefined;
    this.webSocket.onError = undefined;
    this.webSocket.onClose = undefined;
  }
}
