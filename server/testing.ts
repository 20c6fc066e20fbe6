import { onTestFinished, vi } from 'vitest';
import { WebSocket } from 'ws';
import { setLogSink } from '#engine';
import { ProtoBufId } from '#proto';
import { ProtoDataEvent } from '#src/net/protoDataEvent.ts';
import { ProtoSocketClient } from '#src/net/protoSocketClient.ts';
import { getPbObj } from '#src/net/protoVO.ts';
import { startServer } from './index.ts';
import { type Fields, kindNamed, type MessageName, type Messages, type RequestName } from './messages.ts';

type AnswerName<Request> = Request extends `CReq${infer Subject}` ? Extract<MessageName, `CResp${Subject}`> : never;

type Server = Awaited<ReturnType<typeof startServer>>;

/** Starts a game server for the test that runs. */
export async function serverForTest(options?: Parameters<typeof startServer>[0]): Promise<Server> {
  // The codec tells of each connection.
  setLogSink((level, text, error) => level === 'error' && console.error(text, error));
  const server = await startServer({ pastGames: 0, ...options });
  onTestFinished(() => server.stop());
  return server;
}

/** A player at the other end of a real socket, who speaks with the game's own codec. */
export class TestPlayer {
  /** Everything that the server has sent, in its order. */
  readonly heard: { name: string; message: object }[] = [];
  private readonly socket: ProtoSocketClient;
  private waiting: (() => void)[] = [];
  /** How much had been heard when the last request went out. */
  private asked = 0;

  private constructor(port: number) {
    this.socket = new ProtoSocketClient('127.0.0.1', port);
    this.socket.on(ProtoDataEvent.ON_DATA, (event: ProtoDataEvent) => {
      const vo = getPbObj(event);
      if (vo) this.heard.push({ name: vo.protoName, message: vo.protoData });
      this.wake();
    });
    for (const event of ['open', 'close']) this.socket.on(event, () => this.wake());
  }

  /** Gives a player even if the server refuses the connection; `isClosed` tells. */
  static async connect({ port }: Server): Promise<TestPlayer> {
    ProtoBufId.Init();
    vi.stubGlobal('WebSocket', WebSocket);
    const player = new TestPlayer(port);
    player.socket.Connect();
    await player.until(() => player.socket.Connected || player.isClosed);
    return player;
  }

  /** Signs in as a debug client does, and hears all that follows. */
  static async signIn(server: Server, account: string): Promise<TestPlayer> {
    const player = await TestPlayer.connect(server);
    const { user_id } = await player.ask('CReqAccountAuth', { account });
    await player.ask('CReqLogin', { user_id });
    await player.ask('CReqServerTime');
    await player.hear('CNotifyGuildData');
    return player;
  }

  get isClosed() {
    return this.socket.Closed;
  }

  /** The names of what has come since the last request. */
  get names(): string[] {
    return this.heard.slice(this.asked).map(({ name }) => name);
  }

  send<Name extends RequestName>(name: Name, fields = {} as Fields<Messages[Name]>) {
    const { id, type } = kindNamed(name);
    this.asked = this.heard.length;
    this.socket.Send(id, type.encode(type.fromPartial(fields)).finish() as Uint8Array<ArrayBuffer>);
  }

  /** Sends a request and gives its answer. */
  ask<Name extends RequestName>(name: Name, fields = {} as Fields<Messages[Name]>) {
    this.send(name, fields);
    return this.hear(name.replace('CReq', 'CResp') as AnswerName<Name>);
  }

  /** The first message of that name since the last request; waits for it. */
  async hear<Name extends MessageName>(name: Name): Promise<Messages[Name]> {
    const find = () => this.heard.slice(this.asked).find((heard) => heard.name === name);
    await this.until(() => find() || this.isClosed);
    const found = find();
    if (!found) throw new Error(`the connection closed before ${name} came`);
    return found.message as Messages[Name];
  }

  /** Waits for all that the server has sent so far; `names` goes on from the request before. */
  async catchUp() {
    const { asked } = this;
    await this.ask('CReqHeartBeat');
    this.heard.splice(
      this.heard.findLastIndex(({ name }) => name === 'CRespHeartBeat'),
      1,
    );
    this.asked = asked;
  }

  async until(condition: () => unknown) {
    while (!condition()) await new Promise<void>((go) => this.waiting.push(go));
  }

  close() {
    this.socket.destroySelf();
  }

  private wake() {
    for (const go of this.waiting.splice(0)) go();
  }
}
