/*
 * Drives a frame from raw bytes to a decoded message and checks the events and log lines that come
 * out. `stream` builds the input and `listeningClient` gathers what is raised, so the framing
 * tests call `parseData` without a socket; one test runs over a real local server. The log sink
 * fills the shared `logged`, which is emptied before each test because some tests compare the
 * whole of it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { setLogSink } from '#engine';
import { cmsg, logicmsg, ProtoBufId } from '#proto';
import { ByteBuffer } from './byteBuffer.ts';
import { PbValueUtil } from './pbValueUtil.ts';
import { ProtoDataEvent } from './protoDataEvent.ts';
import { ProtoSocketClient } from './protoSocketClient.ts';
import { getPbObj } from './protoVO.ts';

const logged: string[] = [];

beforeEach(() => {
  logged.length = 0;
  setLogSink((_, text) => logged.push(text));
  ProtoBufId.Init();
});
afterEach(() => {
  setLogSink();
  vi.unstubAllGlobals();
});

/**
 * A given `length` replaces the true one in the header, so a frame can lie about its size. The
 * returned view stays good because each call has a buffer of its own.
 */
function stream(...frames: [id: number, body: number[], length?: number][]) {
  const bytes = new ByteBuffer();
  for (const [id, body, length] of frames) {
    bytes.writeUnsignedInt(length ?? body.length);
    bytes.writeUnsignedInt(id);
    bytes.writeBytes(body);
  }
  return bytes.bytes;
}

/** A client without a connection, and what it raises. */
function listeningClient() {
  const client = new ProtoSocketClient('localhost', 0);
  const heard: [id: number, body: number[]][] = [];
  client.on(ProtoDataEvent.ON_DATA, ({ ProtoID, ProtoData }: ProtoDataEvent) => heard.push([ProtoID, [...ProtoData]]));
  return { client, heard };
}

test('a stream gives the same frames wherever it is cut', () => {
  const long = Array.from({ length: 300 }, (_, i) => i % 256);
  // The 300 bytes need two bytes of the length field, and ids above 2^31 would turn negative if
  // they were read as signed.
  const frames: [number, number[]][] = [
    [3188183135, [1, 2, 3]],
    [7, []],
    [8, []],
    [4294967295, long],
    [9, [0]],
  ];
  const bytes = stream(...frames);
  // The 344 bytes are cut twice, with a middle part of at most 12 bytes. With `first` 30 the cuts
  // are at 30 and 34: the fourth frame starts at 27, so the first cut splits its length field
  // after 3 bytes and the second its header after 7.
  for (let first = 0; first <= bytes.length; first++) {
    const { client, heard } = listeningClient();
    const second = Math.min(bytes.length, first + (first % 13));
    for (const part of [bytes.slice(0, first), bytes.slice(first, second), bytes.slice(second)]) client.parseData(part);
    expect(heard).toEqual(frames);
  }
  const { client, heard } = listeningClient();
  for (const byte of bytes) client.parseData(new Uint8Array([byte]));
  expect(heard).toEqual(frames);
});

// A frame of 10 bytes cut at 9 is joined in a buffer that the client uses again. The bodies are
// kept here without a copy: if they pointed into that buffer, the second frame would turn the
// first body into [2, 2].
test('bodies keep their bytes while later frames arrive', () => {
  const { client } = listeningClient();
  const bodies: Uint8Array[] = [];
  client.on(ProtoDataEvent.ON_DATA, (event: ProtoDataEvent) => bodies.push(event.ProtoData));
  for (const value of [1, 2]) {
    const bytes = stream([5, [value, value]]);
    client.parseData(bytes.slice(0, 9));
    client.parseData(bytes.slice(9));
  }
  expect(bodies).toEqual([new Uint8Array([1, 1]), new Uint8Array([2, 2])]);
});

test('an impossible length closes the connection, and nothing is raised after a close', () => {
  const { client, heard } = listeningClient();
  client.parseData(stream([1, []], [2, [1], 0xffffff00], [3, []]));
  client.parseData(stream([4, []]));
  expect([heard, client.Closed]).toEqual([[[1, []]], true]);
  expect(logged).toEqual(["a frame of 4294967040 bytes can't be right: the connection is closed"]);

  // The close comes from inside the event of frame 1, while frame 2 is already in the block: the
  // loop has to look at `closed` before each frame.
  const left = listeningClient();
  left.client.on(ProtoDataEvent.ON_DATA, () => left.client.Close());
  left.client.parseData(stream([1, []], [2, []]));
  expect(left.heard).toEqual([[1, []]]);
});

test('unknown and broken messages are named in the log and dropped', () => {
  const login = cmsg.CRespLogin.encode(cmsg.CRespLogin.create({ user: { nickname: '雷神' } })).finish();
  const read = (id: number, body: Iterable<number>) => getPbObj(new ProtoDataEvent(id, new Uint8Array([...body])));
  const vo = read(ProtoBufId.CMSG_CRESPLOGIN, login);
  expect(vo?.protoName).toBe('CRespLogin');
  expect(vo?.protoData).toMatchObject({ user: { nickname: '雷神' } });
  const broken = [login.slice(0, -1), [...login, 0, 0], [0xff], [8], [11, 12, 13]];
  for (const body of broken) expect(read(ProtoBufId.CMSG_CRESPLOGIN, body)).toBeUndefined();
  expect(read(0, login)).toBeUndefined();
  // An id can stand in `ProtoBufId` and still have no type to decode it; it is logged just like
  // the unknown 0.
  expect(read(ProtoBufId.LOGICMSG_TARGETDATA, [])).toBeUndefined();
  expect(logged).toEqual([
    ...broken.map((body) => `CRespLogin: a body of ${body.length} bytes is broken and dropped`),
    `协议包名未找到~~~0 (${login.length} bytes)`,
    '协议包名未找到~~~3859500767 (0 bytes)',
  ]);
});

test('a connection opens, carries frames and closes with the events that were asked for', async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  const server = new WebSocketServer({ port: 0 });
  const received: string[] = [];
  server.on('connection', (socket) => {
    socket.on('message', (data: Buffer) => {
      received.push(data.toString('hex'));
      socket.send(data);
    });
  });
  const connect = async () => {
    const client = new ProtoSocketClient('localhost', (server.address() as { port: number }).port);
    const events: string[] = [];
    for (const name of ['open', 'close', 'error', 'on_data']) client.on(name, () => events.push(name));
    client.Connect();
    // The handshake can't be over yet, so this frame is lost with a warning, which `pop` takes off
    // the log.
    client.Send(1);
    expect(logged.pop()).toBe('socket 连接不存在或已断开');
    await vi.waitFor(() => expect(events).toEqual(['open']));
    return { client, events };
  };

  const one = await connect();
  one.client.Send(ProtoBufId.CMSG_CREQLOGIN);
  one.client.Send(ProtoBufId.CMSG_CREQLOGIN, new Uint8Array([8, 255, 1]));
  await vi.waitFor(() => expect(one.events).toEqual(['open', 'on_data', 'on_data']));
  // Length, then id, each with its low byte first: the length 3 is written 03000000, and a missing
  // body counts as 0.
  expect(received).toEqual(['000000000ca187df', '030000000ca187df08ff01']);

  one.client.Close(true);
  // This second call returns early, as the client counts as closed at once. If it detached the
  // handlers, the "close" awaited below would never come.
  one.client.Close();
  expect([one.client.Connected, one.client.Closed]).toEqual([false, true]);
  await vi.waitFor(() => expect(one.events.slice(3)).toEqual(['close']));

  // Three ways to end without a "close": in the last, `destroySelf` takes back the event that
  // `Close(true)` had kept.
  const silent = [await connect(), await connect(), await connect()];
  silent[0].client.Close();
  silent[1].client.destroySelf();
  silent[2].client.Close(true);
  silent[2].client.destroySelf();
  await vi.waitFor(() => expect(server.clients.size).toBe(0));
  for (const { events } of silent) expect(events).toEqual(['open']);

  const refused = new ProtoSocketClient('localhost', 1);
  const events: string[] = [];
  for (const name of ['open', 'close', 'error']) refused.on(name, () => events.push(name));
  refused.Connect();
  await vi.waitFor(() => expect(events).toEqual(['error', 'close']));
  server.close();
});

test('numbers of 64 bits and absent values', () => {
  const { tonumber, tobool, toLong, isLongEqual } = PbValueUtil;
  expect([undefined, null, false, 0, 5, 2n ** 40n, '12'].map(tonumber)).toEqual([0, 0, 0, 0, 5, 2 ** 40, 12]);
  expect([undefined, null, false, true].map(tobool)).toEqual([false, false, false, true]);
  const long = { lo: 4294967295, hi: 4294967295 };
  expect([toLong(2n ** 64n - 1n), toLong('18446744073709551615')]).toEqual([long, long]);
  expect(toLong(2 ** 32 + 5)).toEqual({ lo: 5, hi: 1 });
  const notice = logicmsg.CNotifyGameData.create({ game_id: '9007199254740993' });
  const decoded = logicmsg.CNotifyGameData.decode(logicmsg.CNotifyGameData.encode(notice).finish());
  // 9007199254740993 is 2^53 + 1, which a number would round to the value of the next line; the
  // two must stay apart.
  expect(isLongEqual(decoded.game_id, 9007199254740993n)).toBe(true);
  expect(isLongEqual(decoded.game_id, '9007199254740992')).toBe(false);
  expect([isLongEqual(undefined, undefined), isLongEqual(null, 5), isLongEqual(5, toLong(5))]).toEqual([
    false,
    false,
    true,
  ]);
});
