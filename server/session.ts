import type { WebSocket } from 'ws';
import type { Account } from './account.ts';
import { Refusal, refuse } from './feature.ts';
import type { GameServer } from './gameServer.ts';
import { leaveUnlessPlaying } from './gathering/room.ts';
import {
  answerTo,
  decode,
  type Fields,
  type Kind,
  kindNamed,
  kindOfId,
  type MessageName,
  type Messages,
  pack,
  type RequestName,
  unpack,
} from './messages.ts';
import { tellNews } from './people/news.ts';
import type { Profile } from './startingData.ts';
import type { World } from './world.ts';

/** Something went wrong here; the player may try again. */
const SERVER_ERROR = 1000;
const NOT_SIGNED_IN = 4010;
/** Stores are filled from these answers: as refusals they carry nothing but their code. */
const BARE_ERRORS: MessageName[] = ['CRespLadderEditDeck', 'CRespLadderRankReward', 'CRespTableCreate'];

/** One connection: takes the requests of a client and tells it what happens. */
export class Session {
  /** Whoever has proved to be here; signed in only after the next step. */
  visitor: Account | undefined;
  private player: Account | undefined;
  /** The answer that the running request still lacks. */
  private owed: Kind | undefined;

  constructor(
    private readonly server: GameServer,
    private readonly socket: WebSocket,
    /** What accounts begin with that are made on this connection. */
    readonly profile?: Profile,
    /** The values by which the page's address asks for a battle. */
    readonly battleWish?: string,
  ) {
    socket.on('message', (data: Buffer, isBinary) => server.later(() => this.receive(isBinary ? data : undefined)));
    socket.on('close', () => this.signOut());
    // A "close" follows.
    socket.on('error', (error) => this.log(`broken: ${error.message}`));
  }

  get world(): World {
    return this.server.world;
  }

  /** The player who is signed in here; without one the request is refused. */
  get account(): Account {
    return this.player ?? refuse(NOT_SIGNED_IN);
  }

  signIn(account: Account) {
    if (this.player !== account) this.signOut();
    this.world.renew(account);
    for (const feature of this.world.features) feature.atSignIn?.(account, this.world);
    this.player = account;
    account.session = this;
  }

  signOut() {
    if (!this.player) return;
    this.player.session = undefined;
    for (const feature of this.world.features) feature.atSignOut?.(this.player, this.world);
    leaveUnlessPlaying(this.player);
    this.player = undefined;
    tellNews(this.world);
  }

  /** Sends the player back to the sign-in; the client shows the code's text and closes the connection. */
  logOut(error_code: number) {
    this.send('CRespLogout', { error_code });
    this.signOut();
  }

  /** Breaks the connection off, as a bad line does. */
  drop() {
    this.socket.terminate();
  }

  send<Name extends MessageName>(name: Name, fields: Fields<Messages[Name]> = {} as Fields<Messages[Name]>) {
    this.sendKind(kindNamed(name), fields);
  }

  /** Answers the running request ahead of what follows from it. */
  answerNow(error_code: number) {
    this.answer({}, error_code);
  }

  private sendKind(kind: Kind, fields: object) {
    if (kind === this.owed) this.owed = undefined;
    if (this.server.silent.has(kind.name)) return;
    const frame = pack(kind, fields);
    this.server.note(this.player?.name, 'server', kind, frame);
    this.server.later(() => this.socket.send(frame));
  }

  private receive(data: Buffer | undefined) {
    // What came behind a malformed frame or is late no longer counts.
    if (this.socket.readyState !== this.socket.OPEN) return;
    const frame = data && unpack(data);
    if (!frame) {
      this.log('a malformed frame: the connection is closed');
      return this.socket.close();
    }
    const kind = kindOfId(frame.id);
    if (!kind?.name.startsWith('CReq')) return this.log(`${kind?.name ?? `id ${frame.id}`} is no request: ignored`);
    this.owed = answerTo(kind.name);
    const request = decode(kind, frame.body);
    if (!request) return this.fail({}, `${kind.name}: a body of ${frame.body.length} bytes is broken`);
    this.server.note(this.player?.name, 'client', kind, data);
    const handler = this.server.handlerOf(kind.name as RequestName);
    if (!handler) return this.fail(request, `${kind.name} is not built yet`);
    try {
      handler(request, this);
      this.answer(request, 0);
      tellNews(this.world);
    } catch (error) {
      if (error instanceof Refusal) this.answer(request, error.code);
      else this.fail(request, `${kind.name} failed`, error);
    }
  }

  /** Sends the answer if the handler hasn't; it repeats the fields of the request that it has too. */
  private answer(request: object, error_code: number) {
    const { owed } = this;
    if (!owed) return;
    const isBare = error_code !== 0 && BARE_ERRORS.includes(owed.name);
    this.sendKind(owed, isBare ? { error_code } : { ...request, error_code });
  }

  private fail(request: object, text: string, error?: unknown) {
    this.log(text, error);
    this.answer(request, SERVER_ERROR);
  }

  private log(text: string, error?: unknown) {
    this.world.log(`${this.player ? `player ${this.player.data.user.user_id}` : 'a visitor'}: ${text}`, error);
  }
}
