import type { gameconf } from '#proto';
import type { Fields, MessageName, Messages } from '../messages.ts';
import { Referee } from './referee.ts';
import type { Card, Role } from './state.ts';

/** A message, with the roles that may see it. */
export type Told = { [Name in MessageName]: { to: number[]; name: Name; fields: Fields<Messages[Name]> } }[MessageName];

/** The requests that the rules take. */
export type MoveName =
  | 'CReqUseCard'
  | 'CReqUseSpell'
  | 'CReqOperate'
  | 'CReqCancel'
  | 'CReqChooseCard'
  | 'CReqChooseTriggerSpell'
  | 'CReqFaceUpHero'
  | 'CReqPreviewSpell'
  | 'CReqSetNeedCard';
export type Move = { [Name in MoveName]: { name: Name; fields: Messages[Name] } }[MoveName];

/** `error` is the code for the request's answer, which goes out before `told`; 0 is "done". */
export type Reply = { error: number; told: Told[] };

export type Seat = {
  /** From 1; the role's id is 100 more. */
  seat: number;
  /** 0 for a role that no player has, like a boss. */
  userId: number;
  /** Not a robot, nor somebody whom the server plays. */
  isPerson?: boolean;
  /** Roles of one side win together; without it each stands alone. */
  side?: number;
  /** In the identity mode. */
  figure?: number;
  isFigureShown?: boolean;
  isBoss?: boolean;
  isFaceDown?: boolean;
  /** In the adventure: his spirit, and the spells that he brings beside his hero's. */
  spiritId?: number;
  spellIds?: number[];
  /** The hero of a role that isn't asked for one. */
  choice?: HeroChoice;
};

export type MatchOptions = {
  modeId: number;
  gameId: number;
  seats: Seat[];
  /** From 0 up to 1, without 1. */
  random: () => number;
  /** The world's time in seconds. */
  now: () => number;
  /** Who begins; else chance decides. */
  firstSeat?: number;
  /** Takes the price for the swap of the first hand, or says that this role can't pay with that item. */
  paySwap?: (roleId: number, itemId: number) => boolean;
};

/** What a hero has in any hands. */
export type HeroNature = { hp: number; attack: number; mainStat: gameconf.HeroStatType; spellIds: readonly number[] };

export type HeroChoice = {
  heroId: number;
  skinId?: number;
  isDynamicSkin?: boolean;
  /** Else the hero's `DefaultStats`. */
  stats?: { strength: number; intellect: number; speed: number };
  /** Ids of `BuildCardConf`. */
  deck: number[];
  /** The first hand in place of a dealt one: ids of `Card` and `BuildCardConf`. */
  hand?: number[];
  /** Hit points at the start; else the hero's. */
  hp?: number;
  /** What he has beside his hero's spells, in the adventure. */
  spellIds?: number[];
  /** As a player has designed him; else the hero's row says it. */
  design?: HeroNature;
  /** Is offered the swap of the first hand. */
  maySwap?: boolean;
};

/** The open question. One that is repeated after a refusal keeps its `id` and `endsAt`. */
export type Waiting = { id: number; roleIds: number[]; endsAt: number };

export type Outcome = {
  /** Empty in a draw. */
  winners: number[];
  rounds: number;
  /** By role id: kills, damage, healing, won attacks, cards taken or destroyed, and the hardest blow. */
  statistics: Record<number, Partial<Record<gameconf.GameStatisticsDataType, number>>>;
};

export type RoleSnapshot = {
  heroId: number;
  isDead: boolean;
  isFaceDown: boolean;
  side: number;
  figure: number;
  isFigureShown: boolean;
  spiritId: number | undefined;
  spellIds: number[];
  preparedSpellIds: number[];
  /** The id of the card that he has laid for the latest duel. */
  duelCard: number | undefined;
  /** Those of a series that are over. */
  games: { heroId: number | undefined; result: gameconf.GameResultType }[];
  hp: number;
  maxHp: number;
  attack: number;
  strength: number;
  intellect: number;
  speed: number;
  handLimit: number;
  /** Card ids. */
  hand: number[];
  equipment: number[];
  judge: number[];
  publicCount: number;
  buildCount: number;
  buildPileCount: number;
  neededCardIds: number[];
  buffs: { id: number; buffId: number; stack: number }[];
  /** By spell id, what was last told. */
  counters: Record<number, Fields<Messages['CNotifyUpdateSpellData']>>;
};

/** Plain data that shares nothing with the match. */
export type Snapshot = {
  game: number;
  hasStarted: boolean;
  round: number;
  pileCount: number;
  isDuelShown: boolean;
  roles: Record<number, RoleSnapshot>;
};

/** What the hosting may read of a role. */
export type RoleFacts = Readonly<
  Pick<Role, 'id' | 'seat' | 'userId' | 'side' | 'figure' | 'firstFigure' | 'isBoss' | 'isDead' | 'games'>
>;

/** The rules of one battle, without socket or timer. */
export interface Match {
  /** In the order of the seats. */
  readonly roles: readonly RoleFacts[];
  /** Nothing before `start` and after the end. */
  readonly waiting: Waiting | undefined;
  /** Set as soon as the match has ended. */
  readonly outcome: Outcome | undefined;
  /** Counts the games of a series, from 1. When it rises, all need heroes again, and then `start`. */
  readonly game: number;
  /** Ids of the spells whose rows have run. */
  readonly rowsRun: ReadonlySet<number>;
  /** Tells zones, roles, the first seat and the pile. */
  begin(): Told[];
  /** Whether that hero may be offered to a role. */
  offers(roleId: number, heroId: number): boolean;
  /** Takes a role's choice and tells all his hero (`CNotifySetHero`). */
  setHero(roleId: number, choice: HeroChoice): Told[];
  /** The hand of another, for a role that may look at it; refuses all others. */
  handFor(roleId: number, ownerId: number): Card['face'][];
  /** Once all have heroes: spells, numbers, locks and first hands, and on to the first question. */
  start(): Told[];
  /** Takes a request of that role. A refused one changes nothing, and his open question is repeated. */
  request(roleId: number, move: Move): Reply;
  /** Ends the open question for all who still owe an answer: declined, or chosen for them. */
  timeUp(): Told[];
  /** Ends the match where it stands, in favour of these roles, and tells what its end makes known. */
  breakOff(winners: number[]): Told[];
  /** What a robot would send for a role that is waited for. */
  robotMove(roleId: number): Move;
  /** Carries out a command of the debug panel, sent by that role. */
  debug(roleId: number, command: Messages['CReqDebugCommand']): Reply;
  /** All that this role may know, at any moment after `begin`, the open question last; without the players' states. */
  resume(roleId: number): Told[];
  snapshot(): Snapshot;
}

export const createMatch = (options: MatchOptions): Match => new Referee(options);
