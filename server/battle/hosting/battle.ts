import { gameconf, logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { TUTORIAL_MODE } from '../../gathering/admission.ts';
import type { Room } from '../../gathering/room.ts';
import type { Messages } from '../../messages.ts';
import { looksOf } from '../../people/looks.ts';
import type { FinishedGame } from '../../records/finishedGame.ts';
import type { Session } from '../../session.ts';
import { LAST_GUIDE } from '../../startingData.ts';
import type { World } from '../../world.ts';
import { createMatch, type Match, type Move, type Reply, type Told } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import { Attendance } from './attendance.ts';
import { Contestant } from './contestant.ts';
import { arenaChoice } from './heroOffer.ts';
import { HeroPick } from './heroPick.ts';
import type { Partners } from './partners.ts';
import { finishGame, recordGame } from './records.ts';
import { announceRewards, type Ending, type Game, type Result, resultsOf } from './results.ts';
import { moveRobot, robotDelay } from './robots.ts';
import { seatsOf } from './seating.ts';
import type { BattleSetup } from './setup.ts';
import { payForSwap } from './swap.ts';

const { PLAYER_STATE_NORMAL, PLAYER_STATE_DISCONNECTED, PLAYER_STATE_ESCAPE } = logicmsg.PlayerState;
const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;

const NOT_NOW = 900000;
const NOT_YOUR_ROLE = 900001;
/** Seconds beyond the time that was told: a client may still be showing earlier effects. */
const GRACE = 5;
/** The heroes' entry, behind which the first question waits in a client. */
const ENTRY_SECONDS = 3;
const BROKEN_OFF: Ending = { winners: [], statistics: {} };

/** A match at a table: connects its rules with the players' connections, the clock and the robots. */
export class Battle {
  readonly match: Match;
  /** For tests: runs whenever everything that follows from one move has been sent. */
  afterStep: (() => void) | undefined;
  private readonly game: Game;
  private readonly attendance: Attendance;
  private pick: HeroPick;
  private readonly appointments: (() => void)[] = [];
  /** The question that the heroes' entry keeps waiting. */
  private firstWaitId: number | undefined;

  static start(world: World, room: Room, setup: BattleSetup = {}): Battle {
    const battle = new Battle(world, room, setup);
    room.startGame(battle);
    battle.step([...battle.match.begin(), ...battle.openPick()]);
    return battle;
  }

  private constructor(
    private readonly world: World,
    private readonly room: Room,
    private readonly setup: BattleSetup,
  ) {
    const { mode } = room;
    const seats = seatsOf(world, room, setup);
    this.game = { id: world.nextGameId++, mode, startTime: world.clock.now };
    this.match = createMatch({
      modeId: mode.ModeId,
      gameId: this.game.id,
      seats,
      random: () => world.random(),
      now: () => world.clock.now,
      firstSeat: setup.firstSeat || undefined,
      paySwap: (roleId, itemId) => payForSwap(this.contestants.find((one) => one.roleId === roleId)?.account, itemId),
    });
    const contestants = this.match.roles.map((role) => {
      const account = room.player(role.userId)?.account;
      const ofSeat = seats.find(({ seat }) => seat === role.seat)?.choice;
      const ofPerson = account && setup.hero;
      return new Contestant(role, account, ofSeat ?? ofPerson ?? arenaChoice(world, mode, account));
    });
    this.attendance = new Attendance(contestants);
    this.pick = this.newPick();
  }

  get contestants(): readonly Contestant[] {
    return this.attendance.contestants;
  }

  // Requests. Their answers go out before what follows from them.

  banHero(session: Session, answer: Messages['CReqBanHero']) {
    const one = this.attendance.playedOn(session);
    if (answer.src_role_id !== one.roleId) refuse(NOT_YOUR_ROLE);
    const told = this.pick.ban(one, answer);
    session.answerNow(0);
    this.step(told);
  }

  selectHero(session: Session, answer: Messages['CReqSelectHero']) {
    const one = this.attendance.playedOn(session);
    if (answer.src_role_id !== one.roleId) refuse(NOT_YOUR_ROLE);
    if (this.pick.isBanning) refuse(NOT_NOW);
    // The pick window confirms once more when its countdown ends.
    const told = one.choice ? undefined : this.setHero(one, answer);
    session.send('CRespSelectHero', { hero_id: one.choice?.heroId });
    if (told) this.step(told);
  }

  /** What a partner wishes for, or recommends. It may come too late, which changes nothing. */
  consult(session: Session, say: (partners: Partners, one: Contestant) => Told[]) {
    const one = this.attendance.playedOn(session);
    const { partners } = this.pick;
    const told = partners && this.isPicking ? say(partners, one) : [];
    session.answerNow(0);
    if (told.length) this.step(told);
  }

  move(session: Session, move: Move) {
    const one = this.attendance.playedOn(session);
    // Who has his hero may prepare a spell while the others still choose.
    const mayMove = !this.isPicking || (one.choice && move.name === 'CReqPreviewSpell');
    if (!mayMove) return move.name === 'CReqCancel' ? undefined : refuse(NOT_NOW);
    const reply = this.match.request(one.roleId, move);
    if (!reply.error) one.missedWaits = 0;
    this.answer(session, reply);
  }

  lookAtHand(session: Session, { src_role_id, dest_role_id }: Messages['CReqLookHandCard']) {
    const one = this.attendance.playedOn(session);
    if (src_role_id !== one.roleId) refuse(NOT_YOUR_ROLE);
    session.send('CRespLookHandCard', { card: this.match.handFor(one.roleId, dest_role_id) });
  }

  debug(session: Session, command: Messages['CReqDebugCommand']) {
    const one = this.attendance.playedOn(session);
    if (this.isPicking) refuse(NOT_NOW);
    this.answer(session, this.match.debug(one.roleId, command));
  }

  takeControlBack(session: Session) {
    const one = this.attendance.playedOn(session);
    one.missedWaits = 0;
    this.step(this.attendance.setState(one, PLAYER_STATE_NORMAL));
  }

  private answer(session: Session, { error, told }: Reply) {
    session.answerNow(error);
    this.step(told);
  }

  // Coming and going

  onDrop(userId: number) {
    const one = this.attendance.of(userId);
    if (!one.session) return;
    one.session = undefined;
    this.step(this.attendance.setState(one, PLAYER_STATE_DISCONNECTED));
  }

  /** Tells a player who is back all that he may know, as if the match began now. */
  resume(session: Session) {
    const one = this.attendance.of(session.account.data.user.user_id);
    this.attendance.tell(this.attendance.setState(one, PLAYER_STATE_NORMAL));
    Object.assign(one, { session, missedWaits: 0 });
    const told = this.match.resume(one.roleId);
    // A pick window has to be open to hear who has chosen.
    const heroes = told.findIndex(({ name }) => name === 'CNotifySetHero');
    told.splice(heroes < 0 ? told.length : heroes, 0, ...this.pick.resume(one));
    for (const { name, fields } of [...told, ...this.attendance.absences()]) session.send(name, fields);
    session.send('CNotifyTableDataRecoverFinished');
    this.step([]);
  }

  /**
   * The match counts as lost for him, and a robot plays on unless his whole side has fled. Who is dead just goes, and
   * is rewarded at the end.
   */
  onFlight(userId: number) {
    const one = this.attendance.of(userId);
    one.session = undefined;
    if (one.role.isDead) return;
    const told = this.attendance.setState(one, PLAYER_STATE_ESCAPE);
    if (one.account) {
      recordGame(this.world, this.finishGame(), one.account);
      this.setup.run?.ended(GRTLose, one.choice?.heroId, 0);
    }
    one.account = undefined;
    this.step(told);
  }

  /** Whether a person has yet to get his result. */
  get isAwaited(): boolean {
    return this.contestants.some((one) => one.account);
  }

  /** Whether that player's client shows this battle. */
  isFollowedBy(userId: number): boolean {
    return !!this.attendance.of(userId).session;
  }

  // The course of the match

  private get isPicking(): boolean {
    return this.pick.isOpen;
  }

  private get awaited(): Contestant[] {
    if (this.isPicking) return this.pick.awaited;
    return this.contestants.filter((one) => this.match.waiting?.roleIds.includes(one.roleId));
  }

  /** A player of the side whose foes have all fled, but for the dead. */
  private get unopposed(): Contestant | undefined {
    const living = this.contestants.filter(({ role }) => !role.isBoss && !role.isDead);
    const [one, ...others] = living.filter(({ state }) => state !== PLAYER_STATE_ESCAPE);
    const isAlone = one && others.every(({ role }) => role.side === one.role.side);
    return isAlone && living.some(({ role }) => role.side !== one.role.side) ? one : undefined;
  }

  private newPick(last?: HeroPick): HeroPick {
    return new HeroPick(this.world, this.game.mode, this.match, this.contestants, this.setup, last);
  }

  private openPick(): Told[] {
    return [...this.pick.begin(), ...this.pick.unasked.flatMap((one) => this.setHero(one))];
  }

  private setHero(one: Contestant, answer?: Messages['CReqSelectHero']): Told[] {
    one.choice = this.pick.choiceOf(one, answer);
    const confirmed = this.pick.partners?.confirm(one, one.choice) ?? [];
    const told = [...confirmed, ...this.match.setHero(one.roleId, one.choice)];
    if (this.isPicking) return [...told, ...this.pick.goOn()];
    const opening = this.match.start();
    this.firstWaitId = this.match.waiting?.id;
    return [...told, ...opening];
  }

  /** Answers the open question before a game in the place of a player. */
  private prepare(one: Contestant): Told[] {
    return this.pick.isBanning ? this.pick.ban(one) : this.setHero(one);
  }

  private step(told: readonly Told[]) {
    this.attendance.tell(told);
    this.attendance.follow(this.match.roles);
    if (this.pick.game < this.match.game) {
      this.pick = this.newPick(this.pick);
      this.attendance.tell(this.openPick());
    }
    this.afterStep?.();
    if (this.match.outcome) this.finish(this.match.outcome);
    else if (this.isPicking || this.match.waiting) this.plan();
    // The rules have thrown at a request, and would never ask again.
    else this.finish(BROKEN_OFF);
  }

  private stepByClock(next: () => Told[]) {
    try {
      this.step(next());
    } catch (error) {
      this.world.log(`game ${this.game.id} is broken off`, error);
      if (this.room.battle === this) this.finish(BROKEN_OFF);
    }
  }

  /** Sets the deadline of the open question anew, and the moves of the robots who owe an answer. */
  plan() {
    this.stop();
    const { clock } = this.world;
    const { waiting } = this.match;
    const { entrySeconds = ENTRY_SECONDS } = modeOf(this.game.mode.ModeId);
    const { unopposed } = this;
    // By the clock: the room is still seeing off who has fled.
    if (unopposed) this.appointments.push(clock.after(0, () => this.endNow(unopposed.userId, GRTWin)));
    const entry = waiting && waiting.id === this.firstWaitId ? entrySeconds : 0;
    const deadline = waiting ? waiting.endsAt + GRACE + entry : this.pick.deadline;
    this.appointments.push(clock.at(deadline, () => this.stepByClock(() => this.timeUp())));
    const speakers = this.isPicking ? this.pick.speakers : this.awaited;
    for (const one of speakers.filter(({ isPlayedByRobot }) => isPlayedByRobot)) {
      const delay = this.isPicking ? this.pick.robotDelay(one) : robotDelay(this.world);
      if (delay !== undefined)
        this.appointments.push(clock.after(delay + entry, () => this.stepByClock(() => this.robotMove(one))));
    }
  }

  /** The tutorial's mode stays open to all: later its robots play as well as any. */
  private get isLesson(): boolean {
    const { mode } = this.game;
    return (
      mode.ModeId === TUTORIAL_MODE &&
      this.contestants.some(({ account }) => account && account.data.user.guide_step < LAST_GUIDE)
    );
  }

  private robotMove(one: Contestant): Told[] {
    if (this.isPicking) return this.pick.partners?.robotMove(one) ?? this.prepare(one);
    return moveRobot(this.world, this.match, one.roleId, !one.account && this.isLesson);
  }

  private timeUp(): Told[] {
    const late = this.awaited;
    const states = late.flatMap((one) => this.attendance.missWait(one));
    return [...states, ...(this.isPicking ? late.flatMap((one) => this.prepare(one)) : this.match.timeUp())];
  }

  /** Calls off whatever is due. */
  stop() {
    for (const callOff of this.appointments.splice(0)) callOff();
  }

  /** Ends the match at once, with that result for a player. */
  endNow(userId: number, result: gameconf.GameResultType) {
    const { roles } = this.match;
    const own = roles.find((role) => role.userId === userId)?.side;
    const side = result === GRTWin ? own : roles.find((role) => role.side !== own && !role.isBoss)?.side;
    const winners = roles.flatMap((role) => (result !== GRTDraw && role.side === side ? role.id : []));
    this.step(this.match.breakOff(winners));
  }

  private finish(ending: Ending) {
    const { world, game } = this;
    const players = this.contestants.filter((one) => one.userId);
    const results = resultsOf(game, players, ending);
    const finished = this.finishGame(results);
    for (const [i, one] of players.entries()) {
      if (!one.account) continue;
      const handOutRewards = announceRewards(world, game, one.account, results[i]);
      one.session?.send('CNotifyGameOver', { mode_id: game.mode.ModeId, results });
      handOutRewards();
      recordGame(world, finished, one.account);
      this.setup.run?.ended(results[i].result, one.choice?.heroId, this.hitPointsAfter(one, results[i]));
    }
    this.room.endGame();
  }

  /** The loser may have been beaten from outside. */
  private hitPointsAfter({ roleId }: Contestant, { result }: Result): number {
    return result === GRTLose ? 0 : this.match.snapshot().roles[roleId].hp;
  }

  private finishGame(results?: readonly Result[]): FinishedGame {
    const { world, game, contestants, room } = this;
    const looksOfPlayer = (userId: number) => {
      const player = room.player(userId);
      return player?.account ? looksOf(player.account, game.mode) : player?.looks;
    };
    return finishGame(world, game, contestants, looksOfPlayer, results);
  }
}
