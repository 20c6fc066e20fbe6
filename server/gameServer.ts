import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { anyRun } from './adventure/run.ts';
import type { Battle } from './battle/hosting/battle.ts';
import type { RobotPace } from './battle/hosting/robots.ts';
import type { BattleSetup } from './battle/hosting/setup.ts';
import { seatWithRobots } from './battle/hosting/wayIn.ts';
import { announce, type BroadcastKind } from './chat/broadcasts.ts';
import { type Handler, refuse } from './feature.ts';
import { gain } from './gains.ts';
import { type InvitationKind, inviteByFriend } from './gathering/scriptedFriends.ts';
import type { Log } from './log.ts';
import type { MatchingPace } from './matching/search.ts';
import { decode, type Kind, type MessageName, type RequestName, unpack } from './messages.ts';
import { setWinsOfHeroes } from './quests/quests.ts';
import { Session } from './session.ts';
import { profileOf } from './startingData.ts';
import { World, type WorldOptions } from './world.ts';

export type GameServerOptions = WorldOptions & {
  /** Milliseconds by which every frame is late, both ways. */
  delay?: number;
};

/** A frame that was sent, decoded from its bytes. */
export type Frame = {
  /** Whoever was signed in there. */
  account: string | undefined;
  from: 'client' | 'server';
  name: MessageName;
  message: object;
};
/** An error that a client has reported. */
export type ErrorReport = { msg: string; line: unknown; errorStack: string };

type AnyHandler = (request: object, session: Session) => void;

/** More than any request or report has. */
const MOST_BYTES = 1024 * 1024;
const LOOPBACK = /^(::ffff:)?127\.|^::1$/;
/** A page that this machine serves or has as a file. */
const LOCAL_PAGE = /^[a-z]+:\/\/(localhost|127(\.\d+){3}|\[::1\])?(:\d+)?$/;

const isLocal = ({ socket, headers }: IncomingMessage) =>
  LOOPBACK.test(socket.remoteAddress ?? '') && (!headers.origin || LOCAL_PAGE.test(headers.origin));

/**
 * One world and everybody who is connected to it. Its members are switches for development and tests, and so is the
 * world: `server.world.account('normal').session?.drop()`. No message reaches them.
 */
export class GameServer {
  readonly world: World;
  /** Errors that clients have reported. */
  readonly errorReports: ErrorReport[] = [];
  /** Messages that are never sent. */
  readonly silent = new Set<MessageName>();
  /** How many of the next connections fail. */
  refuseConnections = 0;
  /** Milliseconds by which every frame is late. Lowered while frames are under way, it would change their order. */
  delay: number;

  private readonly handlers = new Map<string, AnyHandler>();
  private readonly replacements: [request: RequestName, handler: AnyHandler][] = [];
  private readonly sockets = new Set<WebSocket>();
  private readonly handshake = new WebSocketServer({ noServer: true, clientTracking: false, maxPayload: MOST_BYTES });
  private frames: Frame[] | undefined;

  constructor({ delay = 0, ...options }: GameServerOptions, log: Log) {
    this.delay = delay;
    this.world = new World(options, log);
    for (const [name, handler] of this.world.features.flatMap((feature) => Object.entries(feature))) {
      if (!name.startsWith('CReq')) continue;
      if (this.handlers.has(name)) throw new Error(`two features handle ${name}`);
      this.handlers.set(name, handler as AnyHandler);
    }
  }

  /** Handles the next request of a type otherwise: refuses it with an error code, or plays a scene of a test. */
  answerNext<Name extends RequestName>(request: Name, instead: number | Handler<Name>) {
    const handler = typeof instead === 'number' ? () => refuse(instead) : (instead as AnyHandler);
    this.replacements.push([request, handler]);
  }

  /**
   * Gives items to the player of an account, as a reward does: `give('normal', [{ Id: 100099, Count: 500 }])`. Things of
   * the adventure go to the run that he is on.
   */
  give(account: string, packs: readonly ItemPack[], reason = gamedef.ItemChangeReason.ICR_GM_ADD) {
    const player = this.world.account(account);
    gain(this.world, player, packs, reason, { run: anyRun(player.data) });
  }

  /** A player has won so many games with each hero who can win a card of his own. */
  setHeroWins(account: string, count: number) {
    setWinsOfHeroes(this.world, this.world.account(account), count);
  }

  /** Seats a player who is signed in with robots at a table of a mode, and starts its battle. */
  startBattle(account: string, modeId: number, setup: BattleSetup = {}): Battle {
    return seatWithRobots(this.world, this.world.account(account), modeId, setup);
  }

  /** Ends a player's battle now, with that result for him. */
  endBattle(account: string, result = gameconf.GameResultType.GRTWin) {
    const { room, data } = this.world.account(account);
    if (!room?.battle) throw new Error(`${account} is in no battle`);
    room.battle.endNow(data.user.user_id, result);
  }

  /** How robots play from now on, also in the battles that run. */
  setRobots(pace: RobotPace) {
    this.world.robotPace = pace;
    for (const room of this.world.rooms.values()) room.battle?.plan();
  }

  /** How matches are found from now on, also for those who wait. */
  setMatching(pace: MatchingPace) {
    this.world.matchingPace = pace;
    for (const search of this.world.queue) search.plan();
  }

  /** A scripted friend invites a player to a team, or to a room with the password "1234". Gives its id. */
  invite(account: string, kind: InvitationKind): number {
    return inviteByFriend(this.world, this.world.account(account), kind);
  }

  /** Everybody hears that the server will close, or that the player of an account, of that rank, has signed in. */
  announce(account: string, kind: BroadcastKind, rank?: number) {
    announce(this.world, kind, this.world.account(account), rank);
  }

  /** From now on every frame is added to the list that this gives. */
  record(): Frame[] {
    this.frames ??= [];
    return this.frames;
  }

  stop() {
    for (const socket of this.sockets) socket.terminate();
    this.world.clock.stop();
  }

  /**
   * Takes over a connection that asks a web server for an upgrade. That may name a profile for new accounts, such as
   * "rich", and the battle that the page wishes, such as "battle=3&heroes=1,8".
   */
  connect(request: IncomingMessage, socket: Duplex, head: Buffer, profile = '', battleWish = '') {
    if (!isLocal(request)) {
      this.world.log(`a connection from ${request.headers.origin ?? request.socket.remoteAddress} is refused`);
      socket.destroy();
    } else if (this.refuseConnections > 0) {
      this.refuseConnections--;
      socket.destroy();
    } else {
      this.handshake.handleUpgrade(request, socket, head, (client) => {
        this.sockets.add(client);
        client.on('close', () => this.sockets.delete(client));
        new Session(this, client, profileOf(profile), battleWish);
      });
    }
  }

  /** Takes the report of an error in a client: "data=" and a JSON text, in which nothing is escaped. */
  async takeReport(request: IncomingMessage, response: ServerResponse) {
    try {
      if (!isLocal(request)) throw new Error(`it comes from ${request.headers.origin}`);
      let text = '';
      for await (const part of request.setEncoding('utf8')) {
        text += part;
        if (text.length > MOST_BYTES) throw new Error('it is too long');
      }
      const report: ErrorReport = JSON.parse(text.replace(/^data=/, ''));
      this.world.log(`a client reports an error: ${report.msg} (${report.line})\n${report.errorStack}`);
      this.errorReports.push(report);
      response.writeHead(204, { 'Access-Control-Allow-Origin': '*' });
    } catch (error) {
      this.world.log('the report of an error is refused', error);
      response.writeHead(400);
    }
    response.end();
  }

  // For sessions

  handlerOf(request: RequestName): AnyHandler | undefined {
    const next = this.replacements.findIndex(([name]) => name === request);
    return next < 0 ? this.handlers.get(request) : this.replacements.splice(next, 1)[0][1];
  }

  /** Runs at once, or late if frames are to be. */
  later(run: () => void) {
    if (this.delay) setTimeout(run, this.delay);
    else run();
  }

  note(account: string | undefined, from: Frame['from'], kind: Kind, frame: Uint8Array) {
    if (!this.frames) return;
    const message = decode(kind, unpack(frame)?.body ?? frame);
    if (message) this.frames.push({ account, from, name: kind.name, message });
  }
}
