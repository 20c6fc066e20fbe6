import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import { type Looks, looksOf } from '../people/looks.ts';

/** Somebody in a team or a queue: a person with an account, or somebody whom the server plays under these looks. */
export type Member = { readonly userId: number } & (
  | { readonly account: Account }
  | { readonly account?: undefined; readonly looks: Looks }
);

export const realMember = (account: Account): Member => ({ userId: account.data.user.user_id, account });

/** A robot (`newRobot`) or a scripted person (`looksOf`). */
export const playedMember = (looks: Looks): Member => ({ userId: looks.user_id, looks });

export const looksOfMember = (member: Member, mode: ModeConf): Looks =>
  member.account ? looksOf(member.account, mode) : member.looks;
