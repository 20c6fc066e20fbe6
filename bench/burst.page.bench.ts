/*
 * A burst of 200 recorded frames reaches the client's real connection in a single `onmessage`
 * call, and the time of that call is given in frames. `Socket` replaces the global `WebSocket`
 * before `Connect`, so the connection made there can be fed by hand through `Socket.last`. The
 * same bytes are sent with two settings of the log sink, which sets the cost of logging apart from
 * the rest.
 */
import { STEP_SECONDS, setLogSink } from '#engine';
import { ProtoBufId } from '#proto';
import { loadTables } from '#src/data/config/managers.ts';
import { ByteBuffer } from '#src/net/byteBuffer.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import type { Bench } from './bench.ts';
import { frames } from './heard.ts';
import { timesOf } from './screen.ts';

const MESSAGES = 200;

/** Takes the place of the page's socket: bytes arrive inside a call of its `onmessage`. */
class Socket {
  /**
   * The socket made last, kept here because the connection makes it itself and hands it to nobody.
   */
  static last: Socket;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  constructor() {
    Socket.last = this;
  }
}

export const bench: Bench = {
  name: 'Frames that a burst of 200 messages takes to be decoded, logged, routed and delivered',
  aim: 'at most 1',
  async run() {
    serveResources();
    startServices();
    await loadTables();
    Object.assign(globalThis, { WebSocket: Socket });
    const connection = WebSocketMgr.instance;
    connection.Connect();

    const burst = new ByteBuffer();
    for (let i = 0; i < MESSAGES; i++) burst.writeBytes(frames[i % frames.length].bytes);
    // The slice copies just the bytes in use, so the buffer holds no spare room behind the last
    // message.
    const data = burst.bytes.slice().buffer;
    let turns = 0;
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYTURN, () => turns++, bench);
    const run = () => Socket.last.onmessage?.({ data });
    // A debugger drives this page, which makes each line on its console costly.
    const times = await timesOf({ run, prepare: () => setLogSink(() => {}) }, { run, prepare: () => setLogSink() });
    // Without this check, a burst that was dropped on its way would pass for a very fast one.
    if (!turns) throw new Error('no message was delivered');
    // From milliseconds to a share of a step: with a step of 0.02 seconds, 10 ms would give 0.50.
    const [alone, watched] = times.map((milliseconds) => (milliseconds / 1000 / STEP_SECONDS).toFixed(2));
    return `${alone} without the console, ${watched} with a debugger listening to it`;
  },
};
