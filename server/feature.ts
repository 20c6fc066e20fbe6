import type { Messages, RequestName } from './messages.ts';
import type { Session } from './session.ts';

export type Handler<Name extends RequestName> = (request: Messages[Name], session: Session) => void;

/**
 * The requests that a feature handles. A handler checks first and refuses what is wrong, then changes the account and
 * sends what follows from it. Unless it has sent the answer itself, "done" is sent in the end.
 */
export type Feature = { readonly [Name in RequestName]?: Handler<Name> };

export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`refused with ${code}`);
  }
}

/** Ends a handler: the answer carries an error code, whose text the client shows. */
export function refuse(code: number): never {
  throw new Refusal(code);
}
