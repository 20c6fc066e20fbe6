import type { BattleSetup } from '../hosting/setup.ts';
import type { Move, RoleFacts, Seat } from '../match.ts';
import type { Flow } from '../questions.ts';
import type { Battle, Card, Role, Said, Zone } from '../state.ts';

export type Regard = 'friend' | 'foe' | 'neither';

export type Seating = {
  /** The players, numbered from 1 without gaps. */
  seats: Seat[];
  setup: BattleSetup;
  shuffled<T>(list: readonly T[]): T[];
};

/**
 * What a mode adds to the rules. Every hook is optional, and its comment says what holds without it. A mode has no
 * state of its own: that is in `Battle` and `Role`.
 */
export type Mode = {
  // Before the first turn

  /** Gives the players their sides, and adds the roles that nobody plays. Throws if the setup can't be met. */
  seat?(seating: Seating): Seat[];
  /** The table has the zone in which duel cards are laid. */
  hasDuelZone?: boolean;
  /** How long the heroes' entry keeps the first question waiting in a client, if longer than usual. */
  entrySeconds?: number;
  /** Who begins, unless the setup says; else chance decides. */
  first?(battle: Battle): Role | undefined;
  /** Whether build cards of that spell come into the piles; else all do. */
  deals?(spellId: number): boolean;
  /** Whether that hero may be offered to a role; else all may. */
  offers?(role: Role, heroId: number): boolean;
  /** Whether a role chooses his hero before the others are asked for theirs; else all choose at once. */
  choosesFirst?(role: RoleFacts): boolean;
  /** The client's pick window just closes when its time is up; else it first sends the hero that it shows. */
  picksInSilence?: boolean;
  /** Partners tell each other whom they want, and never get the same hero. */
  picksInPairs?: boolean;
  /** Bans go round the players, one after the other, and so do the choices after them; else all ban at once. */
  bansInTurn?: boolean;
  /** Each hears only his own question for a hero; else everybody hears all. */
  isPickSecret?: boolean;
  /** A role's hero, spells and numbers are set, and nobody has been told yet. */
  heroSet?(battle: Battle, role: Role): void;

  // Who knows what

  /** Follows the roles, at the start and in a resume; else each role's `side` is told as his figure. */
  tableNotices?(battle: Battle, viewer: Role): Said[];
  /** What a resume tells last, before the open question. */
  resumeNotices?(battle: Battle, viewer: Role): Said[];
  /** What a viewer hears in place of a message. Everything that the rules tell passes here, also in a resume. */
  conceal?(battle: Battle, said: Said, viewer: Role): Said[];
  /** Roles of one side know each other's hands; else each knows only his own. */
  sharesHands?: boolean;
  /** Whether a role knows another to be of his side, just as his client works it out; else sides are open. */
  isKnownAlly?(self: Role, other: Role): boolean;
  /** Whom a robot helps and whom he harms, from what he may know; else known allies and all the others. */
  regard?(battle: Battle, self: Role, other: Role): Regard;

  // The course of the match

  /** In place of a round in which each living role has his turn. `resumeNotices` then tells how far it has come. */
  playRound?(battle: Battle): Flow;
  /** A role's turn has begun, and none of his spells has answered that yet. */
  turnBegins?(battle: Battle, role: Role): Flow;
  /** Sees every request first, whoever is waited for. True if it has dealt with it; it may refuse. */
  request?(battle: Battle, role: Role, move: Move): boolean;
  /** Cards have gone from a zone to another, and all have been told. */
  cardsLeft?(battle: Battle, cards: Card[], from: Zone): void;
  /** Carries out the debug panel's `NEW_ROLE`; else that is refused. */
  newRole?(battle: Battle, params: number[]): void;
  /** A role can't be saved, and his death is about to be told. */
  dies?(battle: Battle, role: Role): void;
  /** A role is dead and his cards are gone; `winners` is asked next. */
  afterDeath?(battle: Battle, role: Role, killer: Role | undefined): Flow;
  /** After a death: who has won, nobody in a draw, or undefined to play on; else the last side standing. */
  winners?(battle: Battle): Role[] | undefined;
  /** The game is over, however it came to that: the last chance to tell what was secret. */
  ends?(battle: Battle): void;
  /**
   * A game has ended with `battle.outcome`. True if the table is cleared for another in the same scene: the heroes are
   * then chosen anew, and it begins with round 1.
   */
  playsAgain?(battle: Battle): boolean;
  /** The match is ended from outside, in favour of these roles. It may set `battle.outcome`. */
  brokenOff?(battle: Battle, winners: number[]): void;
};
