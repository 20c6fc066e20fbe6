import type { gamedef } from '#proto';
import { type Account, newAccount } from './account.ts';
import type { RobotPace } from './battle/hosting/robots.ts';
import type { BattleSetup } from './battle/hosting/setup.ts';
import type { BroadcastKind } from './chat/broadcasts.ts';
import { Clock } from './clock.ts';
import type { Feature } from './feature.ts';
import { features as builtFeatures } from './features/index.ts';
import type { Room } from './gathering/room.ts';
import type { InvitationKind } from './gathering/scriptedFriends.ts';
import type { Team } from './gathering/team.ts';
import type { Guild } from './guild/guilds.ts';
import { addScriptedGuilds } from './guild/scriptedGuilds.ts';
import type { Log } from './log.ts';
import type { MatchingPace, Search } from './matching/search.ts';
import { tellNews } from './people/news.ts';
import type { FinishedGame } from './records/finishedGame.ts';
import { seeded } from './seeded.ts';
import { type Profile, profileOf } from './startingData.ts';
import { addScriptedDesigns } from './workshop/designs.ts';

export type WorldOptions = {
  /** With the same seed, clock and requests the server sends the same messages. */
  seed?: number;
  /** When the world begins; else now. */
  time?: Date;
  /** Time passes only when a test advances the clock. */
  timeStands?: boolean;
  /** New accounts have yet to give their real name. */
  askRealName?: boolean;
  /** How old the players are, in years; else they are of age. */
  age?: number;
  /** Players are under age: this many seconds after a sign-in they are logged out for good. */
  underAge?: number;
  /** A connection breaks off this many seconds after its sign-in. */
  dropAfter?: number;
  /** The commands of the battle's debug panel are obeyed. */
  debugCommands?: boolean;
  /** Players of any rank ban heroes before they choose, in the modes that know it; with false nobody does. */
  bans?: boolean;
  /** How many games new accounts have won with each hero who can win a card of his own: the twentieth gives it. */
  heroWins?: number;
  /** How many matches new accounts have behind them; else their profile tells. */
  pastGames?: number;
  /** How robots play at first. */
  robots?: RobotPace;
  /** How matches are found at first. */
  matching?: MatchingPace;
  /** A scripted friend keeps inviting whoever is free: to a team, or to a room with the password "1234". */
  invite?: InvitationKind;
  /** Some seconds after each sign-in everybody hears that a ranked player has come, or that the server will close. */
  broadcast?: BroadcastKind;
};

const FIRST_USER_ID = 100_001;
const FIRST_GUILD_ID = 1001;
/** By this the client tells robots from people. */
const FIRST_ROBOT_ID = 420_000_000;
/** Both halves of a 64-bit number are in use. */
const FIRST_GAME_ID = 2 ** 32 + 1;

/** Everything the server knows. Handlers take time and chance from here only. */
export class World {
  readonly clock: Clock;
  readonly accounts = new Map<string, Account>();
  readonly rooms = new Map<number, Room>();
  readonly teams = new Map<number, Team>();
  /** By their ids, oldest first. */
  readonly guilds = new Map<number, Guild>();
  /** The published designs of heroes, in the order of their ids. */
  readonly designs: gamedef.WorkshopHeroInfo[] = [];
  /** Who waits for a match, in the order of their coming. */
  readonly queue = new Set<Search>();
  /** All matches that can be looked up, by their ids. */
  readonly finishedGames = new Map<string, FinishedGame>();
  /** How much of each sale's stock is gone. */
  readonly soldStock = new Map<number, number>();
  nextTeamId = 1;
  nextGuildId = FIRST_GUILD_ID;
  nextRobotId = FIRST_ROBOT_ID;
  nextGameId = FIRST_GAME_ID;
  robotPace: RobotPace;
  matchingPace: MatchingPace;
  /** What a test has fixed of the battles at matched tables. */
  matchedSetup: BattleSetup = {};
  /** From 0 up to 1, without 1. */
  random: () => number;

  constructor(
    readonly options: WorldOptions,
    readonly log: Log,
    readonly features: readonly Feature[] = builtFeatures,
  ) {
    const { seed = Date.now(), time = new Date(), timeStands = false } = options;
    this.clock = new Clock(time.getTime(), timeStands, log, () => tellNews(this));
    this.random = seeded(seed);
    this.robotPace = options.robots ?? 'normal';
    this.matchingPace = options.matching ?? 'normal';
    this.awaitMidnight();
    addScriptedGuilds(this);
    addScriptedDesigns(this);
  }

  private awaitMidnight() {
    this.clock.at(this.clock.nextMidnight, () => {
      this.awaitMidnight();
      for (const account of this.accounts.values()) if (account.session) this.renew(account);
    });
  }

  /** Gives a player the new day, if one has begun since his last. */
  renew(account: Account) {
    if (this.clock.now < account.dayEnd) return;
    account.dayEnd = this.clock.nextMidnight;
    for (const feature of this.features) feature.atMidnight?.(account, this);
  }

  /** The account of that name, made on its first use: with the profile that the name tells, else with the given one. */
  account(name: string, profile: Profile = 0): Account {
    const known = this.accounts.get(name);
    if (known) return known;
    const account = newAccount(this, name, FIRST_USER_ID + this.accounts.size, profileOf(name) ?? profile);
    this.accounts.set(name, account);
    return account;
  }

  accountOf(userId: number): Account | undefined {
    return [...this.accounts.values()].find((account) => account.data.user.user_id === userId);
  }

  /** Begins chance anew. */
  seed(seed: number) {
    this.random = seeded(seed);
  }

  shuffled<T>(list: readonly T[]): T[] {
    const left = [...list];
    return list.flatMap(() => left.splice(Math.floor(this.random() * left.length), 1));
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.random() * list.length)];
  }
}
