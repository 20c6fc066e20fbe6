/*
 * Handles a player's friends, the requests waiting for his answer and the people he has blocked.
 * The three groups are lists of user ids on the account, and handlers change them through the
 * friendship helpers after their checks, relying on refuse to end the handler. Real players have
 * an account with lists of their own, while scripted ones have none, so a request to a scripted
 * player is answered by a timer instead of being stored. Search and recommendation read real and
 * scripted people together and share a pair of earliest-next-use times on the account.
 */
import { cmsg, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { keepInviting } from '../gathering/scriptedFriends.ts';
import { allEntries, befriend, isFull, isIn, part, putInto, takeOut } from '../people/friendship.ts';
import { type Person, personOf, scriptedId, scriptedPeople } from '../people/people.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const {
  FRIEND_GROUP_TYPE_MY_FRIEND: FRIENDS,
  FRIEND_GROUP_TYPE_BLACKLIST: BLACKLIST,
  FRIEND_GROUP_TYPE_REQUEST: REQUESTS,
} = gamedef.FriendGroupType;

const BAD_REQUEST = 1001;
const NO_SUCH_PLAYER = 1014;
const ONESELF = 20001;
const FRIEND_ALREADY = 20002;
const TOO_MANY_FRIENDS = 20003;
const HAS_TOO_MANY_FRIENDS = 20004;
const ASKED_ALREADY = 20005;
const NO_SUCH_REQUEST = 20006;
const HAS_TOO_MANY_REQUESTS = 20007;
const NO_FRIEND = 20009;
const BLOCKED = 20010;
const BLACKLIST_FULL = 20011;
const BLOCKED_BY_HIM = 20012;
const NOT_BLOCKED = 20013;
/**
 * SEARCHES_TOO_OFTEN, NOT_FOUND and LOOKS_TOO_OFTEN travel inside an ordinary answer, because that
 * answer must also carry the next permitted time; the other codes go through refuse.
 */
const SEARCHES_TOO_OFTEN = 20014;
const NOT_FOUND = 20015;
const LOOKS_TOO_OFTEN = 20017;

const FRIEND_COUNTS = { normal: 5, rich: 100 };
const SECONDS_TO_AGREE = 2;

const conf = () => rows('global_conf', 'GlobalConf')[0];

/** Friends, those who ask to be, and those who are blocked. */
export const friends: Feature = {
  // The first of the scripted players are his friends, the next two ask to be, and one he has blocked.
  startAccount(account, profile) {
    // A numeric profile starts with empty groups; the string profiles are the keys of
    // FRIEND_COUNTS.
    if (typeof profile === 'number') return;
    const count = FRIEND_COUNTS[profile];
    // With normal the count is 5, so indexes 0 to 4 become friends, 5 and 6 ask, and 7 is blocked.
    // The ranges must not overlap, since nobody may be both friend and blocked.
    account.friends.push(...Array.from({ length: count }, (_, i) => scriptedId(i)));
    account.friendRequests.push(scriptedId(count), scriptedId(count + 1));
    account.blacklist.push(scriptedId(count + 2));
  },

  afterSignIn(session) {
    const { account, world } = session;
    session.send('CNotifyFriendData', { datas: allEntries(world, account), finish_mark: true });
    const { invite } = world.options;
    if (invite && account.friends.length) keepInviting(session, invite);
  },

  CReqUserSimpleInfo({ user_id }, session) {
    const { info, status } = personOf(session.world, user_id) ?? refuse(NO_SUCH_PLAYER);
    session.send('CRespUserSimpleInfo', { info, user_status: status });
  },

  CReqFriendRequest({ user_id }, { account, world }) {
    // Comes before the crossed-request case below, so that befriending at once still respects
    // blocks and full lists.
    checkFriendship(world, account, user_id);
    // Each has asked the other.
    if (isIn(account, REQUESTS, user_id)) return befriend(world, account, user_id);
    const other = world.accountOf(user_id);
    if (!other) return agreeSoon(world, account, user_id);
    const own = account.data.user.user_id;
    // A request is kept in the list of the one who is asked, so a repeated one is found there and
    // not on the sender's account.
    if (isIn(other, REQUESTS, own)) refuse(ASKED_ALREADY);
    if (isFull(other, REQUESTS)) refuse(HAS_TOO_MANY_REQUESTS);
    putInto(other, REQUESTS, personOf(world, own) ?? refuse(NO_SUCH_PLAYER));
  },

  CReqFriendRequestReply({ user_id, agree }, { account, world }) {
    if (!isIn(account, REQUESTS, user_id)) refuse(NO_SUCH_REQUEST);
    if (!agree) return takeOut(account, user_id);
    // Checked again because either list may have filled since the request was made. If this
    // refuses, the request stays in the list.
    checkFriendship(world, account, user_id);
    befriend(world, account, user_id);
  },

  CReqFriendRemove({ user_id, group_type }, { account, world }) {
    // Pending requests can't be removed here; they go through CReqFriendRequestReply.
    if (group_type !== FRIENDS && group_type !== BLACKLIST) refuse(BAD_REQUEST);
    if (!isIn(account, group_type, user_id)) refuse(group_type === FRIENDS ? NO_FRIEND : NOT_BLOCKED);
    if (group_type === FRIENDS) part(world, account, user_id);
    else takeOut(account, user_id);
  },

  CReqFriendBlacklistAdd({ user_id }, { account, world }) {
    if (user_id === account.data.user.user_id) refuse(BAD_REQUEST);
    const other = personOf(world, user_id) ?? refuse(NO_SUCH_PLAYER);
    if (isIn(account, BLACKLIST, user_id)) refuse(BLOCKED);
    if (isFull(account, BLACKLIST)) refuse(BLACKLIST_FULL);
    // Runs after every check, so a refused block leaves an existing friendship as it was.
    part(world, account, user_id);
    putInto(account, BLACKLIST, other);
  },

  CReqFriendSearch({ type, user_id, nickname }, session) {
    const { account, world } = session;
    const answer = (fields: object) =>
      session.send('CRespFriendSearch', { next_search_time: account.nextLook.search, ...fields });
    if (world.clock.now < account.nextLook.search) return answer({ error_code: SEARCHES_TOO_OFTEN });
    // Set before the search, so a miss also costs the wait. With an interval of 5 at time 1000, a
    // search at 1004 is refused and one at 1005 runs; the refused one doesn't prolong the wait.
    account.nextLook.search = world.clock.now + (conf().FriendSearchInterval ?? 0);
    const isById = type === cmsg.CReqFriendSearch_SearchType.USER_ID;
    const found = isById
      ? personOf(world, user_id)
      : everybody(world).find(({ info }) => info.nickname === nickname.trim());
    // Somebody without a nickname has no role yet and counts as not found, even by id.
    if (!found?.info.nickname) return answer({ error_code: NOT_FOUND });
    answer({ user_id: found.info.user_id, user_base_info: { ...found.info, user_status: found.status } });
  },

  CReqFriendRecommendList(_, session) {
    const { account, world } = session;
    const { nextLook, friends, blacklist, data } = account;
    const answer = (fields: object) =>
      session.send('CRespFriendRecommendList', { next_recommend_time: nextLook.recommendation, ...fields });
    if (world.clock.now < nextLook.recommendation) return answer({ error_code: LOOKS_TOO_OFTEN });
    nextLook.recommendation = world.clock.now + (conf().FriendRecommendInterval ?? 0);
    const known = [data.user.user_id, ...friends, ...blacklist];
    const strangers = everybody(world).filter(({ info }) => info.nickname && !known.includes(info.user_id));
    // Shuffled before the cut, so the suggestions aren't always the first people of the list.
    const datas = world
      .shuffled(strangers)
      .slice(0, conf().FriendRecommendCount)
      .map(({ info, status }) => ({
        user_id: info.user_id,
        user_base_info: { ...info, user_status: status },
      }));
    answer({ datas });
  },
};

/** Refuses a friendship that can't be. */
function checkFriendship(world: World, account: Account, userId: number) {
  // The player's own state is tested before the other's, which decides the code he gets when
  // several reasons hold. The last two tests need an account and are skipped for scripted players.
  const own = account.data.user.user_id;
  if (userId === own) refuse(ONESELF);
  if (!personOf(world, userId)) refuse(NO_SUCH_PLAYER);
  if (isIn(account, FRIENDS, userId)) refuse(FRIEND_ALREADY);
  if (isIn(account, BLACKLIST, userId)) refuse(BLOCKED);
  if (isFull(account, FRIENDS)) refuse(TOO_MANY_FRIENDS);
  const other = world.accountOf(userId);
  if (!other) return;
  if (isIn(other, BLACKLIST, own)) refuse(BLOCKED_BY_HIM);
  if (isFull(other, FRIENDS)) refuse(HAS_TOO_MANY_FRIENDS);
}

/** A scripted player thinks for a moment. */
function agreeSoon(world: World, account: Account, userId: number) {
  world.clock.after(SECONDS_TO_AGREE, () => {
    // Things may have changed while the timer ran. Two requests within the two seconds also start
    // two timers, and the second finds the friendship already settled.
    const isSettled = isIn(account, FRIENDS, userId) || isIn(account, BLACKLIST, userId);
    if (!isSettled && !isFull(account, FRIENDS)) befriend(world, account, userId);
  });
}

/** Real players first. */
const everybody = (world: World): Person[] => [
  ...[...world.accounts.values()].flatMap(({ data }) => personOf(world, data.user.user_id) ?? []),
  ...scriptedPeople(world.clock.now),
];
