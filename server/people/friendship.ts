// The lists that players keep of each other. Scripted people keep none.
import { cmsg, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { vipRow } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { type Person, personOf } from './people.ts';

type Group = gamedef.FriendGroupType;

const {
  FRIEND_GROUP_TYPE_MY_FRIEND: FRIENDS,
  FRIEND_GROUP_TYPE_BLACKLIST: BLACKLIST,
  FRIEND_GROUP_TYPE_REQUEST: REQUESTS,
} = gamedef.FriendGroupType;

/** A player is in one of these at most. */
const listsOf = ({ friends, blacklist, friendRequests }: Account) =>
  new Map<Group, number[]>([
    [FRIENDS, friends],
    [BLACKLIST, blacklist],
    [REQUESTS, friendRequests],
  ]);
/** The list in which a player has another. */
export const listWith = (account: Account, userId: number) =>
  [...listsOf(account).values()].find((ids) => ids.includes(userId));
export const isIn = (account: Account, group: Group, userId: number): boolean =>
  !!listsOf(account).get(group)?.includes(userId);

const entryOf = ({ info, status: user_status }: Person, group_type: Group): cmsg.CNotifyFriendData_Data =>
  cmsg.CNotifyFriendData_Data.create({
    user_id: info.user_id,
    group_type,
    user_base_info: { ...info, user_status },
  });

/** Everybody in a player's lists. */
export const allEntries = (world: World, account: Account): cmsg.CNotifyFriendData_Data[] =>
  [...listsOf(account)].flatMap(([group, ids]) =>
    ids.flatMap((id) => {
      const person = personOf(world, id);
      return person ? entryOf(person, group) : [];
    }),
  );

/** How many a player may have in a list. */
function limitOf({ data }: Account, group: Group): number {
  const { FriendLimit = 0, BlacklistLimit = 0, FriendRequestLimit = 0 } = rows('global_conf', 'GlobalConf')[0];
  const vip = vipRow(data);
  if (group === FRIENDS) return FriendLimit + (vip?.FriendLimit ?? 0);
  return group === BLACKLIST ? BlacklistLimit + (vip?.BlackListLimit ?? 0) : FriendRequestLimit;
}

export const isFull = (account: Account, group: Group): boolean =>
  (listsOf(account).get(group)?.length ?? 0) >= limitOf(account, group);

/** Takes a player out of whichever list he is in: the news of it names none. */
export function takeOut(account: Account, userId: number) {
  const list = listWith(account, userId);
  if (!list) return;
  list.splice(list.indexOf(userId), 1);
  account.session?.send('CNotifyFriendRemove', { user_id: [userId] });
}

/** Puts a player into a list, and out of any other. */
export function putInto(account: Account, group: Group, person: Person) {
  const { user_id } = person.info;
  takeOut(account, user_id);
  listsOf(account).get(group)?.push(user_id);
  account.session?.send('CNotifyAddFriendData', { datas: [entryOf(person, group)] });
}

export function befriend(world: World, account: Account, userId: number) {
  const [own, other] = [account.data.user.user_id, userId].map((id) => personOf(world, id));
  if (!own || !other) return;
  putInto(account, FRIENDS, other);
  const otherAccount = world.accountOf(userId);
  if (otherAccount) putInto(otherAccount, FRIENDS, own);
}

/** Ends what there is between two players but for a block by the other. */
export function part(world: World, account: Account, userId: number) {
  takeOut(account, userId);
  const own = account.data.user.user_id;
  const other = world.accountOf(userId);
  if (other && !isIn(other, BLACKLIST, own)) takeOut(other, own);
}
