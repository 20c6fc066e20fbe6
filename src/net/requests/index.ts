/*
 * Merges the groups of requests into one object, built anew on each call, and derives its type.
 * Names must differ between groups, because a later spread silently replaces an earlier member of
 * the same name.
 */
import { accountRequests } from './account.ts';
import { adventureRequests } from './adventure.ts';
import { battleRequests } from './battle.ts';
import { collectionRequests } from './collection.ts';
import { guildRequests } from './guild.ts';
import { matchRequests } from './match.ts';
import { profileRequests } from './profile.ts';
import { questRequests } from './quest.ts';
import { shopRequests } from './shop.ts';
import { socialRequests } from './social.ts';
import { tableRequests } from './table.ts';
import { workshopRequests } from './workshop.ts';

/** Every request of the client, each by one function; they are called as members of `WebSocketMgr.instance`. */
export const senders = () => ({
  ...accountRequests,
  ...adventureRequests,
  ...battleRequests,
  ...collectionRequests,
  ...guildRequests,
  ...matchRequests,
  ...profileRequests,
  ...questRequests,
  ...shopRequests,
  ...socialRequests,
  ...tableRequests,
  ...workshopRequests,
});

/**
 * Derived from the object, so a sender added to a group is typed at once, with no second list to
 * keep.
 */
export type Senders = ReturnType<typeof senders>;
