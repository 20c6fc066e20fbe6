import type { gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from './account.ts';
import type { Messages, RequestName } from './messages.ts';
import type { Session } from './session.ts';
import type { Profile } from './startingData.ts';
import type { World } from './world.ts';

export type Handler<Name extends RequestName> = (request: Messages[Name], session: Session) => void;

/**
 * A handler checks first and refuses what is wrong, then changes the account and sends what follows from it. Unless it
 * has sent the answer itself, "done" is sent in the end.
 */
type Handlers = { readonly [Name in RequestName]?: Handler<Name> };

/** A match that is over for a player; he may have fled from it. */
export type PlayedGame = { mode: ModeConf; record: gamedef.UserGameRecord };

/** The requests that a feature handles, and its part in the life of an account. */
export type Feature = Handlers & {
  /** Adds what a new account of that profile starts with. Name, level and collection are there already. */
  startAccount?(account: Account, profile: Profile, world: World): void;
  /** Renews what his client learns of by his data alone, each time before he is told them. */
  atSignIn?(account: Account, world: World): void;
  /** Sends what follows the player's data, in the order of the list of features. */
  afterSignIn?(session: Session): void;
  /** Takes a player whose connection has ended out of what his client forgets. */
  atSignOut?(account: Account, world: World): void;
  /** Counts a match that has just ended for a player. He has heard of its result; his records follow this. */
  afterGame?(account: Account, game: PlayedGame, world: World): void;
  /**
   * Renews what a new day brings, and tells `account.session` if there is one. Whoever is away at midnight has it done
   * once at his next sign-in, without a session: his data then tell him.
   */
  atMidnight?(account: Account, world: World): void;
  /** Follows a player into a guild, or out of one; `guildOf` tells which. */
  atGuildChange?(account: Account, world: World): void;
};

export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`refused with ${code}`);
  }
}

/** Ends a handler: the answer carries an error code, whose text the client shows. */
export function refuse(code: number): never {
  throw new Refusal(code);
}
