import { device, Emitter, type Handler, log } from '#engine';
import { type Fields, type MessageId, type MessageOf, ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { MessageHold } from './messageHold.ts';
import { logReceived, logSent } from './messageLog.ts';
import { ProtoDataEvent } from './protoDataEvent.ts';
import { ProtoSocketClient } from './protoSocketClient.ts';
import { getPbObj, type ProtoVO } from './protoVO.ts';
import { Reconnect } from './reconnect.ts';
import type { Senders } from './requests/index.ts';

/** "open" isn't raised for a reconnect, which signs in by itself. */
type ConnectionEvent = 'open' | 'close' | 'error';
type Subject = MessageId | ConnectionEvent;
type HandlerOf<S extends Subject> = S extends MessageId ? (message: MessageOf<S>) => void : () => void;

/** After that, an attempt to connect is given up for another one, if somebody wants it. */
const MOST_TO_OPEN_MS = 10_000;

/** The connection to the game server, and the bus of its messages. The senders, `Req…`, are in `requests/`. */
export class WebSocketMgr {
  /** Handed in by `startServices`, as they know the game. */
  static senders: Senders;
  private static single: (WebSocketMgr & Senders) | undefined;

  static get instance(): WebSocketMgr & Senders {
    WebSocketMgr.single ??= Object.assign(new WebSocketMgr(), WebSocketMgr.senders);
    return WebSocketMgr.single;
  }

  /** Where the next `Connect` goes. */
  get Host(): string {
    return GameCore.server.host;
  }
  set Host(host: string) {
    GameCore.server.host = host;
  }
  get Port(): number {
    return GameCore.server.port;
  }
  set Port(port: number) {
    GameCore.server.port = port;
  }

  /** How many requests have been handed to a connection. */
  sentCount = 0;

  private connectCount = 0;
  private readonly heardCounts = new Map<number, number>();
  private client: ProtoSocketClient | undefined;
  /** When the attempt to connect that is under way began. */
  private openingSince: number | undefined;
  private readonly bus = new Emitter();
  private readonly hold = new MessageHold((message) => this.notifyPbData(message));
  private readonly reconnect: Reconnect = new Reconnect(this);

  constructor() {
    if (WebSocketMgr.single) throw new Error('这是个单例');
  }

  // ---- subscriptions ----

  /** Handlers run in the order of subscription, the router's first; that of an error code comes after its toast. */
  on<S extends Subject>(subject: S, handler: HandlerOf<S>, owner: object) {
    this.bus.on(subject, handler as Handler, owner);
  }
  off<S extends Subject>(subject: S, handler: HandlerOf<S>, owner: object) {
    this.bus.off(subject, handler as Handler, owner);
  }
  removeAll(owner: object) {
    this.bus.removeAll(owner);
  }

  /** A number that grows with each of these messages, and with each new connection. */
  countNews(ids: readonly MessageId[]): number {
    return ids.reduce<number>((sum, id) => sum + (this.heardCounts.get(id) ?? 0), this.connectCount);
  }

  // ---- the connection ----

  get IsConnected(): boolean {
    return this.client?.Connected ?? false;
  }
  get Closed(): boolean {
    return this.client?.Closed ?? true;
  }
  get Connectting(): boolean {
    return this.openingSince !== undefined;
  }
  /** A connection is on its way, and may still open. */
  get isOpening(): boolean {
    const { openingSince } = this;
    return openingSince !== undefined && !this.Closed && device.elapsed() - openingSince < MOST_TO_OPEN_MS;
  }

  /** Opens a new connection. The one before raises nothing any more, not even the close of an earlier `Close`. */
  Connect(isRetry = false, onConnected?: () => void) {
    if (!isRetry) {
      this.reconnect.cancel();
      this.reconnect.closeBySelf = false;
      GameCore.services.login.beforeNewSignIn();
    }
    this.reconnect.retryCnt = isRetry ? this.reconnect.retryCnt + 1 : 0;
    this.dropClient();
    this.connectCount++;
    this.client = new ProtoSocketClient(this.Host, this.Port);
    this.client.on(ProtoDataEvent.ON_DATA, this.Client_OnData, this);
    this.client.once('open', () => this.Client_OnConnect(onConnected));
    this.client.on('error', this.Client_OnError, this);
    this.client.on('close', this.Client_OnClose, this);
    this.openingSince = device.elapsed();
    this.client.Connect();
  }

  /** Runs something on the open connection, or as soon as the one on its way, or else a new one, is open. */
  whenConnected(run: () => void) {
    if (this.IsConnected) run();
    else if (this.isOpening) this.client?.once('open', run);
    else this.Connect(false, run);
  }

  /** Closes the connection by the client's own will; the close that follows logs the player out. */
  Close() {
    this.reconnect.cancel();
    this.reconnect.closeBySelf = true;
    this.client?.Close(true);
    this.hold.dropWaiting();
    this.hold.release();
  }

  /** Without an open connection, or with a number that doesn't fit its field, a request is lost with a line in the log. */
  SendData<Id extends MessageId>(id: Id, fields?: Fields<MessageOf<Id>>) {
    const type = ProtoBufId.GetProto(id);
    if (!type) return log.error(`a request is lost: no type of message is known for the id ${id}`);
    const message = type.fromPartial(fields ?? {});
    logSent(id, message);
    if (!this.client) return log.warn('socket 连接不存在或已断开');
    let body: Uint8Array;
    try {
      body = type.encode(message).finish();
    } catch (error) {
      return log.error(`a request is lost: the message with the id ${id} can't be written`, error);
    }
    this.sentCount++;
    this.client.Send(id, body);
  }

  // ---- the hold ----

  /** While this is on, messages wait; whoever turns it off has them delivered, in their order. */
  get isCaching(): boolean {
    return this.hold.isOn;
  }
  set isCaching(on: boolean) {
    if (on) this.hold.begin();
    else this.hold.release();
  }

  /** Whether holds that begin from now on end by themselves. */
  set cacheTimeoutEnable(enabled: boolean) {
    this.hold.endsByItself = enabled;
  }

  // ---- the reconnect ----

  /** The connection being made or used replaces one that dropped. */
  get IsReconnect(): boolean {
    return this.reconnect.isRunning;
  }
  /** The connection closed while the app was hidden, and `handleReconnect` has yet to decide what follows. */
  get needTryReconnect(): boolean {
    return this.reconnect.isDue;
  }
  handleReconnect() {
    this.reconnect.isDue = false;
    GameCore.services.login.afterClose(this.reconnect);
  }

  /** The reconnect has succeeded. */
  clearReconnect() {
    this.reconnect.cancel();
  }

  /** For a log-out: nothing more is heard of the connection, and a reconnect that waits or runs ends with it. */
  abandon() {
    this.dropClient();
    this.hold.release();
    this.reconnect.cancel();
  }

  // ---- what the socket tells ----

  private Client_OnConnect(onConnected?: () => void) {
    this.reconnect.closeBySelf = false;
    this.openingSince = undefined;
    onConnected?.();
    if (this.IsReconnect) GameCore.reLogin();
    else this.bus.emit('open');
  }

  private Client_OnError() {
    this.openingSince = undefined;
    this.bus.emit('error');
  }

  private Client_OnClose() {
    this.openingSince = undefined;
    this.bus.emit('close');
    this.hold.dropWaiting();
    this.reconnect.isDue = true;
    if (!GameCore.appIsHide) this.handleReconnect();
  }

  private Client_OnData(frame: ProtoDataEvent) {
    const message = getPbObj(frame);
    if (message) this.hold.take(message);
    else log.warn(`未知协议id:${frame.ProtoID}`);
  }

  private notifyPbData(message: ProtoVO) {
    logReceived(message);
    this.heardCounts.set(message.protoID, (this.heardCounts.get(message.protoID) ?? 0) + 1);
    const { error_code } = message.protoData as { error_code?: number };
    if (error_code) {
      GameCore.showErrorMsg(error_code);
      if (message.protoID === ProtoBufId.CMSG_CRESPSETSHOWDECK) return;
    }
    this.bus.emit(message.protoID, message.protoData);
  }

  /** Ends the connection without a word, with all that it has left undone. */
  private dropClient() {
    this.client?.destroySelf();
    this.client?.dropListeners();
    this.client = undefined;
    this.openingSince = undefined;
    this.reconnect.isDue = false;
    this.hold.dropWaiting();
  }
}
