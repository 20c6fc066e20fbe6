import { vi } from 'vitest';
import { device, host, stage } from '#engine';
import { ProtoBufId } from '#proto';
import { HOLD_TIMED_OUT } from '#src/net/messageHold.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { logged, loggedErrors, pass, server, signIn } from '#src/testing.ts';
import type { Account } from '../../../server/account.ts';
import type { Battle } from '../../../server/battle/hosting/battle.ts';
import type { BattleSetup } from '../../../server/battle/hosting/setup.ts';
import type { Snapshot, Told } from '../../../server/battle/match.ts';
import { Referee } from '../../../server/battle/referee.ts';
import { leaksIn, leaksInResume } from '../../../server/battle/secrets.ts';
import { newMonster } from '../../../server/battle/testing.ts';
import { randomDeck } from '../../../server/decks.ts';
import type { Frame } from '../../../server/gameServer.ts';
import { seeded } from '../../../server/seeded.ts';
import type { Session } from '../../../server/session.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { differences } from './compare.ts';
import { deedsIn } from './deeds.ts';
import { tapSomething } from './player.ts';
import { setupOf } from './tables.ts';

const [ACCOUNT, ME] = ['rich', 101];
const SECONDS_A_TAP = 0.2;
/** Longer than from tap to tap, so that the player goes on tapping while his answer is under way. */
const SLOW_LINE_MS = 300;
/** What a resumed question must have left for the player to be held to it. */
const SECONDS_TO_ANSWER = 5;
const LONGEST_MATCH = 3600;
/** From game over, in seconds. */
const LONGEST_WAY_BACK = 90;
/** The line drops again and again within so many steps; if it hasn't by game over, then. */
const LATEST_DROP = 120;
/** After one more a client gives up, and goes to the sign-in. */
const MOST_DROPS = 3;
/** The chance of it at each of the player's taps in the adventure. */
const NEW_MONSTER = 0.004;
const LAST_MESSAGES = 40;
/** Of two partners who want the same hero one comes too late. */
const HERO_TAKEN = 30255;

const asTold = (frames: Frame[]) => frames.map(({ name, message }) => ({ to: [ME], name, fields: message }) as Told);

/** One whole match of the real client against robots, in a test that has `useGame()`. */
export class SelfPlay {
  comparisons = 0;
  private readonly random: () => number;
  private readonly frames: Frame[] = server.record();
  private readonly account: Account;
  private readonly battle: Battle;
  private readonly faults: string[] = [];
  private readonly taps: string[] = [];
  private readonly setup: BattleSetup;
  private tapsAtStep = 0;
  private framesChecked = 0;
  private framesSearched = 0;
  private stepsUntilDrop: number;
  private drops = 0;
  /** The server's states that the client has yet to reach on this connection. */
  private awaited: Snapshot[] = [];
  private session: Session | undefined;
  /** The drop has left too little time for the open question. */
  private isExcused = false;
  private missedWaits = 0;

  constructor(seed: number, modeId: number) {
    this.random = seeded(-seed);
    server.world.seed(seed);
    vi.spyOn(device, 'random').mockImplementation(this.random);
    if (seed % 2) host.profile = 'phone';
    this.account = server.world.account(ACCOUNT);
    for (const deck of this.account.data.deck_data.decks) deck.cards = randomDeck(server.world, deck.hero_id);
    this.session = signIn(ACCOUNT).session;
    if (seed % 5 < 2) server.delay = SLOW_LINE_MS;
    this.stepsUntilDrop = Math.ceil(this.random() ** 2 * LATEST_DROP);
    // Left to the pick window, the heroes at the head of its list would play most matches.
    const { heros } = this.account.data;
    const heroes = seed % 3 ? [heros[Math.floor(this.random() * heros.length)].hero_id] : [];
    this.setup = { heroes, ...setupOf(modeId, this.random) };
    this.battle = server.startBattle(ACCOUNT, modeId, this.setup);
    this.findLeaks(false);
    this.battle.afterStep = () => this.afterStep();
  }

  get rowsRun(): number[] {
    return [...this.battle.match.rowsRun];
  }

  get deeds(): string[] {
    return deedsIn(asTold(this.frames));
  }

  private get rules() {
    const { match } = this.battle;
    if (!(match instanceof Referee)) throw new Error('the match has no referee');
    return match.battle;
  }

  /** Throws at the first fault, with the last messages. */
  play() {
    const { clock } = server.world;
    let endsBy = clock.now + LONGEST_MATCH;
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYCANCEL, this.compare, this);
    try {
      while (!this.faults.length && !this.isOver) {
        if (!this.account.room) endsBy = Math.min(endsBy, clock.now + LONGEST_WAY_BACK);
        if (clock.now > endsBy) this.faults.push(`the match doesn't end in the lobby, but in ${stage.scene?.name}`);
        const tapped = GameCore.isInGame && tapSomething(this.random, this.taps.length - this.tapsAtStep);
        if (tapped) this.taps.push(tapped);
        if (tapped && this.setup.stage && this.random() < NEW_MONSTER) this.callMonster();
        pass(SECONDS_A_TAP);
        this.watch();
      }
    } finally {
      WebSocketMgr.instance.removeAll(this);
    }
    if (!this.faults.length && !this.comparisons) this.faults.push('nothing was compared');
    if (this.faults.length) throw new Error(this.report());
  }

  private get isOver(): boolean {
    const isOnline = GameCore.isLogin && this.account.session && !WebSocketMgr.instance.IsReconnect;
    const isOutside = GameCore.currentSceneIsLobby || (!!this.setup.stage && stage.scene?.name === 'adventurescene');
    return this.drops > 0 && !!isOnline && !this.account.room && isOutside;
  }

  private afterStep() {
    const { match, contestants } = this.battle;
    const [{ session, missedWaits }] = contestants;
    if (missedWaits > this.missedWaits && session && !this.isExcused) this.faults.push('a deadline was missed');
    this.missedWaits = missedWaits;
    this.tapsAtStep = this.taps.length;
    const isBack = session !== this.session;
    this.isExcused = isBack && !!match.waiting && match.waiting.endsAt - server.world.clock.now < SECONDS_TO_ANSWER;
    this.session = session;
    if (isBack) this.awaited = [];
    if (isBack && session && this.drops < MOST_DROPS) this.stepsUntilDrop = Math.ceil(this.random() * LATEST_DROP);
    this.findLeaks(isBack);
    // No client reads this message. It waits in line like the others, so it tells when the step has been shown.
    session?.send('CNotifyCancel');
    if (session) this.awaited.push(match.snapshot());

    if (match.outcome && !this.drops && this.stepsUntilDrop > 0) this.stepsUntilDrop = 1;
    if (--this.stepsUntilDrop === 0)
      server.world.clock.after(this.random() * (match.outcome ? 5 : 1), () => this.drop());
  }

  /** In what has gone over the line since the last step. */
  private findLeaks(isResume: boolean) {
    const { rules } = this;
    const viewer = rules.role(ME);
    const told = asTold(this.frames.slice(this.framesSearched).filter(({ from }) => from === 'server'));
    this.framesSearched = this.frames.length;
    this.faults.push(...(isResume && viewer ? leaksInResume(rules, viewer, told) : leaksIn(rules, told)));
  }

  /** Not on a slow line: the player is asked anew for it, and an answer may be under way already. */
  private callMonster() {
    if (server.delay) return;
    const { session, rules, battle } = this;
    const isPlaying = BattleMgr.isActive && !this.awaited.length && battle.match.waiting?.roleIds.includes(ME);
    if (session && isPlaying) battle.debug(session, newMonster(rules));
  }

  private drop() {
    this.account.session?.drop();
    this.drops++;
  }

  private compare() {
    const snapshot = this.awaited.shift();
    if (!snapshot || this.faults.length) return;
    this.comparisons++;
    this.faults.push(...differences(snapshot, !this.awaited.length));
    if (this.faults.length) this.faults.push(`the server is ${this.awaited.length} steps further`);
  }

  private watch() {
    for (const { name, message } of this.frames.slice(this.framesChecked)) {
      // The match may end while the player is on his way back to it.
      const isLate = name === 'CRespReconnect' && !this.account.room;
      // The partner may have taken the hero first, or played the card that he is asked for.
      const isOvertaken = name === 'CRespSetNeedCard' || ('error_code' in message && message.error_code === HERO_TAKEN);
      if ('error_code' in message && message.error_code && !isLate && !isOvertaken)
        this.faults.push(`${name} refuses with ${message.error_code}`);
    }
    this.framesChecked = this.frames.length;
    if (logged.splice(0).includes(HOLD_TIMED_OUT)) this.faults.push(HOLD_TIMED_OUT);
    this.faults.push(...loggedErrors());
  }

  private report(): string {
    const isNews = (name: string, value: unknown) => name !== '$type' && !!value && `${value}` !== '';
    const lines = this.frames.slice(-LAST_MESSAGES).map(({ from, name, message }) => {
      const fields = JSON.stringify(message, (key, value) => (isNews(key, value) ? value : undefined));
      return name === 'CNotifyCancel' ? '--' : `${from === 'client' ? '→' : '←'} ${name} ${fields.slice(0, 240)}`;
    });
    const heroes = this.battle.contestants.map(({ choice }) => choice?.heroId);
    return [
      ...this.faults,
      `${JSON.stringify(this.setup)}; heroes ${heroes}; last taps: ${this.taps.slice(-12)}`,
      ...lines,
    ].join('\n');
  }
}
