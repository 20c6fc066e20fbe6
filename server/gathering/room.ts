import { cmsg, gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import type { Battle } from '../battle/hosting/battle.ts';
import type { Fields, MessageName, Messages } from '../messages.ts';
import { type Looks, looksOf } from '../people/looks.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

/** Somebody on a seat, counted from 1: a person with an account, or a robot or scripted person. */
export type Player = { readonly userId: number; seat: number; isReady: boolean; hasFled?: boolean } & (
  | { readonly account: Account }
  | { readonly account?: undefined; readonly looks: Looks }
);

const FIRST_ID = 100_000;
const IDS = 900_000;
/** Nothing follows when they have run out. */
const HOST_WAIT = { wait_type: 0, wait_time: 30 };
const HOST_WAIT_ENDS = { wait_type: 1 };

/** A table that players have gathered at. It tells them of who comes and goes, and ends with its last person. */
export class Room {
  readonly id: number;
  readonly players: Player[] = [];
  readonly closedSeats = new Set<number>();
  setting = { pw: '', is_random_seat: false };
  hostId = 0;
  /** The players came through the queue, to whose window their clients return. */
  isFromQueue = false;
  battle: Battle | undefined;
  /** The host whose countdown the players have been told of. */
  private awaitedHostId = 0;

  constructor(
    private readonly world: World,
    readonly mode: ModeConf,
    /** The players were brought together for one game, and the table ends with it. */
    readonly isMatched = false,
    /** The place of an adventure's battle. */
    readonly stageId = 0,
  ) {
    do this.id = FIRST_ID + Math.floor(world.random() * IDS);
    while (world.rooms.has(this.id));
    world.rooms.set(this.id, this);
  }

  /** A matched table is closed to changes from its first moment. */
  get isPlaying(): boolean {
    return !!this.battle || this.isFromQueue;
  }

  get freeSeats(): number[] {
    const seats = Array.from({ length: this.mode.MaxPlayerCount }, (_, i) => i + 1);
    return seats.filter((seat) => !this.closedSeats.has(seat) && !this.players.some((player) => player.seat === seat));
  }

  get isAllReady(): boolean {
    return this.players.every(({ isReady, userId }) => isReady || userId === this.hostId);
  }

  /** Nothing but the host's word is missing. */
  get awaitsHost(): boolean {
    return this.players.length >= this.mode.MinPlayerCount && this.isAllReady;
  }

  player(userId: number): Player | undefined {
    return this.players.find((player) => player.userId === userId);
  }

  /** Sends a message to everybody here who is connected. */
  tell<Name extends MessageName>(name: Name, fields?: Fields<Messages[Name]>) {
    for (const { account } of this.players) account?.session?.send(name, fields);
  }

  /** Gives a person the first free seat; the first of them is the host. */
  enter(account: Account) {
    const userId = account.data.user.user_id;
    this.hostId ||= userId;
    this.seat({ userId, account, seat: this.freeSeats[0], isReady: false });
    account.room = this;
    account.session?.send('CNotifyTableInfo', tableInfo(this));
    for (const seat_pos of this.closedSeats)
      account.session?.send('CNotifyTableSeatStatus', { seat_pos, is_close: true });
    this.updateCountdown();
  }

  addRobot(looks: Looks, seat: number) {
    this.seat({ userId: looks.user_id, looks, seat, isReady: true });
    this.updateCountdown();
  }

  setReady(player: Player, is_ready: boolean) {
    player.isReady = is_ready;
    this.tell('CNotifyTableReady', { info: [{ user_id: player.userId, is_ready }] });
    this.updateCountdown();
  }

  /** The host's seat counts down while the game waits only for him. */
  private updateCountdown() {
    if (this.isMatched || this.battle) return;
    const awaited = this.awaitsHost ? this.hostId : 0;
    if (awaited !== this.awaitedHostId) this.tell('CNotifyWaitHostStartGame', awaited ? HOST_WAIT : HOST_WAIT_ENDS);
    this.awaitedHostId = awaited;
  }

  private seat(player: Player) {
    this.tell('CNotifyTableOtherJoin', { table_id: this.id, user_info: seatInfo(player, this.mode) });
    this.players.push(player);
  }

  /** During a game this is flight: the others keep him at the table, where a robot may play his seat. */
  leave(userId: number) {
    const player = this.player(userId);
    if (!player) return;
    this.battle?.onFlight(userId);
    const leave = {
      table_id: this.id,
      leave_user_id: userId,
      is_match_table: this.isFromQueue,
      mode_id: this.mode.ModeId,
    };
    if (this.battle || this.isMatched) player.account?.session?.send('CNotifyTableLeave', leave);
    else this.tell('CNotifyTableLeave', leave);
    this.players.splice(this.players.indexOf(player), 1);
    if (player.account) player.account.room = undefined;
    if (player.account && this.battle)
      this.players.push({
        userId,
        seat: player.seat,
        isReady: true,
        looks: looksOf(player.account, this.mode),
        hasFled: true,
      });

    const heir = this.players.find((other) => other.account);
    if (!heir) {
      // Who has left it dead still gets his result.
      if (!this.battle?.isAwaited) this.battle?.stop();
      this.world.rooms.delete(this.id);
    } else if (userId === this.hostId) {
      this.hostId = heir.userId;
      this.tell('CNotifyTableHost', { host_user_id: this.hostId });
    }
    this.updateCountdown();
  }

  startGame(battle: Battle) {
    this.battle = battle;
    this.closedSeats.clear();
    this.awaitedHostId = 0;
    this.tell('CNotifyTableStart');
  }

  /** A room goes on without those who have fled or lost their line; everybody else has to get ready again. */
  endGame() {
    const { battle } = this;
    battle?.stop();
    this.battle = undefined;
    const goes = ({ account, userId, hasFled }: Player) =>
      hasFled || (account && (this.isMatched || !battle?.isFollowedBy(userId)));
    for (const player of this.players) player.isReady = !player.account;
    for (const { userId } of this.players.filter(goes)) this.leave(userId);
    this.tell('CNotifyTableInfo', tableInfo(this));
    // With the information the clients have forgotten any countdown.
    this.awaitedHostId = 0;
    this.updateCountdown();
  }
}

/** A player's connection has ended: his client forgets a room, but comes back to a game. */
export function leaveUnlessPlaying({ room, data }: Account) {
  if (room?.battle) room.battle.onDrop(data.user.user_id);
  else room?.leave(data.user.user_id);
}

export function tableInfo({
  id,
  mode,
  hostId,
  players,
  setting,
  isMatched,
  stageId,
}: Room): Fields<cmsg.CNotifyTableInfo> {
  const hasBosses = mode.RuleType === gameconf.GameRuleType.GRTFactionBattle;
  return {
    table_id: id,
    game_mode: mode.ModeId,
    stage_id: stageId,
    host_user_id: hostId,
    user_info: players.map((player) => seatInfo(player, mode)),
    setting,
    ...(isMatched && {
      join_type: gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH,
      mark: cmsg.CNotifyTableInfo_Mark.MATCH,
    }),
    boss_list: hasBosses ? rows('mode', 'FactionBattleConf')[0].Boss?.map((boss) => boss.HeroId) : [],
  };
}

const seatInfo = (player: Player, mode: ModeConf): Fields<cmsg.CNotifyTableInfo_TableUserInfo> => ({
  user_info: player.account ? looksOf(player.account, mode) : player.looks,
  seat: player.seat,
  is_ready: player.isReady,
});
