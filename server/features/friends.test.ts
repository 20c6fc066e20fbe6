/*
 * Follows friendships, requests and blocks between players, both real and scripted, and what each
 * side is told of the other. Most tests compare three things: the code of a request, the lists
 * stored on the server, and the messages heard. Some put friends straight into a stored list to
 * reach a state quickly. Where delays or intervals count, time stands still until the test
 * advances it.
 */
import { expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { scriptedId } from '../people/people.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { FRIEND_GROUP_TYPE_MY_FRIEND: FRIEND, FRIEND_GROUP_TYPE_BLACKLIST: BLOCKED } = gamedef.FriendGroupType;
const { FRIEND_GROUP_TYPE_REQUEST: REQUEST } = gamedef.FriendGroupType;
const { USER_ID, NICKNAME } = cmsg.CReqFriendSearch_SearchType;
const { USER_GAME_STATUS_OFFLINE: OFFLINE, USER_GAME_STATUS_FREE: FREE } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_MATCH: MATCH, USER_GAME_STATUS_IN_GAME: IN_GAME } = gamedef.UserGameStatus;

const [CASUAL_DUEL, LADDER_OF_PAIRS, ROOM] = [3, 6, 12];

/** Two real players who don't know each other, and what each has in his lists. */
async function twoPlayers(profile = 'guide:9') {
  // Nobody is matched, so a player who queues stays in the queue until he leaves it.
  const server = await serverForTest({ matching: 'never', timeStands: true });
  // The name starts with the profile, so two separate accounts begin with the same data.
  const accounts = ['anna', 'ben'].map((name) => server.world.account(`${profile} ${name}`));
  const players = [];
  for (const { name } of accounts) players.push(await TestPlayer.signIn(server, name));
  const [anna, ben] = accounts.map(({ data }) => data.user.user_id);
  // Reads the lists anew at each call: anna's first and then ben's, each as friends, requests and
  // blacklist.
  const lists = () => accounts.map(({ friends, friendRequests, blacklist }) => [friends, friendRequests, blacklist]);
  return { server, players, accounts, anna, ben, lists };
}

test.each([
  ['guide:9', 0, 0],
  ['normal', 5, 7],
  ['rich', 100, 200],
])('%s begins with %i friends of different names and %i mails', async (account, friends, mails) => {
  const player = await TestPlayer.signIn(await serverForTest(), account);
  const { datas } = await player.hear('CNotifyFriendData');
  const groups = [FRIEND, REQUEST, BLOCKED].map(
    (group) => datas.filter(({ group_type }) => group_type === group).length,
  );
  // Accounts that begin with friends also have two requests and one blocked player; the others
  // have three empty groups.
  expect(groups).toEqual(friends ? [friends, 2, 1] : [0, 0, 0]);
  // A set drops duplicates, so equal sizes mean that no nickname occurs twice, even across groups.
  expect(new Set(datas.map(({ user_base_info }) => user_base_info?.nickname)).size).toBe(datas.length);
  expect((await player.ask('CReqMailGetList', { client_max_mail_id: 0 })).mails.length).toBe(mails);
});

test('real and scripted players can be asked about, and nobody else', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'normal');
  const about = (user_id: number) => player.ask('CReqUserSimpleInfo', { user_id });
  const { user_id, nickname } = server.world.account('rich').data.user;
  // The rich account has not signed in, and can still be looked up as an offline player.
  expect(await about(user_id)).toMatchObject({ info: { user_id, nickname, level: 100 }, user_status: OFFLINE });
  const [friend] = server.world.account('normal').friends;
  expect((await about(friend)).info?.user_id).toBe(friend);
  expect((await about(7)).error_code).toBe(1014);
});

test('a friendship between real players begins, ends and turns into a block in the lists of both', async () => {
  const { players, anna, ben, lists } = await twoPlayers();
  const [first, second] = players;
  const codeOf = async (answer: Promise<{ error_code: number }>) => (await answer).error_code;
  const reply = (agree: boolean) => codeOf(second.ask('CReqFriendRequestReply', { user_id: anna, agree }));
  const ask = () => codeOf(first.ask('CReqFriendRequest', { user_id: ben }));

  // Array elements are evaluated from left to right, so the lists are read after both requests.
  // The second is refused because the first still waits, and it leaves no second entry.
  expect([await ask(), await ask(), lists()]).toEqual([
    0,
    20005,
    [
      [[], [], []],
      [[], [anna], []],
    ],
  ]);
  // The request reaches the other player on his own connection, so the test waits until he has it
  // before he replies.
  await second.until(() => second.names.includes('CNotifyAddFriendData'));
  // Refusing removes the request, so there is nothing left to agree to.
  expect([await reply(false), await reply(true)]).toEqual([0, 20006]);
  await ask();
  first.send('CReqHeartBeat');
  expect(await reply(true)).toBe(0);
  // The request leaves the list before the friend enters it, and the answer comes last.
  expect(second.names).toEqual(['CNotifyFriendRemove', 'CNotifyAddFriendData', 'CRespFriendRequestReply']);
  const told = await first.hear('CNotifyAddFriendData');
  expect(told.datas).toMatchObject([{ user_id: ben, group_type: FRIEND, user_base_info: { user_status: FREE } }]);
  // One agreement fills both lists and clears the request. Asking a friend again has its own code.
  expect([lists(), await ask()]).toEqual([
    [
      [[ben], [], []],
      [[anna], [], []],
    ],
    20002,
  ]);

  second.send('CReqHeartBeat');
  expect(await codeOf(first.ask('CReqFriendBlacklistAdd', { user_id: ben }))).toBe(0);
  expect((await second.hear('CNotifyFriendRemove')).user_id).toEqual([anna]);
  // The block ends the friendship on both sides, but only the one who blocks has an entry for it.
  // She can't ask the player she has blocked.
  expect([lists(), await ask()]).toEqual([
    [
      [[], [], [ben]],
      [[], [], []],
    ],
    20010,
  ]);
  // The blocked player gets a different code from the one who blocked him.
  expect(await codeOf(second.ask('CReqFriendRequest', { user_id: anna }))).toBe(20012);
  const unblock = () => codeOf(first.ask('CReqFriendRemove', { user_id: ben, group_type: BLOCKED }));
  // Lifting the block doesn't bring the friendship back: all lists stay empty. A second attempt
  // finds no block to lift.
  expect([await unblock(), await unblock(), lists()]).toEqual([
    0,
    20013,
    [
      [[], [], []],
      [[], [], []],
    ],
  ]);
});

test('who asks the one who has asked him has a friend at once', async () => {
  const { players, anna, ben, lists } = await twoPlayers();
  await players[0].ask('CReqFriendRequest', { user_id: ben });
  // The request in the other direction counts as consent, so neither list keeps a request.
  await players[1].ask('CReqFriendRequest', { user_id: anna });
  expect(lists()).toEqual([
    [[ben], [], []],
    [[anna], [], []],
  ]);
});

test('players hear what those in their lists are doing', async () => {
  const { server, players, accounts, ben } = await twoPlayers('normal');
  const [first, second] = players;
  // Only the first player lists the second. News must therefore go to those who have the changed
  // player in their lists, not to those in his.
  accounts[0].friends.push(ben);
  // Drops what was heard at sign-in, so that only later changes of status are counted.
  first.heard.length = 0;
  const heard = () =>
    first.heard
      .filter(({ name }) => name === 'CNotifyUpdateFriendGameStatus')
      .map(({ message }) => (message as cmsg.CNotifyUpdateFriendGameStatus).datas[0].user_status);
  // In order: joining the queue, leaving it, entering a battle and closing the connection.
  const statuses = [MATCH, FREE, IN_GAME, OFFLINE];
  await second.ask('CReqStartMatch', { mode_id: CASUAL_DUEL });
  await second.ask('CReqLeaveMatch');
  server.startBattle(accounts[1].name, CASUAL_DUEL);
  // The answered heartbeat puts a round trip between the start of the battle and the close.
  await second.ask('CReqHeartBeat');
  second.close();
  // Closing has no answer to wait for, so the test waits for the fourth status instead.
  await first.until(() => heard().length === statuses.length);
  expect(heard()).toEqual(statuses);
  // Time stands still, so the moment of leaving equals the present one exactly.
  expect((await first.ask('CReqUserSimpleInfo', { user_id: ben })).info?.last_offline_time).toBe(
    server.world.clock.now,
  );
});

type Two = Awaited<ReturnType<typeof twoPlayers>>;
const looksNew = { nickname: '新名字', avatar_data: { head_item_id: 900001 } };
// Each row has the words for the title, the message expected, a function that brings the two
// together, and the content to be told.
test.each([
  [
    'in their lists',
    'CNotifyUpdateFriendUserInfo',
    async ({ accounts, ben }: Two) => void accounts[0].friends.push(ben),
    { datas: [{ user_base_info: { ...looksNew, user_status: FREE } }] },
  ],
  [
    'at their table',
    'CNotifyTableUserBaseInfo',
    async ({ players: [first, second] }: Two) => {
      const { table_id } = await first.ask('CReqTableCreate', { game_mode: ROOM });
      await second.ask('CReqTableJoin', { table_id });
    },
    { info: { ...looksNew, level: 30 } },
  ],
  [
    'of their team',
    'CNotifyTeamUpdateUserBaseInfo',
    async ({ players: [first, second] }: Two) => {
      await first.ask('CReqCreateTeam', { mode_id: LADDER_OF_PAIRS });
      // The team's id is taken from the notification of joining, which the creator hears too.
      const { team_id } = await first.hear('CNotifyTeamJoin');
      await second.ask('CReqTeamJoin', { team_id });
    },
    { info: { ...looksNew, ladder_score: 100 } },
  ],
])('players hear once when somebody %s looks different', async (_, message, meet, told) => {
  const two = await twoPlayers('normal');
  const [first, second] = two.players;
  await meet(two);
  // The look is changed in the stored data without any request, so the server has to notice it by
  // itself.
  Object.assign(two.accounts[1].data.user, looksNew);
  // The first heartbeat gives the server the chance to tell of the change; the second must not
  // tell of it again.
  for (const _ of [1, 2]) await second.ask('CReqHeartBeat');
  await first.catchUp();
  expect(first.heard.filter(({ name }) => name === message)).toMatchObject([{ message: told }]);
});

test('a scripted player agrees after a moment, unless he has been blocked meanwhile', async () => {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const [kind, blocked] = [scriptedId(50), scriptedId(51)];
  for (const user_id of [kind, blocked]) await player.ask('CReqFriendRequest', { user_id });
  // Both requests are already on their way when one of the two is blocked.
  await player.ask('CReqFriendBlacklistAdd', { user_id: blocked });
  server.world.clock.advance(3);
  // A single new friend: the blocked one has not agreed.
  expect((await player.hear('CNotifyAddFriendData')).datas).toHaveLength(1);
  const { friends, blacklist } = server.world.account('normal');
  expect([friends.includes(kind), friends.includes(blocked), blacklist.includes(blocked)]).toEqual([true, false, true]);
});

test('full lists refuse; a VIP has room for more friends', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'rich');
  const { friends, friendRequests } = server.world.account('rich');
  const ask = async () => (await player.ask('CReqFriendRequest', { user_id: scriptedId(110) })).error_code;
  // With 100 friends there is still room, so the request is accepted.
  expect(await ask()).toBe(0);
  // Fifty made-up ids fill the list directly; only its length matters here.
  friends.push(...Array.from({ length: 50 }, (_, i) => i));
  const agree = { user_id: friendRequests[0], agree: true };
  // A full list stops both ways to a new friend, asking and agreeing.
  expect([await ask(), (await player.ask('CReqFriendRequestReply', agree)).error_code]).toEqual([20003, 20003]);
  // The refused agreement has not used up its request: both are still there.
  expect(friendRequests).toHaveLength(2);
});

test('searches and recommendations have their intervals', async () => {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const { clock } = server.world;
  const other = server.world.account('rich').data.user;
  const search = async (type: cmsg.CReqFriendSearch_SearchType, user_id: number, nickname: string) => {
    const answer = await player.ask('CReqFriendSearch', { type, user_id, nickname });
    // Moves on to the moment when the next search is allowed, so that the interval doesn't refuse
    // it.
    clock.advance(answer.next_search_time - clock.now);
    // Gives the error code if there is one, and otherwise the id that was found.
    return answer.error_code || answer.user_id;
  };
  // The same player is found by id and by nickname. A blank nickname and an unknown id both count
  // as not found.
  expect([
    await search(USER_ID, other.user_id, `${other.user_id}`),
    await search(NICKNAME, 0, other.nickname),
    await search(NICKNAME, 0, ' '),
    await search(USER_ID, 7, '7'),
  ]).toEqual([other.user_id, other.user_id, 20015, 20015]);

  const recommend = () => player.ask('CReqFriendRecommendList');
  const { datas, next_recommend_time } = await recommend();
  const { friends, blacklist, data } = server.world.account('normal');
  // Recommendations must leave out friends, blocked players and the player himself.
  const known = [...friends, ...blacklist, data.user.user_id];
  expect([datas.length, datas.filter(({ user_id }) => known.includes(user_id))]).toEqual([50, []]);
  // Asking too soon returns an empty list and the same time as before, so impatience doesn't
  // lengthen the wait.
  expect(await recommend()).toMatchObject({ error_code: 20017, next_recommend_time, datas: [] });
  clock.advance(60);
  expect((await recommend()).error_code).toBe(0);
});
