import { type Account, newAccount } from './account.ts';
import { Clock } from './clock.ts';
import type { Log } from './log.ts';

export type WorldOptions = {
  /** With the same seed, clock and requests the server sends the same messages. */
  seed?: number;
  /** When the world begins; else now. */
  time?: Date;
  /** Time passes only when a test advances the clock. */
  timeStands?: boolean;
  /** New accounts have yet to give their real name. */
  askRealName?: boolean;
};

/** Ids from 420000000 up are robots. */
const FIRST_USER_ID = 100_001;

/** Everything the server knows. Handlers take time and chance from here only. */
export class World {
  readonly clock: Clock;
  readonly accounts = new Map<string, Account>();
  private randomState: number;

  constructor(
    private readonly options: WorldOptions,
    readonly log: Log,
  ) {
    const { seed = Date.now(), time = new Date(), timeStands = false } = options;
    this.clock = new Clock(time.getTime(), timeStands, log);
    this.randomState = seed >>> 0;
  }

  /** The account of that name, made on its first use. */
  account(name: string): Account {
    const known = this.accounts.get(name);
    if (known) return known;
    const account = newAccount(this, name, FIRST_USER_ID + this.accounts.size, !this.options.askRealName);
    this.accounts.set(name, account);
    return account;
  }

  /** From 0 up to 1, without 1. */
  random(): number {
    this.randomState = (this.randomState + 0x6d2b79f5) >>> 0;
    let bits = this.randomState;
    bits = Math.imul(bits ^ (bits >>> 15), bits | 1);
    bits ^= bits + Math.imul(bits ^ (bits >>> 7), bits | 61);
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.random() * list.length)];
  }
}
